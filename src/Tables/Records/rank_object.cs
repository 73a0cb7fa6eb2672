namespace Starstack.Tables;

/// <summary>Goals that the first player to reach them opens for all.</summary>
public sealed class rank_object : Table<rank_object>
{
    [Refers(typeof(rank_total)), Needed] public int rank_id;
    public int condition;
    [Text, Needed] public int des_id;
    [Needed] public int[] des_variable = []; // for {0} and {1} of its text
    [Items, Needed] public int[][] reward = [];
}
