namespace Starstack.Game;

/// <summary>Gives its owner a shield as large as a part of one of its attributes.</summary>
public sealed class CostDamageShieldBuff : SetBuff
{
    float size;

    protected override bool IsSeen => Properties.shieldValue > 0;

    protected override void Set()
    {
        size = ShareOf(ownerEntity) + Flat;
        Properties.shieldValue = (int)(Properties.shieldValue + size);
    }

    protected override void Unset() => Properties.shieldValue = Math.Max(0, (int)(Properties.shieldValue - size));
}
