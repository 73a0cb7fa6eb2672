using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows a blow on a unit's figure: squashes it and lights it up.</summary>
public static class EntityEffect
{
    /// <param name="light">The colour, strength and times of the light; without one it is white.</param>
    public static void PlayEffect(SceneObject model, HitInfo? light = null) =>
        (model.Get<FlashWhiteEffect>() ?? model.Add<FlashWhiteEffect>()).OnRun(light);
}
