using System.Globalization;
using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>
/// Descriptions of skills have places for their numbers, and {the nearest [22]|all} becomes "all" where the row lists a 0 for
/// [22].
/// </summary>
public static partial class SkillTexts
{
    /// <summary>
    /// The shares of the caster's attack and magic, as numbers, and the flat amount that adds to them; the two values that the
    /// row lists by step; and the share of magic in percent.
    /// </summary>
    public static readonly string[] Places = ["[1]", "[2]", "[3]", "[21]", "[22]", "[12]"];

    /// <summary>A description as players read it.</summary>
    /// <param name="mark">Makes a number stand out in the text.</param>
    public static string Fill(string text, skill row, int step, int atk, int ap, Func<string, string>? mark = null)
    {
        if (text.Contains('|')) text = SomeOrAll().Replace(text, GetdesVariable(row, step, 22) == 0 ? "$2" : "$1");
        foreach (var place in Places)
            if (text.Contains(place) && GetSkillValue(row, place, step, atk, ap) is var value)
                text = text.Replace(place, mark?.Invoke(value) ?? value);
        return text;
    }

    static string GetSkillValue(skill row, string place, int step, int atk, int ap)
    {
        var amount = SkillAmount.Healing(row, step);
        return place switch
        {
            "[1]" => Text(Goods.Rounded((long)atk * amount.Attack / 10000.0)),
            "[2]" => Text(Goods.Rounded((long)ap * amount.Magic / 10000.0)),
            "[3]" => Text(amount.Flat),
            "[21]" => Text(GetdesVariable(row, step, 21)),
            "[22]" => Text(GetdesVariable(row, step, 22)),
            _ => Text(amount.Magic / 100.0) + "%",
        };
    }

    /// <summary>The value listed for place 21 or 22 at a step; 0 where there is none.</summary>
    public static float GetdesVariable(skill row, int starSteps, int value) =>
        row.des_variable.ElementAtOrDefault(value - 21)?.ElementAtOrDefault(starSteps - 1) ?? 0;

    static string Text(IFormattable number) => number.ToString(null, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{([^|}]+)\|([^}]+)\}")]
    private static partial Regex SomeOrAll();
}
