using System.Numerics;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Everything known about a unit, for all to read. Setters raise events; fields without one are written directly.</summary>
public sealed partial class EntityInfo
{
    public EntityInfo(int unitId, ObjectType kind)
    {
        (id, type) = (unitId, kind);
        baseAtrribute = new BaseAttribute(this);
        inWarEquipInfo = new EntityEquipInfo(this);
    }

    /// <summary>Unique for the run; <see cref="GameHelp.GetTargetEntity"/> finds the unit by it.</summary>
    public readonly int id;

    /// <summary>
    /// <see cref="ObjectType.hero"/> or <see cref="ObjectType.enemy"/>. In a match both sides are heroes:
    /// <see cref="Entity.Foes"/> tells friend from foe.
    /// </summary>
    public readonly ObjectType type;

    /// <summary>None for a round's monsters.</summary>
    public CampType campType;

    // Its row: the first for cats, the second for monsters
    public cat? catInfo;
    public monster? monsterInfo;
    public character_resoure charResource = new();

    /// <summary>The id in its own table; only cats with the same one can merge.</summary>
    public int resConfigId => catInfo?.id ?? monsterInfo?.id ?? 0;
    public bool IsBoss => monsterInfo?.type == monster.Boss;

    /// <summary>The hero whose strength a cat in another shape has; 0 for all others.</summary>
    public int originalId;

    /// <summary>The hero whose level, quality and equipment a cat has, whatever its shape.</summary>
    public int HeroId => originalId > 0 ? originalId : charResource.id;

    // Where it stands
    public int landId = -1;
    public CombineAreaType areaType;

    /// <summary>Whether it waits on the shelf; all others get ready or fight.</summary>
    public bool IsOnShelf => areaType == CombineAreaType.Combine;

    public ModelDir modelDir { get; private set; } = ModelDir.right;
    public AttackDir attackDir;

    /// <summary>Whether its attacks go only left or right.</summary>
    public bool isTwoDir;

    /// <summary>The middle of its tile, on the board and in the world.</summary>
    public Vector3 localPosition, position;

    /// <summary>Where it appears when it is summoned.</summary>
    public Vector3? summonPosition;

    public EntityCtrlState entityCtrlState;
    public ModelState modelState;

    /// <summary>Whether it decides what it does; not while it marches in.</summary>
    public bool isAutoPathFinding = true;
    public bool isInit, isDestroy;

    /// <summary>Whether it came during the fight, and leaves with it.</summary>
    public bool isDynamic;

    /// <summary>Whether it leaves for good; other cats come back in the next round.</summary>
    public bool isRecycle;

    public int dropMoneyCount;

    // The units it is after; -1 for none
    public int trackEnemyId = -1, attackEnemyId = -1, skillTargetId = -1;

    /// <summary>Aims at one unit, for one purpose: the others are forgotten.</summary>
    public void SetAttackTargetId(int unitId, TargetKind kind)
    {
        trackEnemyId = kind == TargetKind.Walk ? unitId : -1;
        attackEnemyId = kind == TargetKind.Attack ? unitId : -1;
        skillTargetId = kind == TargetKind.Skill ? unitId : -1;
    }

    /// <summary>Seconds to wait after a normal attack, after a big skill, and after the latest of either.</summary>
    public float atkWaitTime, skillWaitTime, currentAtkWaitTime;
    public double atkWaitStartTime;

    /// <summary>When a blow last reached it, hit or miss. Blows fully taken by shields and damage from buffs don't count.</summary>
    public double damgeTime = double.NegativeInfinity;

    /// <summary>Units that a repeated attack has already struck.</summary>
    public readonly List<int> roundAttackIds = [];

    /// <summary>Tiles on which its range is lit.</summary>
    public readonly List<int> showGridList = [];

    /// <summary>The gear that it wears in this fight.</summary>
    public EntityEquipInfo inWarEquipInfo { get; private set; }

    /// <summary>Makes it another shape of a unit: it shares that one's gear and statistics.</summary>
    public void BecomeShapeOf(EntityInfo other)
    {
        (inWarEquipInfo, DamageDataInfo) = (other.inWarEquipInfo, other.DamageDataInfo);
        inWarEquipInfo.Share(this);
    }

    /// <summary>What it has dealt, healed and taken since it last set out.</summary>
    public DamageData DamageDataInfo { get; private set; } = new();

    public void SetModelDir(ModelDir dir)
    {
        if (modelDir == dir) return;
        modelDir = dir;
        EventName.UpdateModelDir.Raise(id);
    }

    public void OnReset()
    {
        (doing, heldBy, lastsUntil) = (Doing.Free, HeldBy.Nothing, 0);
        blocked = 0;
        buffProInfo = new SkillBuffProperty { linkTargetId = buffProInfo.linkTargetId };
        contributions.Clear();
        bodyBuffs.Clear();
        immunizationState.Clear();
    }

    /// <summary>The step that its stars have reached, from 1. Skills look up their values by it.</summary>
    public int StarSteps => merge?.steps ?? 1;

    /// <summary>How its attacks look at this step; null if no file says so.</summary>
    public FightTemplate? GetFightConfig() =>
        LevelResCache.instance.GetFightConfigs(charResource.id, type == ObjectType.hero).AtStep(StarSteps);

    /// <summary>The area that a skill has at this step.</summary>
    public int GetAtkRangeId(int[] atkRange) => atkRange.AtStep(StarSteps);

    /// <summary>Turns off the tiles that its range has lit.</summary>
    public void OnClearPrevGrid()
    {
        foreach (int land in showGridList) AreaManager.instance.ClearLandEffect(land);
        showGridList.Clear();
    }
}
