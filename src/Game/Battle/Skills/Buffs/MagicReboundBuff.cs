namespace Starstack.Game;

/// <summary>Gives its owner thorns against magic.</summary>
public sealed class MagicReboundBuff : SetBuff
{
    protected override bool IsOver => CountTime() > durationTime;
    protected override bool EndsAtOnce => durationTime == 0;

    protected override void Set() => Properties.magicReboundRate += Part;
    protected override void Unset() => Properties.magicReboundRate -= Part;
}
