namespace Starstack.Tables;

/// <summary>Goals in the rankings. Once any player has reached one, all players can take its reward.</summary>
public sealed class rank_object : Table<rank_object>
{
    [Refers(typeof(rank_total)), Needed] public int rank_id;
    public int condition;
    [Text, Needed] public int des_id;
    [Needed] public int[] des_variable = []; // for {0} and {1} of its text
    [Items, Needed] public int[][] reward = [];
}
