namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class daily : Table<daily>
{
    public int[][] reward = [];
}
