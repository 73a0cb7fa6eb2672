using System.Numerics;

namespace Starstack.Game;

/// <summary>Straight ways over the board, which need no search.</summary>
public static class DefinedPaths
{
    /// <summary>The direction from one place to another, of length 1; zero when they are the same.</summary>
    public static Vector3 GetPathTargetNodeDir(Vector3 from, Vector3 to) => LogicMaths.GetDirection(from, to);
}
