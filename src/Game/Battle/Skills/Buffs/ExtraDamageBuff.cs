using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Adds damage to some of its owner's normal attacks: either to the attack itself, or as a separate blow.</summary>
public abstract class ExtraDamageBuff : SetBuff
{
    /// <summary>What is added, and to how many more attacks.</summary>
    protected abstract (float Damage, int Attacks) Bonus { get; set; }

    protected override bool IsOver => CountTime() > durationTime || Bonus.Attacks == 0;
    protected override bool EndsAtOnce => HasNoDuration;
    protected override bool RevertsAtEnd => durationTime >= 0;

    protected override void Set() =>
        Bonus = (ShareOf(ownerEntity) + Flat, buffInfo.number_of_times.AtStep(ownerEntity.entityInfo.StarSteps));
    protected override void Unset() => Bonus = default;
}
