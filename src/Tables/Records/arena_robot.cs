namespace Starstack.Tables;

/// <summary>The robot opponents.</summary>
public sealed class arena_robot : Table<arena_robot>
{
    public int number; // unused
    public int initial_points; // unused
    public int[][] cat = []; // the first inner list holds hero ids (values of 0 or less are skipped)
    public int cat_level; // unused
    public int atk; // unused
}
