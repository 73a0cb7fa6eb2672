namespace Starstack.Tables;

/// <summary>Levels of each cat god, from 0.</summary>
public sealed class temple_catgod_lvup : Table<temple_catgod_lvup>
{
    public string keys = ""; // unused
    [Refers(typeof(temple_catgod)), Needed] public int catGod_id;
    public int level;
    [Refers(typeof(temple_blessing_type), At = 0)] public int[][] blessing = []; // [kind, a value for each attribute of the kind]
    // in the row of level 0: the three blessings that the god can give
    [Refers(typeof(temple_blessing_type), At = 0)] public int[][] preview = [];
}
