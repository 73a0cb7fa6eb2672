namespace Starstack.Tables;

/// <summary>Daily rewards; not in use yet.</summary>
public sealed class daily : Table<daily>
{
    public int[][] reward = [];
}
