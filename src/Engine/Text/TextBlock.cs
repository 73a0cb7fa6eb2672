using System.Numerics;
using System.Runtime.InteropServices;

namespace Starstack.Engine;

/// <summary>
/// The text of one label, on a screen or in the world: it remembers its layout until something changes, and draws it.
/// </summary>
sealed class TextBlock
{
    /// <summary>Text that doesn't fit shrinks step by step, but never below this size.</summary>
    const float Smallest = 22, ShrinkStep = 0.94f;

    /// <summary>How far a slanted character leans, for size 1.</summary>
    const float Slant = 0.2f;

    // Full stops and commas sit at the lower left of their squares in simplified text, in the middle in traditional. They are
    // moved there, whatever their place in the font.
    const string Marks = "，。、";
    static readonly Vector2 lowMark = new(0.24f, 0.11f), middleMark = new(0.5f, 0.37f);

    // Between the thick outlines of two digits, the gap above a decimal point would make it look like a colon.
    // The point's own outline fills it.
    const float Thick = 0.24f, AbovePoint = 0.4f;

    static readonly PerRun<bool> lowPunctuation = new(() => true);

    readonly TextLayout layout = new();
    string text = "";
    float size, spacing, scale = 1;
    Vector2 room;
    Alignment align;
    bool wraps, shrinks, read, arranged;

    /// <summary>Whether commas and full stops sit low, as in simplified Chinese.</summary>
    public static bool LowPunctuation { get => lowPunctuation.Value; set => lowPunctuation.Value = value; }

    public TextLayout Layout => layout;

    public string Text
    {
        get => text;
        set
        {
            if (text == value) return;
            text = value;
            read = false;
        }
    }

    /// <summary>Brings the layout up to date for a rectangle; cheap when nothing has changed.</summary>
    public void Fit(float size, Vector2 room, Alignment align, bool wraps, bool shrinks, float spacing)
    {
        if (read && arranged && size == this.size && room == this.room && align == this.align && wraps == this.wraps
            && shrinks == this.shrinks && spacing == this.spacing) return;
        if (!read || size != this.size) layout.Read(text, size);
        (this.size, this.room, this.align, this.wraps, this.shrinks, this.spacing) = (size, room, align, wraps, shrinks, spacing);
        read = arranged = true;
        scale = 1;
        float width = wraps ? room.X : float.PositiveInfinity;
        layout.Arrange(width, align, spacing, 1);
        while (shrinks && size * scale * ShrinkStep >= Smallest
            && (layout.CutsWord || layout.Size.X > room.X + 0.5f || layout.Size.Y > room.Y * 1.15f + 0.5f))
        {
            scale *= ShrinkStep;
            layout.Arrange(width, align, spacing * scale, scale);
        }
    }

    /// <summary>The size of the text when its lines break at a width.</summary>
    public Vector2 Measure(float size, float width, float spacing)
    {
        layout.Read(text, size);
        layout.Arrange(width, align, spacing, 1);
        (read, arranged, this.size) = (true, false, size);
        return layout.Size;
    }

    /// <summary>The text's upper left corner, from the rectangle's lower left corner.</summary>
    public Vector2 Corner()
    {
        var (spare, share) = (room - layout.Size, align.Share());
        return new Vector2(wraps ? 0 : spare.X * share.X, room.Y - spare.Y * (1 - share.Y));
    }

    /// <param name="unit">Length of a pixel in the target space.</param>
    public void Draw(DrawList list, in Matrix3x2 toWorld, Vector2 origin, Color color, float outline, Color outlineColor, float unit = 1)
    {
        var corner = Corner();
        // All outlines lie below all characters, so that neighbours don't cut into each other.
        if (outline > 0) DrawPass(list, toWorld, origin, corner, outlineColor.Fade(outlineColor.A * color.A), outline * scale, unit);
        DrawPass(list, toWorld, origin, corner, color, 0, unit);
    }

    void DrawPass(DrawList list, in Matrix3x2 toWorld, Vector2 origin, Vector2 corner, Color color, float outline, float unit)
    {
        var placed = CollectionsMarshal.AsSpan(layout.Placed);
        Texture? ink = null;
        for (int i = 0; i < placed.Length; i++)
        {
            ref readonly var item = ref placed[i].Item;
            ref readonly var style = ref item.Style;
            float own = style.Size * scale;
            float x = corner.X + placed[i].X, y = corner.Y - placed[i].Y;
            if (item.Sprite is { } sprite)
            {
                if (outline > 0) continue;
                var box = TextLayout.SpriteSize(item, scale);
                SpriteQuads.Whole(list, toWorld, Scaled(new RectF(x, y - own * 0.17f, box.X, box.Y), origin, unit), sprite,
                    Color.White.Fade(color.A));
                continue;
            }
            var glyph = GlyphPages.Shared.Get(item.Rune, own, outline, style.Bold);
            var tint = outline > 0 || style.Color is not { } painted ? color : painted with { A = painted.A * color.A };
            // Spaces have no page, but the underline continues below them.
            ink = glyph.Page ?? ink;
            if (style.Underline && ink != null)
                list.Quad(toWorld, Scaled(new RectF(x, y - own * 0.16f - outline / 2, placed[i].Advance, own * 0.06f + outline), origin,
                    unit), ink, GlyphPages.White, tint);
            if (glyph.Page == null) continue;
            if (Marks.Contains((char)item.Rune))
            {
                var shift = (LowPunctuation ? lowMark : middleMark) - Typeface.Shared.Of(item.Rune).Middle;
                (x, y) = (x + own * shift.X, y + own * shift.Y);
            }
            float above = outline > Thick * own && IsDecimalPoint(i) ? AbovePoint * own : 0;
            var place =
                Scaled(new RectF(x + glyph.Place.X * own, y + glyph.Place.Y * own, glyph.Place.Width * own,
                    glyph.Place.Height * own + above), origin, unit);
            if (style.Italic)
            {
                var lean = new Matrix3x2(1, 0, Slant, 1, -Slant * (origin.Y + y * unit), 0);
                list.Quad(lean * toWorld, place, glyph.Page, glyph.Uv, tint);
            }
            else list.Quad(toWorld, place, glyph.Page, glyph.Uv, tint);
        }
    }

    bool IsDecimalPoint(int index)
    {
        return Rune(index) == '.' && IsDigit(index - 1) && IsDigit(index + 1);

        int Rune(int i) => i >= 0 && i < layout.Placed.Count ? layout.Placed[i].Item.Rune : 0;
        bool IsDigit(int i) => Rune(i) is >= '0' and <= '9';
    }

    static RectF Scaled(RectF r, Vector2 origin, float unit) =>
        new(origin.X + r.X * unit, origin.Y + r.Y * unit, r.Width * unit, r.Height * unit);

    /// <summary>Where a character is, from the rectangle's lower left corner; past the last one, the end of the text.</summary>
    public RectF BoxOf(int index)
    {
        var placed = layout.Placed;
        var corner = Corner();
        if (placed.Count == 0) return new RectF(room.X * align.Share().X, room.Y / 2 - size * 0.6f, 0, size * 1.2f);
        bool isEnd = index >= placed.Count;
        var item = placed[Math.Clamp(index, 0, placed.Count - 1)];
        float own = item.Item.Style.Size * scale;
        return new RectF(corner.X + item.X + (isEnd ? item.Advance : 0), corner.Y - item.Y - own * 0.25f,
            isEnd ? 0 : item.Advance, own * 1.25f);
    }

    /// <summary>The link at a point, given from the rectangle's lower left corner.</summary>
    public string? LinkAt(Vector2 point)
    {
        for (int i = 0; i < layout.Placed.Count; i++)
            if (layout.Placed[i].Item.Style.Link is >= 0 and var link && BoxOf(i).Contains(point)) return layout.Links[link];
        return null;
    }
}
