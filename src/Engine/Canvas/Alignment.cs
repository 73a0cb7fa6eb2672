using System.Numerics;

namespace Starstack.Engine;

/// <summary>Where content is placed in a larger area.</summary>
public enum Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight }

public static class Alignments
{
    /// <summary>The alignment as a point of a rectangle, 0 to 1 on each axis.</summary>
    public static Vector2 Share(this Alignment align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
