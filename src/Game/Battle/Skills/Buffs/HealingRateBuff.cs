namespace Starstack.Game;

/// <summary>Heals its owner by a part of an attribute of its initiator.</summary>
public sealed class HealingRateBuff : PeriodicBuff
{
    protected override void OnRun()
    {
        float amount = buffInfo.buff_value.FirstOrDefault() is [_, _, ..] ? ShareOf(initiator) : Part;
        ownerEntity.Heal(amount + initiator.entityInfo.buffProInfo.healingRate * (amount + Flat), initiator);
    }
}
