namespace Starstack.Engine;

public enum FillDirection { Right, Left, Up, Down, Clockwise }

/// <summary>
/// A picture that fills its rectangle, cut into nine where its sprite says so; without a sprite a plain rectangle in its
/// colour.
/// </summary>
public class Image : ScreenVisual
{
    [Field] public Sprite? Sprite { get; set; }

    /// <summary>Shows only this share of the picture, 0 to 1.</summary>
    [Field] public float FillAmount { get; set; } = 1;

    [Field] public FillDirection FillDirection { get; set; }

    /// <summary>Keeps the picture's proportions within the rectangle.</summary>
    [Field] public bool KeepShape { get; set; }

    [Field] public DrawEffect Effect { get; set; }

    /// <summary>Makes the rectangle as large as the sprite.</summary>
    public void TakeNativeSize()
    {
        if (Sprite != null) Box.Size = new(Sprite.Width, Sprite.Height);
    }

    internal override void Draw(DrawList list) { }
}
