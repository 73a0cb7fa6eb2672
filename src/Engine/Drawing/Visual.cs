namespace Starstack.Engine;

/// <summary>Something to see: on a screen (<see cref="ScreenVisual"/>) or in the world (<see cref="WorldVisual"/>).</summary>
public abstract class Visual : Component
{
    [Field] public virtual Color Color { get; set; } = Color.White;

    /// <summary>Adds the picture of this moment to a draw list. Must not change anything.</summary>
    public abstract void Draw(DrawList list);
}

/// <summary>A visual on a canvas: it fills its object's rectangle and can catch the pointer.</summary>
public abstract class ScreenVisual : Visual
{
    [Field] public bool CatchesHits { get; set; } = true;
}

/// <summary>A visual in the world, 100 pixels a unit.</summary>
public abstract class WorldVisual : Visual
{
    /// <summary>Visuals with this order or a higher one lie above all screens, such as a cat that a finger carries.</summary>
    public const int AboveScreens = 10_000;

    /// <summary>Higher ones are drawn later; equal ones in the order of the tree.</summary>
    [Field] public int Order { get; set; }

    /// <summary>Covers the picture's shape with a colour: 0 not at all, 1 fully. A hit flashes white with it.</summary>
    [Field] public float FillStrength { get; set; }

    [Field] public Color FillColor { get; set; } = Color.White;
}
