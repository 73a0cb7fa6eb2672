using System.Globalization;

namespace Starstack.Game;

public static class StringExtensions
{
    /// <summary>Fills values into the places {0}, {1} and so on of a text.</summary>
    public static string FormatWith(this string format, params object?[] values) =>
        string.Format(CultureInfo.InvariantCulture, format, values);
}
