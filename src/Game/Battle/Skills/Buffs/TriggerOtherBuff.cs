namespace Starstack.Game;

/// <summary>Has its owner put another buff on whoever hits it.</summary>
public sealed class TriggerOtherBuff : SetBuff
{
    protected override void Set() => ownerEntity.entityInfo.buffProInfo.triggerBuffId = Amount;
    protected override void Unset() => ownerEntity.entityInfo.buffProInfo.triggerBuffId = 0;
}
