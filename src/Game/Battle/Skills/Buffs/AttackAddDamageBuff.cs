namespace Starstack.Game;

/// <summary>Has some of its owner's normal attacks bring a magic blow with them.</summary>
public sealed class AttackAddDamageBuff : ExtraDamageBuff
{
    protected override (float Damage, int Attacks) Bonus
    {
        get => (Properties.normalAloneDamage, Properties.normalAloneDamageCount);
        set => (Properties.normalAloneDamage, Properties.normalAloneDamageCount) = value;
    }
}
