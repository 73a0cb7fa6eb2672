using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A crowd of one figure, to see how many the machine can draw.</summary>
public sealed class SpineGPUAnimationRenderer : Component
{
    public SkeletonData? skeletonDataAsset;
    public int instanceCount = 100;

    /// <summary>How far the crowd reaches to each side, in units.</summary>
    public float spread = 10;

    /// <summary>The animation they all play; without a name, the figure's first.</summary>
    public string animationName = "";

    protected override void OnStarted()
    {
        if (Fault() is { } fault)
        {
            Object.Stage.Log.Error(fault);
            return;
        }
        if (animationName.Length == 0)
        {
            animationName = skeletonDataAsset!.Animations[0].Name;
            Object.Stage.Log.Info($"the crowd of {skeletonDataAsset.Name} plays \"{animationName}\"");
        }
        for (int i = 0; i < instanceCount; i++) Place();
    }

    string? Fault() => skeletonDataAsset switch
    {
        null => "the crowd has no figure",
        { Animations.Count: 0 } => $"the figure \"{skeletonDataAsset.Name}\" has no animations",
        _ when animationName.Length > 0 && !skeletonDataAsset.Has(animationName) =>
            $"the figure \"{skeletonDataAsset.Name}\" has no animation \"{animationName}\"",
        _ => null,
    };

    void Place()
    {
        var chance = Object.Stage.LooksRandom;
        var at = new Vector3(chance.Range(-spread, spread), chance.Range(-spread, spread), 0);
        var figure = new SceneObject("SpineInstance", Object) { LocalPosition = at }.Add<WorldSkeleton>();
        // Figures farther down are in front.
        (figure.Data, figure.Order) = (skeletonDataAsset, (int)(-at.Y * 10));
        RuntimeUtil.PlaySplineAni(figure.Object, animationName, true);
    }
}
