namespace Starstack.Game;

/// <summary>Has all that heals a unit heal it more: its owner, or its initiator. The last one counts, and the first to end ends all.</summary>
public sealed class HealingEffectBuff(bool isInitiators) : SetBuff
{
    Entity Healed => isInitiators ? initiator : ownerEntity;

    protected override bool IsOver => CountTotalTime() >= durationTime;
    protected override bool EndsAtOnce => IsTimeless;
    protected override bool TakesBack => durationTime > 0;

    protected override void Set() => Healed.entityInfo.buffProInfo.healingRate = Part + Flat;
    protected override void Unset() => Healed.entityInfo.buffProInfo.healingRate = 0;
}
