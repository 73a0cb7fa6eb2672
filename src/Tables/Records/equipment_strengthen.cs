namespace Starstack.Tables;

/// <summary>One row per group and level; the row for raising a piece from strengthening level L is the one with id group × 1000 + L, and the rows of a group.</summary>
public sealed class equipment_strengthen : Table<equipment_strengthen>
{
    public int group; // the equipment.group that the row serves (decomposition finds a group's first row by it)
    public int level; // the strengthening level; not read (the id carries it)
    [Items] public int[][] paper_consume = []; // , ...]: the scrolls spent on this level
    [Items] public int[][] item_consume = []; // , ...]: the other costs of this level
}
