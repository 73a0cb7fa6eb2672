using System.Numerics;

namespace Starstack.Engine;

/// <summary>Places children in lines of equal cells.</summary>
public sealed class GridLayout : Layout
{
    [Field] public Vector2 Cell { get; set; } = new(100);
    [Field] public Vector2 Spacing { get; set; }

    /// <summary>Cells in a line; as many as the width holds for 0.</summary>
    [Field] public int Columns { get; set; }

    public override Vector2 ContentSize => default;
}
