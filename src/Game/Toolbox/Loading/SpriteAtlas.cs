using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Many pictures under one key. How the art is packed is the engine's business, so each atlas knows every picture.</summary>
public sealed class SpriteAtlas(Resources resources)
{
    public Sprite? GetSprite(string name) => resources.Sprite(name);
}
