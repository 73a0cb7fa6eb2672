using System.Globalization;

namespace Starstack.Game;

/// <summary>
/// Numbers as short texts. There are three rules, which are not interchangeable: counts of things (cut off), large sums
/// (one decimal), and combat values (rounded).
/// </summary>
public static class NumberExtensions
{
    /// <summary>Whether counts and combat values show in full, as developers may choose.</summary>
    static bool InFull => TownDataManger.Exists && Town.testAtt;

    public static string ToFormattedString(this int count) => InFull ? Text(count) : FormatItemCount(count);
    public static string ToFormattedString(this long number) => FormatNumber(number);
    public static string ToFormattedString(this string text) => long.TryParse(text, out long number) ? FormatNumber(number) : text;

    /// <summary>A count of things: "999", "1.23k", "2.50m".</summary>
    public static string FormatItemCount(int count) => count switch
    {
        < 1000 => Text(count),
        < 1_000_000 => FormatWithSuffix(count, 1000, "k"),
        < 1_000_000_000 => FormatWithSuffix(count, 1_000_000, "m"),
        _ => FormatWithSuffix(count, 1_000_000_000, "b"),
    };

    public static string FormatWithSuffix(int count, int divisor, string suffix) =>
        Decimals(Math.Floor(count * 100.0 / divisor) / 100, suffix);

    /// <summary>A large sum: "9999", "12.3k", "123.4m".</summary>
    public static string FormatNumber(long number) => number switch
    {
        < 10_000 => Text(number),
        < 10_000_000 => Text(Math.Floor(number / 100.0) / 10, "F1") + "k",
        _ => Text(Math.Floor(number / 100_000.0) / 10, "F1") + "m",
    };

    public static string FormatFloatNumber(float number) => InFull ? Text(number) : FormatFloatNumber1(number);

    /// <summary>A combat value: "12.5", "1.23k", "2k".</summary>
    public static string FormatFloatNumber1(float number) => number switch
    {
        // Adding zero keeps a rounded -0.001 from showing as "-0".
        < 1000 => Text(Math.Round((double)number, 2) + 0.0, "0.##"),
        < 1_000_000 => FormatWithSuffix((double)number, 1000, "k"),
        < 1_000_000_000 => FormatWithSuffix((double)number, 1_000_000, "m"),
        _ => FormatWithSuffix((double)number, 1_000_000_000, "b"),
    };

    public static string FormatWithSuffix(double number, int divisor, string suffix) =>
        Decimals(Math.Round(number / divisor * 100) / 100, suffix);

    /// <summary>The nearest whole number, halves to the even one: the rounding of combat power.</summary>
    public static float Round(float value) => MathF.Round(value);

    static string Decimals(double value, string suffix) =>
        (Math.Abs(value - Math.Floor(value)) < 0.0001 ? Text(Math.Floor(value), "0") : Text(value, "0.00")) + suffix;

    static string Text(IFormattable value, string? format = null) => value.ToString(format, CultureInfo.InvariantCulture);
}
