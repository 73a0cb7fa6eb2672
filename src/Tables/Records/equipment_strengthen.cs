namespace Starstack.Tables;

/// <summary>Price of the step from each level of a slot's gear: row 2005 is slot 2 at level 5.</summary>
public sealed class equipment_strengthen : Table<equipment_strengthen>
{
    [Between(1, 4)] public int group;
    [Needed] public int level;
    [Price] public int[][] paper_consume = []; // scrolls, which are refunded when the gear is taken apart
    [Price] public int[][] item_consume = [];
}
