namespace Starstack.Game;

/// <summary>Makes its owner put another buff on units that hit it.</summary>
public sealed class TriggerOtherBuff : SetBuff
{
    protected override void Set() => Properties.triggerBuffId = RawValue;
    protected override void Unset() => Properties.triggerBuffId = 0;
}
