namespace Starstack.Game;

/// <summary>Has its owner put another buff on whoever hits it.</summary>
public sealed class TriggerOtherBuff : SetBuff
{
    protected override void Set() => Properties.triggerBuffId = Named;
    protected override void Unset() => Properties.triggerBuffId = 0;
}
