namespace Starstack.Tables;

/// <summary>Tickets for progress in the campaign. All rows give the same thing.</summary>
public sealed class thousand_draw : Table<thousand_draw>
{
    [Refers(typeof(level)), Needed] public int level; // opens it
    [Items, Needed] public int[][] reward = [];
    [Between(0, 2)] public int show_mode; // its card names the level (1) or the chapter (2)
}
