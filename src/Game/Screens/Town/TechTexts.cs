using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Names and effects of sciences, in words.</summary>
public static class TechTexts
{
    public static string Name(town_institute_science row) =>
        $"{Text(effect_type.Get(row.effect_type)?.name_id ?? 0)} {row.name_suffix}".TrimEnd();

    /// <summary>What a science does at a level, in a sentence.</summary>
    public static string Effect(town_institute_science row, int level) => effect_type.Get(row.effect_type) is not { } effect ? ""
        : Text(effect.des_id, Value(row, level));

    /// <summary>The sentence's number alone.</summary>
    public static string Value(town_institute_science row, int level) =>
        effect_type.Get(row.effect_type) is not { } effect ? "" : Sciences.Text(row, effect, level).InGreen();

    /// <summary>What a science does at a level, in a sentence with the next level's number as well.</summary>
    public static string Gain(town_institute_science row, int level) => effect_type.Get(row.effect_type) is not { } effect ? ""
        : Text(effect.des_id, $"{Sciences.Text(row, effect, level)} <sprite=step-arrow> {Sciences.Text(row, effect, level + 1).InGreen()}");
}
