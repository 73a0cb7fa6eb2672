namespace Starstack.Game;

/// <summary>
/// Something that happens in the game, under its name on the bus. <see cref="EventName"/> lists all. Who hears it is called at
/// once, in the order in which they began to.
/// </summary>
public abstract class GameEvent(string name)
{
    public string Name => name;

    /// <summary>
    /// Hears it for good, and once, however often the same method is named. Screens and their parts say <c>Hear(EventName.X, ...)</c>,
    /// and hear while they show.
    /// </summary>
    public void Hear(Action act) => EventManager.Hear(name, act, _ => act());

    public override string ToString() => name;

    public static implicit operator string(GameEvent what) => what.Name;
}
