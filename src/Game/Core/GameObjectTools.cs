using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

public static class GameObjectTools
{
    public static void Reset(SceneObject? node)
    {
        if (!node.Alive()) return;
        node.LocalPosition = Vector3.Zero;
        node.LocalEuler = Vector3.Zero;
        node.LocalScale = Vector3.One;
    }

    /// <summary>Shows or hides an object. Hiding does nothing if the object is already out of sight because its parent is hidden.</summary>
    public static void SetActive(SceneObject? node, bool active)
    {
        if (node.Alive() && node.Shown != active && node.Active != active) node.Active = active;
    }
}
