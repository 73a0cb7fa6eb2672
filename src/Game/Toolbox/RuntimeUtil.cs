using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Works with objects in the world without knowing their components.</summary>
public static class RuntimeUtil
{
    /// <summary>Has the object's figure play a movement at once.</summary>
    public static void PlaySplineAni(SceneObject figure, string animation, bool loop) =>
        figure.Get<WorldSkeleton>()!.Skeleton.Play(animation, loop);
}
