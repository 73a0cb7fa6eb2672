using System.Numerics;

namespace Starstack.Engine;

/// <summary>A joint and what hangs on it. Parents come before their children.</summary>
/// <param name="Parent">Its index, -1 for none.</param>
/// <param name="At">The joint's place in the resting figure, seen from the parent's joint.</param>
/// <param name="Bend">How the parts on it curl when they are bent; none for stiff ones.</param>
sealed record Bone(string Name, int Parent, Vector2 At, Bend? Bend = null)
{
    /// <summary>The numbers that a pose has for each bone.</summary>
    public const int MoveX = 0, MoveY = 1, Turn = 2, ScaleX = 3, ScaleY = 4, Curl = 5, Channels = 6;
}
