namespace Starstack.Game;

/// <summary>Gives its owner thorns against physical blows.</summary>
public sealed class PhysicalReboundBuff : SetBuff
{
    protected override bool EndsAtOnce => IsTimeless;
    protected override bool TakesBack => durationTime > 0;

    protected override void Set() => Properties.physicalReboundRate = Part;
    protected override void Unset() => Properties.physicalReboundRate = 0;
}
