namespace Starstack.Tables;

/// <summary>
/// How much a skill does at a star step: parts of its caster's attack and magic, in ten-thousandths, and a flat number.
/// </summary>
public readonly record struct SkillAmount(int Attack, int Magic, int Flat)
{
    /// <summary>Steps that units climb with their stars.</summary>
    public const int Steps = 4;

    const int DealsDamage = 1;

    /// <summary>For damage, attack grows by the first pair of <see cref="skill.damage_value"/> and magic by the second.</summary>
    public static SkillAmount Damage(skill row, int step) => Of(row, step, attack: 0, magic: 1);

    /// <summary>
    /// For health, mana and shields, attack grows by the second pair and magic by the first. The texts of all skills count this
    /// way.
    /// </summary>
    public static SkillAmount Healing(skill row, int step) => Of(row, step, attack: 1, magic: 0);

    /// <summary>How much a skill does, whether it deals damage or helps.</summary>
    public static SkillAmount Of(skill row, int step) => row.function_type == DealsDamage ? Damage(row, step) : Healing(row, step);

    static SkillAmount Of(skill row, int step, int attack, int magic)
    {
        return new(row.atk_value.At(0) + Grown(attack), row.ap_value.At(0) + Grown(magic), row.base_value.At(0) + Grown(2));

        int Grown(int pair) => row.damage_value.At(pair, 1) * (step - 1);
    }

    /// <summary>The amount for a caster with this attack and magic.</summary>
    public int From(float atk, float ap) => Goods.Rounded(ap * 0.0001f * Magic + (atk * 0.0001f * Attack + Flat));
}
