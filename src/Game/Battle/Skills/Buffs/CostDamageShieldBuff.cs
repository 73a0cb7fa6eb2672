namespace Starstack.Game;

/// <summary>Gives its owner a shield as large as a part of one of its attributes.</summary>
public sealed class CostDamageShieldBuff : SetBuff
{
    float size;

    protected override void Set()
    {
        size = ShareOf(ownerEntity) + Flat;
        ownerEntity.entityInfo.buffProInfo.shieldValue = (int)(ownerEntity.entityInfo.buffProInfo.shieldValue + size);
    }

    protected override void Unset() => ownerEntity.entityInfo.buffProInfo.shieldValue = Math.Max(0, (int)(ownerEntity.entityInfo.buffProInfo.shieldValue - size));
}
