using System.Numerics;

namespace Starstack.Engine;

/// <summary>Text on a canvas.</summary>
public class Label : ScreenVisual, IContentSize
{
    string text = "";

    [Field] public string Text { get => text; set { text = value; Layouts.Touch(Object); } }
    [Field] public float Size { get; set; } = 36;

    /// <summary>Where the lines stand within the rectangle.</summary>
    [Field] public Alignment Align { get; set; } = Alignment.Center;

    /// <summary>Breaks lines that are longer than the rectangle.</summary>
    [Field] public bool Wraps { get; set; } = true;

    /// <summary>Width of the outline in pixels; 0 for none.</summary>
    [Field] public float Outline { get; set; }

    [Field] public Color OutlineColor { get; set; } = Color.Parse("#4b2e22");

    /// <summary>The size that the text takes without breaking lines by itself.</summary>
    public Vector2 ContentSize => default;

    internal override void Draw(DrawList list) { }
}
