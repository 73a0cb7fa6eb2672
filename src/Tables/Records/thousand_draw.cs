namespace Starstack.Tables;

/// <summary>A reward ladder unlocked by main-stage progress, rows in ascending id order.</summary>
public sealed class thousand_draw : Table<thousand_draw>
{
    // a level id: the step can be collected once the player's highest finished level id is at least this value
    [Refers(typeof(level))] public int level;
    [Items] public int[][] reward = []; // first pair [item id, count]: the step's reward
    public int show_mode; // how the step labels its required level: 2 = language 6304 formatted with the level's chapter number
}
