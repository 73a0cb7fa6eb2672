using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What one asks of an object in the world without knowing its components.</summary>
public static class RuntimeUtil
{
    /// <summary>Has the object's figure play a movement at once.</summary>
    public static void PlaySplineAni(SceneObject figure, string animation, bool loop) => figure.Get<WorldSkeleton>()!.Skeleton.Play(animation, loop);
}
