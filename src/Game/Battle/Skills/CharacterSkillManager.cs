using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A unit's skills: which can be used now, and what they would reach.</summary>
public sealed class CharacterSkillManager
{
    /// <summary>How long a search's answer holds: several callers ask within one step.</summary>
    const double NormalHolds = 0.03, BigHolds = 0.018;

    readonly Entity owner;
    readonly Dictionary<int, SkillData> skillDataDic = [];

    public CharacterSkillManager(Entity owner)
    {
        this.owner = owner;
        var (normal, big) = owner.SkillIds;
        curNormalAtkData = Add(normal);
        // Of several big skills only the last is used.
        foreach (int id in big) curSkillData = Add(id) ?? curSkillData;
        if (curNormalAtkData == null) GameLog.Log($"=======normalSkillId:{normal}");
    }

    public SkillData? curNormalAtkData { get; }
    public SkillData? curSkillData { get; }

    SkillData? Add(int id)
    {
        if (skill.Get(id) is not { } row) return null;
        var info = owner.entityInfo;
        if (row.damage_range_flip == 1) info.isTwoDir = true;
        float wait = row.wait_time * ConstConfig.oneThousandth;
        if (row.skill_type == 1) info.atkWaitTime = wait;
        else info.skillWaitTime = wait;
        return skillDataDic[id] = new SkillData(row, owner);
    }

    public SkillData? GetSkillData(int skillId) => skillDataDic.GetValueOrDefault(skillId);

    /// <summary>
    /// Whether a skill can be used at once: its owner isn't attacking, a normal attack has cooled down, a big skill can be paid.
    /// </summary>
    public bool PrepareSkill(SkillData data)
    {
        if (owner.entityInfo.doing != Doing.Free) return false;
        if (data.IsSkill) return SkillCostCondition(data);
        double passed = (Fight.Current.Time - data.skillCdLastTime) * State.LevelEntitySpeed();
        return passed > 1 / owner.entityInfo.GetEntityAttribute(AttributesType.atkSpeed);
    }

    /// <summary>Whether its owner can pay for a skill.</summary>
    public bool SkillCostCondition(SkillData data) => data.baseSkillInfo.skill_consume switch
    {
        [(int)Costs.Mana, var amount] => owner.entityInfo.baseAtrribute.mp >= amount,
        [(int)Costs.Rage, var amount] => owner.entityInfo.baseAtrribute.sp >= amount,
        _ => false,
    };

    void Pay(SkillData data)
    {
        if (data.baseSkillInfo.skill_consume is [(int)Costs.Mana, not 0 and var mana])
        {
            owner.AddMp(-mana);
            EventName.CostProperty.Raise(owner.entityInfo.id);
        }
        else if (data.baseSkillInfo.skill_consume is [(int)Costs.Rage, var rage]) owner.AddRage(-rage);
    }

    enum Costs { Mana = 1, Rage = 3 }

    /// <summary>Whether there is a big skill that could be used now, if a target were in reach.</summary>
    public bool CheckSkillCondition() => curSkillData is { } data && PrepareSkill(data);

    /// <summary>The units that the normal attack reaches.</summary>
    public IReadOnlyList<Entity> OnCheckAttackRange()
    {
        if (curNormalAtkData is not { } data) return [];
        if (!Holds(data, NormalHolds)) Search(data);
        Aim(data);
        return data.curFrameTargets;
    }

    /// <summary>Whether the big skill can begin now. If so, aims it at the units in reach.</summary>
    public bool OnCheckSkillRange()
    {
        if (owner.entityInfo.modelState is not (ModelState.Idle or ModelState.Walk) || curSkillData is not { } data
            || !CheckSkillCondition()) return false;
        if (!Holds(data, BigHolds)) Search(data);
        if (data.curFrameTargets.Count == 0)
        {
            // An empty answer doesn't hold: the next call searches again.
            data.curFrameFindLastTime = double.NegativeInfinity;
            return data.IsMeetSepcialSkill;
        }
        data.skillFindTargetId = data.curFrameTargets[0].entityInfo.id;
        // A skill for its own user needs no aim.
        if (data.baseSkillInfo.target_type != (int)skillTargetType.Self) Aim(data);
        return true;
    }

    static bool Holds(SkillData data, double length) => Fight.Current.Time - data.curFrameFindLastTime < length;

    void Search(SkillData data)
    {
        data.curFrameFindLastTime = Fight.Current.Time;
        SectorAttackSelector.SelectTarget(data, SearchFor.Readiness, data.curFrameTargets);
    }

    static void Aim(SkillData data)
    {
        data.attackTargets.Clear();
        data.attackTargets.AddRange(data.curFrameTargets);
    }

    /// <summary>Begins a use of a skill, and ends the one before.</summary>
    public void GenerateSkill(SkillData data)
    {
        data.skillCdLastTime = Fight.Current.Time;
        data.timesUsed++;
        data.use?.End();
        var impact = data.CreateImpact();
        impact.Hold();
        data.use = owner.charSkillSystem.BeginStory(impact.Run(), impact.Free);
        GameHelp.ShowUsedRange(data);
        if (data.IsSkill) EventName.PlaySkillRange.Raise(owner.entityInfo.id);
        Pay(data);
    }

    public void OnReset()
    {
        foreach (var data in skillDataDic.Values) data.OnReset();
    }
}
