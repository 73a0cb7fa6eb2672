namespace Starstack.Engine;

/// <summary>Text on a canvas.</summary>
public class Label : ScreenVisual
{
    [Field] public string Text { get; set; } = "";
    [Field] public float Size { get; set; } = 36;

    internal override void Draw(DrawList list) { }
}
