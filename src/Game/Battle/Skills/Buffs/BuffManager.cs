using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Creates buffs from their rows, runs them, and finds the units that they reach.</summary>
public sealed class BuffManager : Singleton<BuffManager>
{
    readonly List<BuffBase> running = [];

    /// <summary>Units that wait for a buff that only some of them get, in the order in which they asked.</summary>
    readonly List<(buff Row, Entity Owner)> waiting = [];

    static BuffBase? Create(buff row) => (BuffType)row.buff_type switch
    {
        BuffType.addDamageValue => new CostDamageBuff(),
        BuffType.addDamagePercent => new CostPecentDamageBuff(),
        BuffType.addPropertyValue => new PropertyValueBuff(),
        BuffType.addPropertyPercent => new PropertyPercentBuff(),
        BuffType.addHealingValue => new HealingValueBuff(),
        BuffType.addHealingRate1 => new HealingRateBuff(),
        BuffType.addHealingRate2 => new HealingHpBuff(),
        BuffType.addHealingEffect1 => new HealingEffectBuff(isInitiators: true),
        BuffType.addHealingEffect2 => new HealingEffectBuff(isInitiators: false),
        BuffType.addVertigo => new VertigoBuff(),
        BuffType.addIce => new IceBuff(),
        BuffType.addSilence => new SilenceBuff(),
        BuffType.addMpPercent => new MagicPercentBuff(),
        BuffType.addMpValue => new MagicValueBuff(),
        BuffType.addNormalToMana => new NormalToManaBuff(),
        BuffType.addCostDamageShield => new CostDamageShieldBuff(),
        BuffType.addTriggerOtherBuff => new TriggerOtherBuff(),
        BuffType.addImmune or BuffType.addDispel => new ImmuneBuff(),
        BuffType.addSplash or BuffType.addDamageOverflow => new SplashBuff(),
        BuffType.addPhysicalSuckBlood or BuffType.addMagicSuckBlood => new PhysicalSuckBloodBuff(),
        BuffType.addPhysicalRebound => new PhysicalReboundBuff(),
        BuffType.addMagicRebound => new MagicReboundBuff(),
        BuffType.addSplit => new SplitBuff(),
        BuffType.addShapeShifting => new ShapeShiftingBuff(),
        BuffType.addShield => new ShieldBuff(),
        BuffType.addDamageChange or BuffType.addToDamageChange => new DamageRateBuff(),
        BuffType.addNormalDamage => new NormalAddDamageBuff(),
        BuffType.addAttackRange => new NormalAddRangeBuff(),
        BuffType.addAtkDamage => new AttackAddDamageBuff(),
        BuffType.addCostHp => new CostHpBuff(),
        BuffType.addFire => new FireBuff(),
        BuffType.addPoison => new PoisonBuff(),
        BuffType.seckill => new SeckillBuff(),
        BuffType.addPropertyTo => new PropertyToBuff(),
        // Without a duration it is only a push, which BuffActionShow does.
        BuffType.Knockback when row.duration.At(0) > 0 => new KnockbackBuff(),
        _ => null,
    };

    /// <summary>Puts a buff on a unit, unless it already has the same one.</summary>
    /// <param name="times">How many times its amounts count.</param>
    public void AddBuff(buff row, Entity owner, Entity initiator, int times = 1)
    {
        if (owner.charSkillSystem.HasBuff(row.id) || Create(row) is not { } made) return;
        made.Bind(row, owner, initiator, times);
        owner.charSkillSystem.AddBuff(made);
        // The duration at the first star step says whether the buff runs out by itself. Units whose own star step has 0 still get it
        // for a moment.
        if (row.duration.At(0) > 0 && !made.isDestroy) running.Add(made);
    }

    /// <summary>Updates all buffs with a duration, every 0.02 s of the fight's time.</summary>
    public void OnFixedStep()
    {
        for (int i = 0; i < running.Count; i++)
            if (running[i] is { isDestroy: false, isInit: true } active) active.OnEffect();
        running.RemoveAll(ended => ended.isDestroy);
    }

    /// <summary>Makes a unit wait until all have set out, because only some of them get the buff.</summary>
    public void AddQueueBuffEntity(buff row, Entity owner) => waiting.Add((row, owner));

    /// <summary>Empties the queue before a fight: whoever joined the last one late still waits in it.</summary>
    public void ForgetWaiting() => waiting.Clear();

    /// <summary>Clears the queue for a buff.</summary>
    public void Reset(int buffId) => waiting.RemoveAll(entry => entry.Row.id == buffId);

    /// <summary>
    /// Gives out queued buffs once all units have set out: to the first in the queue, or to those with the most stars.
    /// </summary>
    public void StartFightBuff()
    {
        foreach (var group in waiting.GroupBy(entry => entry.Row))
        {
            var owners = group.Select(entry => entry.Owner);
            if (group.Key.target_condition == (int)BuffTargetCondition.StarMaxNum) owners = owners.OrderByDescending(unit => unit.Stars);
            foreach (var (place, unit) in owners.Index())
                if (place < group.Key.target_numbers.AtStep(unit.entityInfo.StarSteps)) AddBuff(group.Key, unit, unit);
        }
        waiting.Clear();
    }

    /// <summary>Which units a buff is for: as its row says, or else the skill that its initiator uses now.</summary>
    public static skillTargetType TargetOf(buff row, Entity initiator) =>
        (skillTargetType)(row.target_type > 0
            ? row.target_type : initiator.charSkillSystem.currentUseSkillData?.baseSkillInfo.target_type ?? 0);

    /// <summary>Adds the units that a buff reaches around a unit: its foes, or its own side.</summary>
    public static void GetAttackTargets(buff row, Entity unit, bool foes, List<Entity> found) =>
        GameHelp.GetLandRangeEntity(GameHelp.GetLandRangeIds(unit, unit.entityInfo.GetAtkRangeId(row.damage_range), unit.entityInfo.landId),
            unit, foes, found);

    public override void Dispose()
    {
        running.Clear();
        waiting.Clear();
    }
}
