namespace Starstack.Game;

/// <summary>Keeps buffs of a sort away from its owner. Those that it already has stay.</summary>
public sealed class ImmuneBuff : SetBuff
{
    protected override bool RevertsAtEnd => durationTime >= 0;

    protected override void Set() => ownerEntity.entityInfo.SetImmunizationState(RawValue);
    protected override void Unset() => ownerEntity.entityInfo.ClearImmunizationState(RawValue);
}
