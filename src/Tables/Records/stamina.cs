namespace Starstack.Tables;

/// <summary>Row 1 is the purchase paid by watching an advert, row 2 the purchase paid with diamonds.</summary>
public sealed class stamina : Table<stamina>
{
    [Items] public int[][] goods = []; // what one purchase gives; the count is shown as the stamina amount
    public int buy_type; // unused
    [Items] public int[][] cost = []; // price of one purchase (row 2: diamonds)
    // purchases per day; the role's stamina_buy_times_map entry with key 1 or 2 is added to the row of the
    public int daily_times;
}
