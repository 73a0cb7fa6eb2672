namespace Starstack.Tables;

/// <summary>Events by round; not in use yet.</summary>
public sealed class expedition_round_content : Table<expedition_round_content>
{
    public int[][] round_event = [];
}
