using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Which units a skill is for, apart from its range.</summary>
public enum skillTargetType { Enemy = 1, Friend = 2, MyCamp = 3, Self = 4 }

/// <summary>Which of the units in reach a skill takes.</summary>
public enum SkillTargetCondition
{
    None = 0, Current = 1, Nearest = 2, Farthest = 3, MinBlood = 4, MinBloodPercent = 5, Random = 6, Link = 7, InArea = 8, MoveInArea = 9,
    FarthestArea = 10, MinBloodPercentFriend = 11,
}

/// <summary>Which of the possible units get a buff; up to 9 as in <see cref="SkillTargetCondition"/>.</summary>
public enum BuffTargetCondition { None = 0, Link = 7, InArea = 8, StarMaxNum = 11, Artifact = 12 }

public enum SkillFunctionType { Damage = 1, Healing = 2, MP = 3, Shield = 4 }

/// <summary>One skill of one unit: its row, its current targets, and when it was last used. Times are the fight's.</summary>
public sealed class SkillData(skill row, Entity caster)
{
    /// <summary>Names for <see cref="impactType"/>: runs into its target and back, or spends its owner's magic.</summary>
    public const string Collision = "Collision", HealingAP = "HealingAP";

    public skill baseSkillInfo => row;

    /// <summary>What a use does, if that doesn't follow from the row's columns.</summary>
    public string impactType = "";

    /// <summary>Which of the units in reach it takes. A use may change that for a moment; the row is shared.</summary>
    public SkillTargetCondition condition = (SkillTargetCondition)row.target_condition;
    public Entity owner => caster;

    /// <summary>The targets of the current use; impacts, effects and buffs act on them.</summary>
    public readonly List<Entity> attackTargets = [];

    /// <summary>What the last search found, and when.</summary>
    public readonly List<Entity> curFrameTargets = [];
    public double curFrameFindLastTime = double.NegativeInfinity;

    /// <summary>When it was last used.</summary>
    public double skillCdLastTime = double.NegativeInfinity;

    /// <summary>The movement that the owner began for it.</summary>
    public ModelState animationName;

    /// <summary>The first unit that the search found, and the first that this use has struck; -1 for none.</summary>
    public int skillFindTargetId = -1, skillAttackTargetId = -1;

    /// <summary>The unit at which it is aimed.</summary>
    public int skillTargetId = -1;

    /// <summary>The moments of its current use that have already passed, one bit each.</summary>
    public int checkedMoments;

    /// <summary>Its last use, which may still be running.</summary>
    public Story? use;

    /// <summary>How often it has been used in this round.</summary>
    public int timesUsed;

    const int MostHelp = 10;

    /// <summary>
    /// Whether its current use may summon others or shield its owner. For monsters there is a limit, or two sides that can't
    /// beat each other would fight forever.
    /// </summary>
    public bool BringsHelp => owner.entityInfo.type == ObjectType.hero || timesUsed <= MostHelp;

    /// <summary>The area in which it looks for units to aim at, or to hurt. Buffs can give normal attacks another one.</summary>
    public int StyleFor(SearchFor purpose) => !IsSkill && owner.entityInfo.buffProInfo.normalStyleId is > 0 and var wider ? wider
        : owner.entityInfo.GetAtkRangeId(purpose == SearchFor.Damage ? baseSkillInfo.damage_range : baseSkillInfo.atk_range);

    /// <summary>The area in which a use hurts.</summary>
    public int UsedStyle => StyleFor(IsDamageTargetRange ? SearchFor.Damage : SearchFor.Trigger);

    /// <summary>The tile at the centre of one of its areas: that of its target, or of its owner.</summary>
    public int CentreOf(int styleId) =>
        (attackTargets.Count > 0 && ConfigCache.instance.GetAttackStyle(styleId) is { targetType: > 0 }
            ? attackTargets[0] : owner).entityInfo.landId;

    int Steps => owner.entityInfo.StarSteps;

    public bool IsSkill => baseSkillInfo.skill_type == 2;
    public int GetTriggerTargetNumber() => baseSkillInfo.target_numbers.AtStep(Steps);
    public int GetDamageTargetNumber() => baseSkillInfo.damage_numbers.AtStep(Steps);
    public int GetPenetrateCount() => baseSkillInfo.penetrate_numbers.AtStep(Steps);
    public int GetSkillTimes() => baseSkillInfo.skill_times.AtStep(Steps);
    public int[]? GetTarget_skip() => baseSkillInfo.target_skip.AtStep(Steps);

    // What kind of attack it is
    public bool isJumpAttack => baseSkillInfo.target_skip.Length > 0;
    public bool isLoopAttack => Condition == SkillTargetCondition.Random && GetSkillTimes() > 1;
    public bool isMoveAttack => Condition == SkillTargetCondition.FarthestArea;
    public bool isJumpHelpFriend => Condition == SkillTargetCondition.MinBloodPercentFriend;
    public bool isDodageAttack => baseSkillInfo.move_supplement.Length > 1;
    public bool isSwallowAttak => baseSkillInfo.eat_type > 0;
    public bool isShapeShifting { get; } = row.buff.Any(id => buff.Get(id)?.buff_type == (int)BuffType.addShapeShifting);
    public bool isLinkHeal => Condition == SkillTargetCondition.Link;
    SkillTargetCondition Condition => (SkillTargetCondition)baseSkillInfo.target_condition;

    /// <summary>Whether it has a separate range for the units that it hurts.</summary>
    public bool IsDamageTargetRange => baseSkillInfo.target_change > 0;

    /// <summary>Whether it is aimed at one unit, and strikes all around that one.</summary>
    public bool IsAttackArea => IsDamageTargetRange && GetTriggerTargetNumber() == 1 && GetDamageTargetNumber() == 0;

    /// <summary>Whether it strikes all around its owner, and isn't aimed.</summary>
    public bool IsAroundOwner =>
        GetTriggerTargetNumber() == 0 && ConfigCache.instance.GetAttackStyle(StyleFor(SearchFor.Trigger)) is { targetType: 0 };

    /// <summary>Whether it can be used without a target: it is for friends, and its owner has none left.</summary>
    public bool IsMeetSepcialSkill => baseSkillInfo.target_type == (int)skillTargetType.Friend && owner.Friends.Count == 1;

    public DamageType GetDamageType() => baseSkillInfo.atk_value.At(0) > 0 ? DamageType.physical : DamageType.magic;

    // Its sounds are named by the figure's number
    readonly string sounds = $"{caster.entityInfo.charResource.id}_{(row.skill_type == 2 ? "skill" : "atk")}_";
    string? attackSound, hitSound;
    public string GetAttackSoundId() => attackSound ??= sounds + "1";
    public string GetHitSoundId() => hitSound ??= sounds + "hit_1";

    /// <summary>Seconds for which it repeats its movement; 0 plays that once.</summary>
    public double Duration => baseSkillInfo.skill_duration.AtStep(Steps) / 1000.0;

    /// <summary>What a use of the skill does: the first line that fits.</summary>
    public Impact CreateImpact() => (SkillFunctionType)baseSkillInfo.function_type switch
    {
        _ when impactType == Collision => new CollisionDamageImpact(this),
        _ when impactType == HealingAP => new HealingAPImpact(this),
        SkillFunctionType.Healing when isLinkHeal => new LinkHealingImpact(this),
        SkillFunctionType.Healing => new HealingHPImpact(this),
        SkillFunctionType.MP => new HealingMPImpact(this),
        SkillFunctionType.Shield => new ShieldImpact(this),
        _ when !IsSkill => new AtkDamageImpact(this),
        _ when isJumpAttack => new JumpDamageImpact(this),
        _ when isLoopAttack => new AtkLoopDamageImpact(this),
        _ when isMoveAttack => new MoveDamageImpact(this),
        _ when isJumpHelpFriend => new JumpHelpDamageImpact(this),
        _ when isDodageAttack => new DodageDamageImpact(this),
        _ when isSwallowAttak => new SwallowDamageImpact(this),
        _ => new DamageImpact(this),
    };

    /// <summary>Resets it between rounds, as if it had never been used.</summary>
    public void OnReset()
    {
        skillCdLastTime = curFrameFindLastTime = double.NegativeInfinity;
        timesUsed = 0;
        curFrameTargets.Clear();
        attackTargets.Clear();
    }
}
