using System.Globalization;

namespace Starstack.Game;

public static class StringExtensions
{
    /// <summary>Fills a text's placeholders {0}, {1} and so on. {0:cat|cats} becomes the word that fits the number.</summary>
    public static string FormatWith(this string format, params object?[] values) =>
        string.Format(new OneOrMany(), format, values);

    sealed class OneOrMany : IFormatProvider, ICustomFormatter
    {
        public object? GetFormat(Type? type) => type == typeof(ICustomFormatter) ? this : CultureInfo.InvariantCulture.GetFormat(type);

        // Null: the value is written in its usual way.
        public string Format(string? format, object? value, IFormatProvider? provider) =>
            format?.Split('|') is [var one, var many] ? $"{value}" == "1" ? one : many : null!;
    }
}
