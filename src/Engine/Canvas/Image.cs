using System.Numerics;

namespace Starstack.Engine;

/// <summary>Which way a partly filled picture grows.</summary>
public enum FillDirection { Right, Left, Up, Down }

/// <summary>How a button's picture looks: at rest, under the finger, or switched off.</summary>
enum ButtonLook { Plain, Held, Off }

/// <summary>A picture that fills its rectangle, cut into nine if its sprite says so; a plain colour without a sprite.</summary>
public class Image : ScreenVisual
{
    (Sprite Of, ButtonLook Look, Sprite? Sprite) twin;

    [Field] public Sprite? Sprite { get; set; }

    /// <summary>The share of the picture that is shown, 0 to 1. Above 0, a bar with round ends is never shorter than a dot.</summary>
    [Field] public float FillAmount { get; set; } = 1;

    [Field] public FillDirection FillDirection { get; set; }

    /// <summary>Whether to keep the picture's proportions within the rectangle.</summary>
    [Field] public bool KeepShape { get; set; }

    [Field] public ImageEffect? Effect { get; set; }

    /// <summary>The state of the button on the same object.</summary>
    internal ButtonLook Look { get; set; }

    /// <summary>How much lower the content lies in the current look.</summary>
    internal float Sinks => Sprite == null || Shown is not { } shown ? 0 : shown.Slice.Top - Sprite.Slice.Top;

    /// <summary>The sprite for the current look, if the art has one: "button-red-pressed", "button-grey".</summary>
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

    /// <summary>The size at which the picture is drawn pixel for pixel.</summary>
    public Vector2 NativeSize => Sprite?.NativeSize() ?? Box.Size;

    public void TakeNativeSize() => Box.Size = NativeSize;

    public override void Draw(DrawList list)
    {
        // A share worked out as 0 / 0 is NaN, and shows nothing.
        if (!(FillAmount > 0)) return;
        float fill = Math.Min(FillAmount, 1);
        var (sprite, rect) = (Shown, Box.Rect);
        ref readonly var toWorld = ref Object.ToWorldMatrix;
        list.SetEffect(Look == ButtonLook.Off && twin.Sprite == null
            ? new DrawEffect(EffectKind.Grey, default) : Effect?.On(this) ?? DrawEffect.None);
        if (sprite == null) list.Quad(toWorld, rect.Share(fill, FillDirection), null, default, Color);
        else if (sprite.Slice.None)
            SpriteQuads.Whole(list, toWorld, KeepShape ? Fit(rect) : rect, sprite, Color, default, fill, FillDirection);
        else SpriteQuads.Sliced(list, toWorld, rect.Share(Math.Max(fill, Dot(rect)), FillDirection), sprite, Color);
        list.SetEffect(DrawEffect.None);
    }

    /// <summary>The share of a bar that is as long as it is thick.</summary>
    float Dot(RectF rect) =>
        Math.Min(1, FillDirection is FillDirection.Right or FillDirection.Left ? rect.Height / rect.Width : rect.Width / rect.Height);

    RectF Fit(RectF rect)
    {
        var native = NativeSize;
        var size = native * Math.Min(rect.Width / native.X, rect.Height / native.Y);
        return new RectF(rect.Center.X - size.X / 2, rect.Center.Y - size.Y / 2, size.X, size.Y);
    }
}
