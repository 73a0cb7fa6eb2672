using System.Numerics;

namespace Starstack.Game;

/// <summary>Straight ways over the board, which nobody has to look for.</summary>
public static class DefinedPaths
{
    /// <summary>The way from one place to another, of length 1; none when they are the same.</summary>
    public static Vector3 GetPathTargetNodeDir(Vector3 from, Vector3 to) => LogicMaths.GetDirection(from, to);
}
