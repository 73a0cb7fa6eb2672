namespace Starstack.Game;

/// <summary>Gives normal attacks another area, as long as a <see cref="NormalAddDamageBuff"/> makes them stronger.</summary>
public sealed class NormalAddRangeBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime || Properties.normalDamageCount == 0;
    protected override bool EndsAtOnce => HasNoDuration;
    protected override bool RevertsAtEnd => durationTime >= 0;

    protected override void Set() => Properties.normalStyleId = RawValue;
    protected override void Unset() => Properties.normalStyleId = 0;
}
