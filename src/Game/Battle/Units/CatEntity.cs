using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A hero on the board.</summary>
public sealed class CatEntity : Entity
{
    const int ForFoes = 1;

    /// <summary>Retries since the last full search, and whether the last one could cross cells that others have reserved.</summary>
    int nearFindCount;
    bool crossesReserved;

    /// <param name="originalId">The hero whose strength it has, if it is another shape of that hero.</param>
    public CatEntity(cat row, int starLv, int originalId = 0, CampType camp = CampType.Player)
        : base(ObjectType.hero, ConstConfig.heroModelName)
    {
        entityInfo.catInfo = row;
        entityInfo.charResource = character_resoure.Get(row.model) ?? entityInfo.charResource;
        entityInfo.originalId = originalId;
        entityInfo.campType = camp;
        entityInfo.SetStarLv(starLv);
    }

    protected override SceneObject? Home => State.HeroNode;

    protected internal override (int Normal, int[] Big) SkillIds =>
        (entityInfo.catInfo!.normal_atk_id, [.. entityInfo.catInfo.skill_id.Skip(State.useSkillType).Take(1)]);

    protected override void ReportTile(int before, int landId) => Fight.Current.Cats.UpdateCatAreaLand(before, landId, this);

    public override void FindNewRoute(bool isNear)
    {
        if (!isNear)
        {
            nearFindCount = 0;
            if (StopAndCheckReach()) return;
        }
        // Only the first try is for a friend: without a way there, the cat goes for a foe.
        if (!isNear && WantsFriend(target => target != ForFoes) && Nearest(Friends, preferRight: true) is { } friend)
            WalkOrTryAgain(friend);
        else if (SearchTarget() is { } target) FindEnemyEntity(target, isNear);
    }

    void FindEnemyEntity(Entity target, bool isNear)
    {
        if (!isNear)
        {
            WalkOrTryAgain(target);
            return;
        }
        const int MostTries = 2;
        if (++nearFindCount > MostTries) return;
        crossesReserved = !crossesReserved;
        if (crossesReserved) WalkOrTryAgain(target, isAllow: true);
        else if (GameHelp.CheckNearVec(Cell, target.GetSearchPoint(), nearFindCount + 1) is { } aside) WalkOrTryAgain(target, aside: aside);
    }

    void WalkOrTryAgain(Entity target, bool isAllow = false, Cell? aside = null)
    {
        if (!FindRoute(target, isAllow, aside)) FindNewRoute(true);
    }

    /// <summary>
    /// The foe to walk to: the one it fought or followed, as long as that is on the board; else the nearest, or the target of
    /// its skill if that is nearer still.
    /// </summary>
    Entity? SearchTarget()
    {
        var info = entityInfo;
        var fought = Foe(info.attackEnemyId);
        if (fought is { IsDie: false }) return fought;
        info.attackEnemyId = -1;
        if ((Foe(info.trackEnemyId) ?? fought) is { } known) return known;
        info.trackEnemyId = -1;
        var nearest = Nearest(Foes, preferRight: true);
        if (Foe(info.skillTargetId) is { IsDie: false } aimed && (nearest == null || DistanceTo(aimed) < DistanceTo(nearest))) return aimed;
        info.skillTargetId = -1;
        return nearest;
    }

    /// <summary>The unit with this id if it is a foe on the board: cats also aim at friends, and fallen cats are still known.</summary>
    Entity? Foe(int id) => GameHelp.GetTargetEntity(id) is { entityInfo.doing: not Doing.Lies } unit && !IsFriend(unit) ? unit : null;

    /// <summary>Whether it is the player's own: artifacts and blessings help no other cats.</summary>
    bool IsPlayers => entityInfo.campType == CampType.Player;

    protected override void InitAddAttribute()
    {
        if (State.isSkillEditor) return;
        entityInfo.artifactAttributeBuffs.Clear();
        if (IsPlayers) entityInfo.artifactAttributeBuffs.AddRange(AttributeManager.GetArtifactAttributeSkill());
        TakeArtifactBuffs(BuffCondition.None);
    }

    protected override void StartFightAddAttribue()
    {
        entityInfo.damagePercent = Fight.Current.Referee.AddedDamage(this);
        entityInfo.baseAtrribute.SetMp(MathUtils.round(entityInfo.GetEntityAttribute(AttributesType.initMp)));
        if (IsPlayers && LevelOffsiteBuff.GetManaGainOnStart() is > 0 and var part)
            GainMana(part * entityInfo.GetEntityAttribute(AttributesType.maxMp));
        TakeArtifactBuffs(BuffCondition.EnterRound);
    }

    /// <summary>Applies the artifacts' buffs for this moment, once.</summary>
    void TakeArtifactBuffs(BuffCondition moment)
    {
        var waiting = entityInfo.artifactAttributeBuffs;
        for (int i = 0; i < waiting.Count; i++)
        {
            if (buff.Get(waiting[i]) is not { } row || row.buff_condition != (int)moment) continue;
            waiting.RemoveAt(i--);
            if (moment != BuffCondition.EnterRound || row.target_numbers.AtStep(entityInfo.StarSteps) == 0)
                BuffManager.instance.AddBuff(row, this, this);
            else BuffManager.instance.AddQueueBuffEntity(row, this);
        }
    }
}
