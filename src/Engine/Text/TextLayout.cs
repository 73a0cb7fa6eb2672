using System.Numerics;
using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>
/// A character or picture with its place: x from the left edge of the space for its line, y from the first line's top down to
/// its baseline.
/// </summary>
struct PlacedItem
{
    public TextItem Item;
    public float X, Y, Advance;
    public int Line;
}

/// <summary>Breaks text into lines and places its characters. Laying out again reuses all its memory.</summary>
sealed class TextLayout
{
    /// <summary>From one line to the next, and from a line's top to its baseline, for size 1.</summary>
    const float LineHeight = 1.26f, Baseline = 0.995f;

    const string NeverFirst = "，。、！？：；）》」』】”’…—％,.!?:;)%]}·", NeverLast = "（《「『【“‘([{";

    /// <summary>The least share of a line to fill when it ends early to keep a word whole.</summary>
    const float LeastShare = 0.5f;

    readonly List<TextItem> items = [];
    readonly List<PlacedItem> placed = [];
    readonly List<Line> lines = [];

    struct Line
    {
        public int First, End;
        public float Width, Size;
    }

    public List<string> Links { get; } = [];
    public List<PlacedItem> Placed => placed;
    public Vector2 Size { get; private set; }

    /// <summary>Whether a word was too long for a line and had to be broken.</summary>
    public bool CutsWord { get; private set; }

    public void Read(string text, float size) => RichText.Read(text, size, items, Links);

    /// <summary>
    /// Places what was read. Lines break at <paramref name="width"/>, and everything is scaled by <paramref name="scale"/>.
    /// </summary>
    public void Arrange(float width, Alignment align, float spacing, float scale)
    {
        placed.Clear();
        Break(width, scale, wholeWords: false);
        if (lines.Count is > 1 and var fewest)
        {
            // Whole words are worth shorter lines, but not more of them.
            Break(width, scale, wholeWords: true);
            if (lines.Count > fewest) Break(width, scale, wholeWords: false);
        }
        float widest = 0, y = 0;
        foreach (ref var line in CollectionsMarshal.AsSpan(lines)) widest = Math.Max(widest, line.Width);
        for (int i = 0; i < lines.Count; i++)
        {
            var line = lines[i];
            float room = (float.IsFinite(width) ? width : widest) - line.Width;
            var own = line.End > line.First ? items[line.First].Style.Align ?? align : align;
            float x = room * own.Share().X;
            for (int at = line.First; at < line.End; at++)
            {
                var item = items[at];
                float advance = Advance(item, scale);
                placed.Add(new PlacedItem { Item = item, X = x, Y = y + line.Size * Baseline, Advance = advance, Line = i });
                x += advance;
            }
            y += line.Size * LineHeight + (i < lines.Count - 1 ? spacing : 0);
        }
        Size = new Vector2(widest, y);
    }

    /// <param name="wholeWords">Prefers to end lines after punctuation: Chinese has no spaces that show where words end.</param>
    void Break(float width, float scale, bool wholeWords)
    {
        lines.Clear();
        int first = 0;
        float x = 0;
        CutsWord = false;
        // The last places where the line may end: after a whole word, between characters and, if need be, within text to keep together.
        (int End, float Width) sure = default, good = default, poor = default;
        for (int i = 0; i < items.Count; i++)
        {
            var item = items[i];
            if (item.Rune == '\n')
            {
                Add(first, i, x, scale);
                (first, x, sure, good, poor) = (i + 1, 0, default, default, default);
                continue;
            }
            float advance = Advance(item, scale);
            if (x + advance > width + 0.01f && i > first && item.Rune != ' ')
            {
                // A word longer than the line breaks where it must.
                CutsWord |= good.End == 0 && poor.End == 0;
                var (end, used) = wholeWords && sure.Width > width * LeastShare ? sure
                    : good.End > 0 ? good
                    : poor.End > 0 ? poor
                    : (i, x);
                Add(first, end, used, scale);
                first = end;
                while (first < i && items[first].Rune == ' ') first++;
                // What didn't fit starts the next line.
                (i, x, sure, good, poor) = (first - 1, 0, default, default, default);
                continue;
            }
            x += advance;
            if (i + 1 == items.Count || !MayBreakBetween(item, items[i + 1])) continue;
            poor = (i + 1, item.Rune == ' ' ? x - advance : x);
            if (item.Style.KeepTogether && items[i + 1].Style.KeepTogether) continue;
            good = poor;
            // A space ends a word, except between a number and what it counts.
            bool endsWord = item.Rune == ' ' ? i > 0 && !char.IsAsciiDigit((char)items[i - 1].Rune) : NeverFirst.Contains((char)item.Rune);
            if (endsWord) sure = good;
        }
        Add(first, items.Count, x, scale);
    }

    void Add(int first, int end, float width, float scale)
    {
        float size = 0;
        for (int i = first; i < end; i++) size = Math.Max(size, items[i].Style.Size);
        if (size == 0) size = items.Count > 0 ? items[Math.Min(first, items.Count - 1)].Style.Size : 0;
        lines.Add(new Line { First = first, End = end, Width = width, Size = size * scale });
    }

    static bool MayBreakBetween(in TextItem a, in TextItem b)
    {
        if (a.Rune == ' ') return b.Rune != ' ';
        if (b.Rune == ' ') return false;
        if (NeverFirst.Contains((char)b.Rune) || NeverLast.Contains((char)a.Rune)) return false;
        return IsWide(a.Rune) || IsWide(b.Rune) || a.Rune == '-';
    }

    /// <summary>Chinese characters and what goes with them: lines may break between any two. Pictures count as such.</summary>
    static bool IsWide(int rune) => rune is 0 or >= 0x2E80;

    static float Advance(in TextItem item, float scale) => item.Sprite == null
        ? Typeface.Shared.Of(item.Rune).Advance * item.Style.Size * scale
        : SpriteSize(item, scale).X;

    /// <summary>Pictures are as high as the text around them.</summary>
    public static Vector2 SpriteSize(in TextItem item, float scale)
    {
        float height = item.Style.Size * scale * 1.1f;
        var native = item.Sprite!.NativeSize();
        return new Vector2(height * native.X / native.Y, height);
    }
}
