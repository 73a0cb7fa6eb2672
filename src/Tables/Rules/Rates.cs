using System.Globalization;

namespace Starstack.Tables;

/// <summary>
/// Fractions, which tables write in ten-thousandths, and values that are either a number or a fraction
/// (<see cref="FormatType"/>).
/// </summary>
public static class Rates
{
    /// <summary>A value for calculations: a number, or a fraction.</summary>
    public static float Value(int value, int format) => format == (int)FormatType.ratio ? value / 10000f : value;

    /// <summary>A rate in percent, as players read it.</summary>
    public static string Percent(int rate, int decimals = 1) => (rate / 100m).ToString("F" + decimals, CultureInfo.InvariantCulture) + "%";

    /// <summary>A value as players read it; empty for other formats.</summary>
    public static string Text(int value, int format, int decimals = 1) => (FormatType)format switch
    {
        FormatType.numerical => value.ToString(CultureInfo.InvariantCulture),
        FormatType.ratio => Percent(value, decimals),
        _ => "",
    };
}
