using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

public static class Physic
{
    /// <summary>The first object in the world that a line meets; nothing when it meets none.</summary>
    /// <param name="layers">A bit for each layer to look at (<see cref="ObjectLayers"/>).</param>
    public static SceneObject? RayCast(Vector3 from, int layers, Vector2 direction, float distance) =>
        Stage.Current.Rays.Cast(new Vector2(from.X, from.Y), direction, distance, layers);
}
