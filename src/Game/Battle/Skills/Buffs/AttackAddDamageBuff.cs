namespace Starstack.Game;

/// <summary>Adds a magic blow to some of its owner's normal attacks.</summary>
public sealed class AttackAddDamageBuff : ExtraDamageBuff
{
    protected override (float Damage, int Attacks) Bonus
    {
        get => (Properties.normalAloneDamage, Properties.normalAloneDamageCount);
        set => (Properties.normalAloneDamage, Properties.normalAloneDamageCount) = value;
    }
}
