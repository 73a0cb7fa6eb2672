using System.Numerics;

namespace Starstack.Engine;

/// <summary>Text among the figures of the board.</summary>
public sealed class WorldLabel : WorldVisual
{
    readonly TextBlock block = new();

    [Field] public string Text { get => block.Text; set => block.Text = value ?? ""; }

    /// <summary>The font size: in pixels, as on screens, when the board isn't zoomed.</summary>
    [Field] public float Size { get; set; } = 36;

    /// <summary>Which point of the text lies on the object.</summary>
    [Field] public Alignment Align { get; set; } = Alignment.Center;

    [Field] public float Outline { get; set; } = 7;
    [Field] public Color OutlineColor { get; set; } = Color.Parse("#4b2e22");

    /// <summary>The width in world units.</summary>
    public float PreferredWidth => block.Measure(Size, float.PositiveInfinity, 0).X / Camera.PixelsPerUnit;

    public override void Draw(DrawList list)
    {
        if (block.Text.Length == 0) return;
        block.Fit(Size, default, Align, wraps: false, shrinks: false, spacing: 0);
        block.Draw(list, Object.ToWorldMatrix, Vector2.Zero, Color, Outline, OutlineColor, 1 / Camera.PixelsPerUnit);
    }
}
