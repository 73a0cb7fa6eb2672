using Starstack.Engine;

namespace Starstack.Game;

/// <summary>One tile of a board, with what can light up on it.</summary>
public sealed class AreaInfo(SceneObject tile, CombineAreaType area)
{
    /// <summary>The tile's id, which is that of its scene object.</summary>
    public int landId => tile.Id;
    public SceneObject landGo => tile;
    public CombineAreaType areaType => area;

    /// <summary>Shows that the cat on this tile could merge.</summary>
    public BreathingEffect? breakingEffect { get; } = tile.Find("combineEffect")?.Get<BreathingEffect>();

    /// <summary>Shows what an attack reaches, or a ripple.</summary>
    public LandEffect landEffect { get; } = new(tile.Find("landEffect")?.Get<WorldSprite>());

    /// <summary>A marker for extensions; the game itself doesn't use it.</summary>
    public SceneObject? landTips { get; } = tile.Find("landTips");

    /// <summary>The marker below a cat or piece of gear that the player carries.</summary>
    public SceneObject? landSelectTips { get; } = tile.Find("landSelectTips");
}
