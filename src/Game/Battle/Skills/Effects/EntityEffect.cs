using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Lights up a unit's figure in a colour.</summary>
public static class EntityEffect
{
    /// <param name="light">Its colour, strength and times; without one it is white.</param>
    public static void PlayEffect(SceneObject model, HitInfo? light = null) => (model.Get<FlashWhiteEffect>() ?? model.Add<FlashWhiteEffect>()).OnRun(light);
}
