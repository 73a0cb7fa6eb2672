namespace Starstack.Game;

/// <summary>Enlarges the shield that its owner has from other buffs.</summary>
public sealed class ShieldBuff : SetBuff
{
    int added;

    protected override bool IsOver => CountTime() > durationTime;
    protected override bool EndsAtOnce => HasNoDuration;
    protected override bool RevertsAtEnd => durationTime >= 0;

    protected override void Set() => Properties.shieldValue += added = (int)(Part * Properties.shieldValue);
    protected override void Unset() => Properties.shieldValue = Math.Max(0, Properties.shieldValue - added);
}
