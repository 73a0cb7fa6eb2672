namespace Starstack.Game;

/// <summary>Poisons its owner. Buffs on the initiator don't make the poison stronger.</summary>
public sealed class PoisonBuff : FireBuff
{
    protected override void OnRun()
    {
        if (!ownerEntity.IsDie) Hurt(ownerEntity, MathUtils.round(ShareOf(initiator, isSkipBuff: true)) + Flat, DamageType.magic);
    }
}
