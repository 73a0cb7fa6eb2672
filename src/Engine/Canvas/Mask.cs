namespace Starstack.Engine;

/// <summary>Clips everything below it to its rectangle, for drawing and hits.</summary>
public sealed class Mask : Component
{
    /// <summary>Whether to clip to a circle instead, for faces in rings.</summary>
    [Field] public bool Round { get; set; }
}
