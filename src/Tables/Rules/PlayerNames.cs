namespace Starstack.Tables;

/// <summary>What a player may be called.</summary>
public static class PlayerNames
{
    const int LongestWidth = 10;

    // Texts
    const int Empty = 4522, Forbidden = 4526;

    /// <summary>
    /// As much of a name as there is room for: Chinese characters, except the rarest, and full-width ones take two places.
    /// </summary>
    public static string Shortened(string name)
    {
        int width = 0;
        var kept = string.Concat(name.TakeWhile(letter =>
            (width += letter is >= '\u4e00' and <= '\u9fa5' or >= '\uff00' and <= '\uffef' ? 2 : 1) <= LongestWidth));
        return char.IsHighSurrogate(kept.LastOrDefault()) ? kept[..^1] : kept; // no half of a character
    }

    /// <summary>A name as labels take it: the invisible \r keeps "<" from starting a tag.</summary>
    public static string Shown(string name) => name.Replace("<", "<\r");

    /// <summary>What is wrong with a name, apart from its price.</summary>
    public static Obstacle? ObstacleIn(string name, IEnumerable<sensitive_words> words) =>
        string.IsNullOrWhiteSpace(name) ? new(Empty)
        : Shortened(name) != name || !IsDecent(name, words) ? new(Forbidden)
        : null;

    /// <summary>Whether a text contains no forbidden word, in upper or lower case.</summary>
    public static bool IsDecent(string text, IEnumerable<sensitive_words> words) =>
        !words.Any(row => text.Contains(row.word, StringComparison.OrdinalIgnoreCase));
}
