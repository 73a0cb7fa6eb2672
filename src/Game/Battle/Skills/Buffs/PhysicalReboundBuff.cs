namespace Starstack.Game;

/// <summary>Gives its owner thorns against physical blows.</summary>
public sealed class PhysicalReboundBuff : SetBuff
{
    protected override void Set() => Properties.physicalReboundRate += Part;
    protected override void Unset() => Properties.physicalReboundRate -= Part;
}
