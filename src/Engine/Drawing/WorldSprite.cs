using System.Numerics;

namespace Starstack.Engine;

/// <summary>A picture in the world, 100 of its pixels to a unit. Without a sprite it shows nothing.</summary>
public sealed class WorldSprite : WorldVisual
{
    [Field] public Sprite? Sprite { get; set; }

    /// <summary>The drawn width in units, before the object's scale; the picture's own unless set. Bars change it.</summary>
    [Field] public float? Width { get; set; }

    /// <summary>The drawn height, in the same way.</summary>
    [Field] public float? Height { get; set; }

    /// <summary>The point of the picture that lies on the object, 0 to 1 from its lower left corner.</summary>
    [Field] public Vector2 Origin { get; set; } = new(0.5f);

    /// <summary>The rectangle that the picture covers, in the object's own space.</summary>
    public RectF Rect
    {
        get
        {
            var own = (Sprite?.NativeSize() ?? default) / Camera.PixelsPerUnit;
            var size = new Vector2(Width ?? own.X, Height ?? own.Y);
            return RectF.Between(-Origin * size, (Vector2.One - Origin) * size);
        }
    }

    public override void Draw(DrawList list)
    {
        var rect = Rect;
        // A bar whose width was worked out as 0 / 0 is NaN wide, and shows nothing.
        if (Sprite == null || !(rect.Width > 0 && rect.Height > 0)) return;
        var cover = FillColor.Fade(FillStrength);
        if (Sprite.Slice.None) SpriteQuads.Whole(list, Object.ToWorldMatrix, rect, Sprite, Color, cover);
        else SpriteQuads.Sliced(list, Object.ToWorldMatrix, rect, Sprite, Color, cover, 1 / Camera.PixelsPerUnit);
    }
}
