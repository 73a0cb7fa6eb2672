namespace Starstack.Tables;

/// <summary>Target rewards of a board.</summary>
public sealed class rank_object : Table<rank_object>
{
    public int rank_id; // the rank_total board
    public int condition; // unused
    [Text] public int des_id; // target's description
    // arguments of the description: with one or two values each is formatted by the item-count rule of
    public int[] des_variable = [];
    public int[][] reward = []; // the target's reward; the row shows the first pair
}
