using System.Text;
using System.Text.RegularExpressions;

namespace Starstack.Tables;

/// <summary>Texts in all three languages, each in its own characters, with the same places to fill in.</summary>
static partial class TextRules
{
    // Each of the two character sets lacks most of the other's forms. These simplified ones are in both, but don't belong in
    // traditional texts.
    const string SimplifiedInBoth = "万与么仆价优体儿党几厂听圣坏复并怜惊愿扑据机极构柜气洁涂痒确离种筑网胜虫触赶适后里";
    static readonly Encoding Simplified = CharacterSet(20936), Traditional = CharacterSet(950);

    static readonly string[] NotSaidInTaiwan =
        ["這兒", "那兒", "哪兒", "會兒", "攢", "視頻", "網絡", "軟件", "信息", "服務器", "賬號", "登錄", "質量", "芝士", "奶酪", "勺子", "早飯", "午飯", "創可貼"];

    public static void Check(Inspection look) => look.Each<language>(row =>
    {
        var texts =
            new[] { (nameof(row.chinese), row.chinese), (nameof(row.T_chinese), row.T_chinese), (nameof(row.english), row.english) };
        var places = Places(row.chinese);
        foreach (var (column, text) in texts)
        {
            look.Must(text.Length > 0, row, column, "empty");
            look.Must(Places(text) == places,
                row, column, $"has the placeholders \"{Places(text)}\", but the simplified text has \"{places}\"");
            var tag = LoneTag(text);
            look.Must(tag == null, row, column, $"<{tag}> has no matching tag");
        }
        Without(nameof(row.chinese), row.chinese, sign => Knows(Traditional, sign) && !Knows(Simplified, sign));
        Without(nameof(row.T_chinese), row.T_chinese, sign =>
            Knows(Simplified, sign) && !Knows(Traditional, sign) || SimplifiedInBoth.Contains(sign));
        Without(nameof(row.english), row.english, _ => true);
        Marks(nameof(row.chinese), row.chinese, "「」", "“”");
        Marks(nameof(row.T_chinese), row.T_chinese, "“”", "「」");
        foreach (var word in NotSaidInTaiwan)
            look.Must(!row.T_chinese.Contains(word), row, nameof(row.T_chinese), $"\"{word}\" is not used in Taiwan");

        void Without(string column, string text, Func<char, bool> foreign)
        {
            var found = new string([.. text.Where(sign => IsChinese(sign) && foreign(sign)).Distinct()]);
            look.Must(found == "", row, column, $"\"{found}\" is not used in this language");
        }

        void Marks(string column, string text, string wrong, string right)
        {
            look.Must(text.IndexOfAny([.. wrong]) < 0, row, column, $"quotes must be {right}");
            look.Must(!NarrowMark().IsMatch(text), row, column, "punctuation after a Chinese character must be full-width");
        }
    });

    public static bool IsChinese(string text) => text.Any(IsChinese);

    static bool IsChinese(char sign) => sign is >= '\u4e00' and <= '\u9fff';

    /// <summary>Checks that a column has enough numbers to fill in the places of a text.</summary>
    public static void Fills(Inspection look, ITable row, string column, int textId, int[] numbers)
    {
        if (look.Get<language>(textId) is not { } text) return;
        int needed = PlacesNeeded(text);
        look.Must(numbers.Length >= needed, row, column, $"text {textId} needs {needed} numbers, not {numbers.Length}");
    }

    static int PlacesNeeded(language text) =>
        Place().Matches(text.chinese).Where(match => match.Groups[1].Success).Select(match => int.Parse(match.Groups[1].Value) + 1)
            .DefaultIfEmpty(0).Max();

    static string Places(string text) =>
        string.Join(' ',
            Place().Matches(text).Select(match => match.Groups[1].Success ? $"{{{match.Groups[1]}}}" : match.Value).Distinct().Order());

    static string? LoneTag(string text)
    {
        var open = new Stack<string>();
        foreach (Match tag in Tag().Matches(text))
            if (tag.Groups[1].Length == 0) open.Push(tag.Groups[2].Value);
            else if (!open.TryPop(out var last) || last != tag.Groups[2].Value) return tag.Groups[2].Value;
        return open.TryPop(out var left) ? left : null;
    }

    static Encoding CharacterSet(int number) =>
        CodePagesEncodingProvider.Instance.GetEncoding(number, new EncoderReplacementFallback(""), DecoderFallback.ReplacementFallback)!;

    static bool Knows(Encoding characters, char sign) => characters.GetByteCount([sign]) > 0;

    // {0} and {0:cat|cats} are filled in by code, [21] by skills.
    [GeneratedRegex(@"\{(\d+)[^}]*\}|\[\d+\]")]
    private static partial Regex Place();

    // An ellipsis stays as it is.
    [GeneratedRegex("[\u4e00-\u9fff](?:[,!?;:()\"']|\\.(?!\\.))")]
    private static partial Regex NarrowMark();

    // A sprite has no closing tag.
    [GeneratedRegex("<(/?)(?!sprite)([a-z]+)[^>]*>")]
    private static partial Regex Tag();
}
