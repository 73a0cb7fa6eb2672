namespace Starstack.Tables;

/// <summary>What keeps a player from doing something: goods that run short, or else what a text says.</summary>
/// <param name="Text">The text that tells the player.</param>
/// <param name="Number">Filled into the text, if that has a place for it.</param>
/// <param name="Missing">The goods that run short; 0 when it is something else. Their name is filled into the text.</param>
public sealed record Obstacle(int Text, int Number = 0, int Missing = 0)
{
    const int NotEnough = 1011;

    public static Obstacle Lack(int goods) => new(NotEnough, Missing: goods);

    /// <summary>The first of the goods that the player has too few of; null when the whole price can be paid.</summary>
    public static Obstacle? In(IEnumerable<itemInfo> price, Func<int, int> owned) =>
        price.FirstOrDefault(entry => owned(entry.id) < entry.num) is { } missing ? Lack(missing.id) : null;
}
