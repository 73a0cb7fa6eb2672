namespace Starstack.Game;

/// <summary>Makes some of its owner's normal attacks stronger.</summary>
public sealed class NormalAddDamageBuff : ExtraDamageBuff
{
    protected override (float Damage, int Attacks) Bonus
    {
        get => (Properties.addNormalDamage, Properties.normalDamageCount);
        set => (Properties.addNormalDamage, Properties.normalDamageCount) = value;
    }
}
