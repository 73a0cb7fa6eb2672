using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Makes buffs by their rows, lets them run, and knows whom they reach.</summary>
public sealed class BuffManager : Singleton<BuffManager>
{
    readonly List<BuffBase> running = [];

    /// <summary>Those who want a buff of which there are only some, in the order of their asking.</summary>
    readonly List<(buff Row, Entity Owner)> waiting = [];

    static BuffBase? Create(int type) => type switch
    {
        1 => new CostDamageBuff(),
        2 => new CostPecentDamageBuff(),
        3 => new PropertyValueBuff(),
        4 => new PropertyPercentBuff(),
        5 => new HealingValueBuff(),
        6 => new HealingRateBuff(),
        7 => new HealingHpBuff(),
        8 => new HealingEffectBuff(isInitiators: true),
        9 => new HealingEffectBuff(isInitiators: false),
        11 => new VertigoBuff(),
        12 => new IceBuff(),
        16 => new MagicPercentBuff(),
        17 => new MagicValueBuff(),
        18 => new NormalToManaBuff(),
        21 => new CostDamageShieldBuff(),
        23 => new TriggerOtherBuff(),
        26 or 27 => new ImmuneBuff(),
        31 or 34 => new SplashBuff(),
        35 or 36 => new PhysicalSuckBloodBuff(),
        37 => new PhysicalReboundBuff(),
        38 => new MagicReboundBuff(),
        43 => new SplitBuff(),
        44 => new ShapeShiftingBuff(),
        51 => new ShieldBuff(),
        52 or 53 => new DamageRateBuff(),
        56 => new NormalAddDamageBuff(),
        57 => new NormalAddRangeBuff(),
        58 => new AttackAddDamageBuff(),
        61 => new CostHpBuff(),
        62 => new FireBuff(),
        63 => new PoisonBuff(),
        66 => new SeckillBuff(),
        71 => new PropertyToBuff(),
        _ => null,
    };

    /// <summary>Puts a buff on a unit, unless it wears the same one already.</summary>
    public void AddBuff(buff row, Entity owner, Entity initiator)
    {
        if (owner.charSkillSystem.HasBuff(row.id) || Create(row.buff_type) is not { } made) return;
        made.Bind(row, owner, initiator);
        owner.charSkillSystem.AddBuff(made);
        if (made.durationTime > 0 && !made.isDestroy) running.Add(made);
    }

    /// <summary>Every 0.02 s of the fight's time.</summary>
    public void OnFixedStep()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { isDestroy: false, isInit: true } active) active.OnEffect();
        running.RemoveAll(ended => ended.isDestroy);
    }

    /// <summary>Has a unit wait until all have set out, for only some of them get the buff.</summary>
    public void AddQueueBuffEntity(buff row, Entity owner) => waiting.Add((row, owner));

    /// <summary>All have set out: of those who wait for a buff, the ones with the most stars get it.</summary>
    public void StartFightBuff()
    {
        foreach (var group in waiting.GroupBy(entry => entry.Row))
        {
            var owners = group.Select(entry => entry.Owner);
            if (group.Key.target_condition == MostStars) owners = owners.OrderByDescending(unit => unit.entityInfo.baseAtrribute.starLv);
            foreach (var (place, unit) in owners.Index())
                if (place < group.Key.target_numbers.AtStep(unit.entityInfo.StarSteps)) AddBuff(group.Key, unit, unit);
        }
        waiting.Clear();
    }

    /// <summary>A buff for some of many goes to those with the most stars.</summary>
    public const int MostStars = 11;

    /// <summary>Whom a buff is for: as its row says, or else as the skill does that its initiator uses.</summary>
    public static skillTargetType TargetOf(buff row, Entity initiator) =>
        (skillTargetType)(row.target_type > 0 ? row.target_type : initiator.charSkillSystem.currentUseSkillData?.baseSkillInfo.target_type ?? 0);

    /// <summary>Adds those whom a buff reaches around a unit.</summary>
    public static void GetAttackTargets(buff row, Entity unit, List<Entity> found) =>
        GameHelp.GetLandRangeEntity(GameHelp.GetLandRangeIds(unit, unit.entityInfo.GetAtkRangeId(row.damage_range), unit.entityInfo.landId), unit, TargetOf(row, unit) == skillTargetType.Enemy, found);

    public override void Dispose()
    {
        running.Clear();
        waiting.Clear();
    }
}
