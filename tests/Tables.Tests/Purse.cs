namespace Starstack.Tables.Tests;

/// <summary>A few rows, and a player with a few goods.</summary>
public abstract class Purse
{
    protected const int Diamonds = 21001, Gold = 21002, Experience = 22001, Stone = 22002, Soul = 31, CampSoul = 41,
        Scroll = 51, Crystal = 52;

    protected readonly TableSet tables = new(_ => null);
    readonly Dictionary<int, int> bag = [];

    protected int Owned(int id) => bag.GetValueOrDefault(id);

    protected void Put<T>(params T[] rows) where T : Table<T>, new() => tables.Put(new T { datas = [.. rows] });

    /// <summary>Sets how much the player has of some goods, as "item count item count".</summary>
    protected void Fill(string goods)
    {
        foreach (var pair in goods.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse).Chunk(2)) bag[pair[0]] = pair[1];
    }

    /// <summary>The text that the player reads, and what it is about.</summary>
    protected static (int Text, int About) Told(Obstacle? obstacle) =>
        obstacle == null ? default : (obstacle.Text, obstacle.Missing + obstacle.Number);
}
