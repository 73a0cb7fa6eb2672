namespace Starstack.Tables;

/// <summary>Ways to buy stamina: 1 for an advert, 2 for diamonds.</summary>
public sealed class stamina : Table<stamina>
{
    [Items, Needed] public int[][] goods = [];
    public int buy_type; // unused
    [Price] public int[][] cost = [];
    [Needed] public int daily_times;
}
