namespace Starstack.Game;

/// <summary>
/// Something that happens in the game, under its name on the bus. <see cref="EventName"/> lists them all. Listeners are called at
/// once, in the order in which they were added.
/// </summary>
public abstract class GameEvent(string name)
{
    public string Name => name;

    /// <summary>
    /// Listens for good, but only once per method. Screens and their parts call <c>Hear(EventName.X, ...)</c> instead, and listen
    /// while they show.
    /// </summary>
    public void Hear(Action act) => EventManager.Hear(name, act, _ => act());

    public override string ToString() => name;

    public static implicit operator string(GameEvent what) => what.Name;
}
