namespace Starstack.Game;

/// <summary>Shows one unit's attacks and lands its blows. Not yet.</summary>
public sealed class GameFightEffect(Entity owner)
{
    public Entity ownerEntity => owner;

    /// <summary>Ends what it shows, at once or when it has had time to fade.</summary>
    public void OnClearAll(bool isClear) { }
}
