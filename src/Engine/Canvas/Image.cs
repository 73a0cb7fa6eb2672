using System.Numerics;

namespace Starstack.Engine;

/// <summary>Where a partly filled picture grows to.</summary>
public enum FillDirection { Right, Left, Up, Down }

/// <summary>How a button's picture looks: at rest, under the finger, or switched off.</summary>
enum ButtonLook { Plain, Held, Off }

/// <summary>
/// A picture that fills its rectangle, cut into nine where its sprite says so; without a sprite a plain rectangle in its
/// colour.
/// </summary>
public class Image : ScreenVisual
{
    (Sprite Of, ButtonLook Look, Sprite? Sprite) twin;

    [Field] public Sprite? Sprite { get; set; }

    /// <summary>Shows only this share of the picture, 0 to 1. A bar with round ends keeps them.</summary>
    [Field] public float FillAmount { get; set; } = 1;

    [Field] public FillDirection FillDirection { get; set; }

    /// <summary>Keeps the picture's proportions within the rectangle.</summary>
    [Field] public bool KeepShape { get; set; }

    [Field] public ImageEffect? Effect { get; set; }

    /// <summary>What the button on the same object makes of the picture.</summary>
    internal ButtonLook Look { get; set; }

    /// <summary>How much lower the content of the present look lies.</summary>
    internal float Sinks => Sprite == null || Shown is not { } shown ? 0 : shown.Slice.Top - Sprite.Slice.Top;

    /// <summary>The sprite in its present look, if the art has one for it: "button-red-pressed", "button-grey".</summary>
    Sprite? Shown
    {
        get
        {
            if (Look == ButtonLook.Plain || Sprite == null) return Sprite;
            if (twin.Of == Sprite && twin.Look == Look) return twin.Sprite ?? Sprite;
            var name = Look == ButtonLook.Held ? $"{Sprite.Name}-pressed" : $"{Sprite.Name[..(Sprite.Name.LastIndexOf('-') + 1)]}grey";
            twin = (Sprite, Look, Object.Stage.Resources.FindSprite(name));
            return twin.Sprite ?? Sprite;
        }
    }

    /// <summary>The size of the rectangle at which the picture has its own pixels.</summary>
    public Vector2 NativeSize => Sprite == null ? Box.Size
        : new(Sprite.Width - Sprite.Over.Left - Sprite.Over.Right, Sprite.Height - Sprite.Over.Top - Sprite.Over.Bottom);

    public void TakeNativeSize() => Box.Size = NativeSize;

    public override void Draw(DrawList list)
    {
        // A share of nothing is no number; it shows nothing.
        if (!(FillAmount > 0)) return;
        float fill = Math.Min(FillAmount, 1);
        var (sprite, rect) = (Shown, Box.Rect);
        ref readonly var toWorld = ref Object.ToWorldMatrix;
        list.SetEffect(Look == ButtonLook.Off && twin.Sprite == null ? new DrawEffect(EffectKind.Grey, default) : Effect?.On(this) ?? DrawEffect.None);
        if (sprite == null) list.Quad(toWorld, Part(rect, fill), null, default, Color);
        else if (sprite.Slice.None) DrawWhole(list, toWorld, KeepShape ? Fit(rect) : rect, sprite, fill);
        else DrawSliced(list, toWorld, Part(rect, fill), sprite);
        list.SetEffect(DrawEffect.None);
    }

    RectF Fit(RectF rect)
    {
        var native = NativeSize;
        var size = native * Math.Min(rect.Width / native.X, rect.Height / native.Y);
        return new RectF(rect.Center.X - size.X / 2, rect.Center.Y - size.Y / 2, size.X, size.Y);
    }

    RectF Part(RectF r, float share) => FillDirection switch
    {
        FillDirection.Left => new(r.Right - r.Width * share, r.Y, r.Width * share, r.Height),
        FillDirection.Up => r with { Height = r.Height * share },
        FillDirection.Down => new(r.X, r.Top - r.Height * share, r.Width, r.Height * share),
        _ => r with { Width = r.Width * share },
    };

    /// <summary>The picture scaled as a whole, with what reaches beyond its rectangle.</summary>
    void DrawWhole(DrawList list, in Matrix3x2 toWorld, RectF rect, Sprite sprite, float fill)
    {
        var native = NativeSize;
        var scale = rect.Size / native;
        var over = sprite.Over;
        var whole = new RectF(rect.X - over.Left * scale.X, rect.Y - over.Bottom * scale.Y, sprite.Width * scale.X, sprite.Height * scale.Y);
        var uv = sprite.Uv;
        if (fill < 1)
        {
            var shown = Part(whole, fill);
            uv = new RectF(
                uv.X + uv.Width * (shown.X - whole.X) / whole.Width, uv.Y + uv.Height * (whole.Top - shown.Top) / whole.Height,
                uv.Width * shown.Width / whole.Width, uv.Height * shown.Height / whole.Height);
            whole = shown;
        }
        list.Quad(toWorld, whole, sprite.Texture, uv, Color);
    }

    void DrawSliced(DrawList list, in Matrix3x2 toWorld, RectF rect, Sprite sprite)
    {
        var (over, slice, uv) = (sprite.Over, sprite.Slice, sprite.Uv);
        // Where the rectangle is smaller than its corners, they shrink and stay round.
        float scale = Math.Min(1, Math.Min(
            rect.Width / (slice.Left + slice.Right - over.Left - over.Right), rect.Height / (slice.Top + slice.Bottom - over.Top - over.Bottom)));
        rect = RectF.Between(rect.Min - new Vector2(over.Left, over.Bottom) * scale, rect.Max + new Vector2(over.Right, over.Top) * scale);
        ReadOnlySpan<float> xs = [rect.X, rect.X + slice.Left * scale, rect.Right - slice.Right * scale, rect.Right];
        ReadOnlySpan<float> ys = [rect.Top, rect.Top - slice.Top * scale, rect.Y + slice.Bottom * scale, rect.Y];
        float u = uv.Width / sprite.Width, v = uv.Height / sprite.Height;
        ReadOnlySpan<float> us = [uv.X, uv.X + slice.Left * u, uv.Right - slice.Right * u, uv.Right];
        ReadOnlySpan<float> vs = [uv.Y, uv.Y + slice.Top * v, uv.Top - slice.Bottom * v, uv.Top];
        for (int row = 0; row < 3; row++)
            for (int column = 0; column < 3; column++)
            {
                var part = new RectF(xs[column], ys[row + 1], xs[column + 1] - xs[column], ys[row] - ys[row + 1]);
                if (part.Width <= 0 || part.Height <= 0) continue;
                list.Quad(toWorld, part, sprite.Texture, new RectF(us[column], vs[row], us[column + 1] - us[column], vs[row + 1] - vs[row]), Color);
            }
    }
}
