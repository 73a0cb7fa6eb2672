namespace Starstack.Game;

/// <summary>Makes its owner take more or less damage from attacks and skills.</summary>
public sealed class DamageRateBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime;
    protected override bool EndsAtOnce => HasNoDuration;

    protected override void Set() => Properties.addDamageRate += Part;
    protected override void Unset() => Properties.addDamageRate -= Part;
}
