using System.Globalization;

namespace Starstack.Tables;

/// <summary>Parts of a whole. Tables write them in ten-thousandths.</summary>
public static class Rates
{
    const int Number = 1, TenThousandths = 2;

    /// <summary>A rate in percent, as players read it.</summary>
    public static string Percent(int rate, int decimals = 1) => (rate / 100m).ToString("F" + decimals, CultureInfo.InvariantCulture) + "%";

    /// <summary>A value of the tables, which name its format beside it: a number, or a rate. Nothing is made of other formats.</summary>
    public static string Text(int value, int format, int decimals = 1) => format switch
    {
        Number => value.ToString(CultureInfo.InvariantCulture),
        TenThousandths => Percent(value, decimals),
        _ => "",
    };
}
