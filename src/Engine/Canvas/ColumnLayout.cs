using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children one below the other.</summary>
public sealed class ColumnLayout : Layout
{
    [Field] public float Spacing { get; set; }

    public override Vector2 ContentSize => default;
}
