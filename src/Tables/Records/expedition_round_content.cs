namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class expedition_round_content : Table<expedition_round_content>
{
    public int[][] round_event = [];
}
