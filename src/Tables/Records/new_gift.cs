namespace Starstack.Tables;

/// <summary>The starter pack, day by day. Its hero is on the cover.</summary>
public sealed class new_gift : Table<new_gift>
{
    [Items, Needed] public int[][] reward = [];
}
