using System.Numerics;

namespace Starstack.Engine;

/// <summary>Where a partly filled picture grows to.</summary>
public enum FillDirection { Right, Left, Up, Down }

/// <summary>
/// A picture that fills its rectangle, cut into nine where its sprite says so; without a sprite a plain rectangle in its
/// colour.
/// </summary>
public class Image : ScreenVisual
{
    [Field] public Sprite? Sprite { get; set; }

    /// <summary>Shows only this share of the picture, 0 to 1. A bar with round ends keeps them.</summary>
    [Field] public float FillAmount { get; set; } = 1;

    [Field] public FillDirection FillDirection { get; set; }

    /// <summary>Keeps the picture's proportions within the rectangle.</summary>
    [Field] public bool KeepShape { get; set; }

    /// <summary>Shows the picture of a button under the finger.</summary>
    internal bool Held { get; set; }

    /// <summary>How far the content of the held picture lies lower.</summary>
    internal float Sinks => 0;

    /// <summary>The size of the rectangle at which the picture has its own pixels.</summary>
    public Vector2 NativeSize => Sprite == null ? Box.Size
        : new(Sprite.Width - Sprite.Over.Left - Sprite.Over.Right, Sprite.Height - Sprite.Over.Top - Sprite.Over.Bottom);

    public void TakeNativeSize() => Box.Size = NativeSize;

    internal override void Draw(DrawList list)
    {
        float fill = FillAmount;
        // A share of nothing is no number; it shows nothing.
        if (!(fill > 0)) return;
        var rect = Box.Rect;
        ref readonly var toWorld = ref Object.ToWorldMatrix;
        if (Sprite == null)
        {
            list.Quad(toWorld, Part(rect, Math.Min(fill, 1)), null, default, Color);
            return;
        }
        if (KeepShape)
        {
            var native = NativeSize;
            var size = native * Math.Min(rect.Width / native.X, rect.Height / native.Y);
            rect = new RectF(rect.Center.X - size.X / 2, rect.Center.Y - size.Y / 2, size.X, size.Y);
        }
        if (Sprite.Slice.None) DrawWhole(list, toWorld, rect, Math.Min(fill, 1));
        else DrawSliced(list, toWorld, Part(rect, Math.Min(fill, 1)));
    }

    RectF Part(RectF r, float share) => FillDirection switch
    {
        FillDirection.Left => new(r.Right - r.Width * share, r.Y, r.Width * share, r.Height),
        FillDirection.Up => r with { Height = r.Height * share },
        FillDirection.Down => new(r.X, r.Top - r.Height * share, r.Width, r.Height * share),
        _ => r with { Width = r.Width * share },
    };

    /// <summary>The picture scaled as a whole, with what reaches beyond its rectangle.</summary>
    void DrawWhole(DrawList list, in Matrix3x2 toWorld, RectF rect, float fill)
    {
        var native = NativeSize;
        var scale = rect.Size / native;
        var over = Sprite!.Over;
        var whole = new RectF(rect.X - over.Left * scale.X, rect.Y - over.Bottom * scale.Y, Sprite.Width * scale.X, Sprite.Height * scale.Y);
        var uv = Sprite.Uv;
        if (fill < 1)
        {
            var shown = Part(whole, fill);
            uv = new RectF(
                uv.X + uv.Width * (shown.X - whole.X) / whole.Width, uv.Y + uv.Height * (whole.Top - shown.Top) / whole.Height,
                uv.Width * shown.Width / whole.Width, uv.Height * shown.Height / whole.Height);
            whole = shown;
        }
        list.Quad(toWorld, whole, Sprite.Texture, uv, Color);
    }

    void DrawSliced(DrawList list, in Matrix3x2 toWorld, RectF rect)
    {
        var (over, slice, uv) = (Sprite!.Over, Sprite.Slice, Sprite.Uv);
        rect = RectF.Between(rect.Min - new Vector2(over.Left, over.Bottom), rect.Max + new Vector2(over.Right, over.Top));
        // Where the rectangle is smaller than its corners, they shrink.
        float x = Math.Min(1, rect.Width / (slice.Left + slice.Right)), y = Math.Min(1, rect.Height / (slice.Top + slice.Bottom));
        ReadOnlySpan<float> xs = [rect.X, rect.X + slice.Left * x, rect.Right - slice.Right * x, rect.Right];
        ReadOnlySpan<float> ys = [rect.Top, rect.Top - slice.Top * y, rect.Y + slice.Bottom * y, rect.Y];
        float u = uv.Width / Sprite.Width, v = uv.Height / Sprite.Height;
        ReadOnlySpan<float> us = [uv.X, uv.X + slice.Left * u, uv.Right - slice.Right * u, uv.Right];
        ReadOnlySpan<float> vs = [uv.Y, uv.Y + slice.Top * v, uv.Top - slice.Bottom * v, uv.Top];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                var part = new RectF(xs[column], ys[row + 1], xs[column + 1] - xs[column], ys[row] - ys[row + 1]);
                if (part.Width <= 0 || part.Height <= 0) continue;
                list.Quad(toWorld, part, Sprite.Texture, new RectF(us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]), Color);
            }
    }
}
