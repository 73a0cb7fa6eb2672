namespace Starstack.Game;

/// <summary>Poisons its owner, as strongly as its initiator is without buffs.</summary>
public sealed class PoisonBuff : FireBuff
{
    protected override void OnRun()
    {
        if (!ownerEntity.IsDie) Hurt(ownerEntity, MathUtils.round(ShareOf(initiator, isSkipBuff: true)) + Flat, DamageType.magic);
    }
}
