namespace Starstack.Engine;

/// <summary>Bones, parts and animations of one figure, shared by all that look like it.</summary>
public sealed class SkeletonData;

/// <summary>Moves all shown skeletons along with the game's time.</summary>
public sealed class Skeletons
{
    internal void Step(Clock clock) { }
}
