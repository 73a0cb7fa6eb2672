using System.Globalization;

namespace Starstack.Tables;

/// <summary>Parts of a whole. Tables write them in ten-thousandths.</summary>
public static class Rates
{
    /// <summary>A rate in percent, as players read it.</summary>
    public static string Percent(int rate, int decimals = 1) => (rate / 100m).ToString("F" + decimals, CultureInfo.InvariantCulture) + "%";
}
