namespace Starstack.Tables;

/// <summary>Opponents without a player.</summary>
public sealed class arena_robot : Table<arena_robot>
{
    public int number; // unused: each row is one opponent
    public int initial_points;
    [Refers(typeof(cat)), Needed] public int[][] cat = []; // [[its line-up]]
    public int cat_level; // the highest that its heroes reach
    public int atk; // unused
}
