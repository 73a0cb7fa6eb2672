namespace Starstack.Game;

/// <summary>Heals its owner by a part of the health that its initiator has left.</summary>
public sealed class HealingHpBuff : PeriodicBuff
{
    protected override void OnRun()
    {
        float amount = Part * initiator.entityInfo.baseAtrribute.hp;
        ownerEntity.Heal(amount + initiator.entityInfo.buffProInfo.healingRate * amount + Flat, initiator);
    }
}
