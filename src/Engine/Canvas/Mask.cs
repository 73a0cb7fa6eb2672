namespace Starstack.Engine;

/// <summary>Shows what is below only within its rectangle, and lets only that be hit.</summary>
public sealed class Mask : Component
{
    /// <summary>Only within the circle in its square: faces in their rings.</summary>
    [Field] public bool Round { get; set; }
}
