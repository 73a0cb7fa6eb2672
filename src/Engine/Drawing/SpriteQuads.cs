using System.Numerics;

namespace Starstack.Engine;

/// <summary>Draws sprites into rectangles, on screens and in the world alike.</summary>
static class SpriteQuads
{
    /// <summary>The size at which a sprite is drawn pixel for pixel.</summary>
    public static Vector2 NativeSize(this Sprite sprite) =>
        new(sprite.Width - sprite.Over.Left - sprite.Over.Right, sprite.Height - sprite.Over.Top - sprite.Over.Bottom);

    /// <summary>Draws the sprite scaled as a whole, with what reaches beyond its rectangle.</summary>
    /// <param name="share">How much of it shows, 0 to 1, growing in the direction <paramref name="to"/>.</param>
    public static void Whole(DrawList list, in Matrix3x2 toWorld, RectF rect, Sprite sprite, Color color, Color cover = default,
        float share = 1, FillDirection to = FillDirection.Right)
    {
        var scale = rect.Size / sprite.NativeSize();
        var over = sprite.Over;
        var whole =
            new RectF(rect.X - over.Left * scale.X, rect.Y - over.Bottom * scale.Y, sprite.Width * scale.X, sprite.Height * scale.Y);
        var uv = sprite.Uv;
        if (share < 1)
        {
            var shown = whole.Share(share, to);
            uv = new RectF(
                uv.X + uv.Width * (shown.X - whole.X) / whole.Width, uv.Y + uv.Height * (whole.Top - shown.Top) / whole.Height,
                uv.Width * shown.Width / whole.Width, uv.Height * shown.Height / whole.Height);
            whole = shown;
        }
        list.Quad(toWorld, whole, sprite.Texture, uv, color, cover);
    }

    /// <summary>Draws the sprite cut into nine: its corners keep their size, whatever the rectangle's.</summary>
    /// <param name="unit">The size of one of its pixels, in the units of <paramref name="rect"/>.</param>
    public static void Sliced(DrawList list, in Matrix3x2 toWorld, RectF rect, Sprite sprite, Color color,
        Color cover = default, float unit = 1)
    {
        var (over, slice, uv) = (sprite.Over, sprite.Slice, sprite.Uv);
        // If the corners don't fit into the rectangle, they shrink and stay round.
        float scale = Math.Min(unit, Math.Min(
            rect.Width / (slice.Left + slice.Right - over.Left - over.Right),
            rect.Height / (slice.Top + slice.Bottom - over.Top - over.Bottom)));
        rect = RectF.Between(rect.Min - new Vector2(over.Left, over.Bottom) * scale, rect.Max + new Vector2(over.Right, over.Top) * scale);
        ReadOnlySpan<float> xs = [rect.X, rect.X + slice.Left * scale, rect.Right - slice.Right * scale, rect.Right];
        ReadOnlySpan<float> ys = [rect.Top, rect.Top - slice.Top * scale, rect.Y + slice.Bottom * scale, rect.Y];
        float u = uv.Width / sprite.Width, v = uv.Height / sprite.Height;
        var (left, right) = Middle(uv.X + slice.Left * u, uv.Right - slice.Right * u, (xs[2] - xs[1]) / scale * u);
        var (top, bottom) = Middle(uv.Y + slice.Top * v, uv.Top - slice.Bottom * v, (ys[1] - ys[2]) / scale * v);
        ReadOnlySpan<(float From, float To)> us = [(uv.X, uv.X + slice.Left * u), (left, right), (uv.Right - slice.Right * u, uv.Right)];
        ReadOnlySpan<(float From, float To)> vs = [(uv.Y, uv.Y + slice.Top * v), (top, bottom), (uv.Top - slice.Bottom * v, uv.Top)];
        list.Grid(toWorld, xs, ys, sprite.Texture, us, vs, color, cover);
    }

    /// <summary>
    /// The middle of a sprite is stretched but never shrunk, which would blur outlines. If it is too large, only a part is shown.
    /// </summary>
    static (float From, float To) Middle(float from, float to, float room)
    {
        float spare = Math.Max(0, (to - from - room) / 2);
        return (from + spare, to - spare);
    }

    /// <summary>A share of a rectangle, from the edge that it grows away from.</summary>
    public static RectF Share(this RectF r, float share, FillDirection to) => to switch
    {
        FillDirection.Left => new(r.Right - r.Width * share, r.Y, r.Width * share, r.Height),
        FillDirection.Up => r with { Height = r.Height * share },
        FillDirection.Down => new(r.X, r.Top - r.Height * share, r.Width, r.Height * share),
        _ => r with { Width = r.Width * share },
    };
}
