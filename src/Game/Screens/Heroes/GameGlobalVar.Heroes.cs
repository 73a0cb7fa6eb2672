using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Places of the roster that lessons point at.</summary>
public sealed partial class GameGlobalVar
{
    /// <summary>The first card of the list, in the world.</summary>
    public Vector3 heroListCardPos;

    /// <summary>The places of the line-up.</summary>
    public IReadOnlyList<SceneObject> heroListAllHeroCards = [];
}
