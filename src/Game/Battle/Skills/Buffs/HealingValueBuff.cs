namespace Starstack.Game;

/// <summary>Heals its owner by an amount.</summary>
public sealed class HealingValueBuff : PeriodicBuff
{
    protected override void OnRun()
    {
        float amount = Amount + Flat;
        ownerEntity.Heal(amount + Properties.healingRate * (amount + Flat), initiator);
    }
}
