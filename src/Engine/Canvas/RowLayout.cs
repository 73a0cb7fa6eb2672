using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children side by side.</summary>
public sealed class RowLayout : Layout
{
    [Field] public float Spacing { get; set; }

    public override Vector2 ContentSize => default;
}
