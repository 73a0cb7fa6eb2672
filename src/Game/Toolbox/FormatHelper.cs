using System.Globalization;
using System.Text.RegularExpressions;

namespace Starstack.Game;

public static partial class FormatHelper
{
    /// <summary>Fills numbers into the placeholders {0}, {1} and so on of a text; 0 where there are too few.</summary>
    public static string FormatWithList(string format, List<int> values)
    {
        ArgumentNullException.ThrowIfNull(format);
        ArgumentNullException.ThrowIfNull(values);
        var places = PlaceholderRegex().Matches(format);
        if (places.Count == 0) return format;
        int last = places.Max(place => int.Parse(place.Groups[1].ValueSpan, CultureInfo.InvariantCulture));
        return string.Format(CultureInfo.InvariantCulture, format,
            [.. Enumerable.Range(0, last + 1).Select(i => (object)values.ElementAtOrDefault(i))]);
    }

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex PlaceholderRegex();
}
