namespace Starstack.Tables;

/// <summary>The starter pack, day by day.</summary>
public sealed class new_gift : Table<new_gift>
{
    [Items, Needed] public int[][] reward = [];
}
