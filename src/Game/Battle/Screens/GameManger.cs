using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The place in the world for texts above the board.</summary>
public sealed class GameManger : MonoSingleton<GameManger>
{
    public SceneObject textNode => Object;
}
