namespace Starstack.Game;

/// <summary>Has its owner take more damage from attacks and skills, or less.</summary>
public sealed class DamageRateBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime;
    protected override bool EndsAtOnce => IsTimeless;

    protected override void Set() => Properties.addDamageRate += Part;
    protected override void Unset() => Properties.addDamageRate -= Part;
}
