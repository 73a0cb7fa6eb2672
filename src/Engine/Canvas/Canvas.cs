namespace Starstack.Engine;

/// <summary>
/// Draws the screen visuals below it, in the order of the tree. At the top of the tree or with <see cref="Overlay"/> it
/// lies over the world, and a node's world position is its pixel; else it stands in the world. A canvas within another
/// one lies above its parent's plain content; its order counts among its siblings only.
/// </summary>
public sealed class Canvas : Component
{
    [Field] public int Order { get; set; }
    [Field] public bool Overlay { get; set; }
}

/// <summary>Three switches for everything below: how visible it is, whether controls act, whether it stops the pointer.</summary>
public sealed class Group : Component
{
    [Field] public float Alpha { get; set; } = 1;

    /// <summary>Off: controls below swallow taps and do nothing.</summary>
    [Field] public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer goes through to what lies behind. An invisible group still stops it while this is on.</summary>
    [Field] public bool BlocksHits { get; set; } = true;
}

/// <summary>Shows what is below only within its rectangle, and lets only that be hit.</summary>
public sealed class Mask : Component;
