namespace Starstack.Tables;

/// <summary>One row per level of a cat god.</summary>
public sealed class temple_catgod_lvup : Table<temple_catgod_lvup>
{
    public string keys = ""; // unused
    [Refers(typeof(temple_catgod))] public int catGod_id; // the temple_catgod id
    public int level; // the god's level, from 0 upward without gaps
    // the blessings active at this level: each inner list is [blessing kind, value, further values …]
    public int[][] blessing = [];
    public int[][] preview = []; // read on the level-0 row only: three [blessing kind, value] pairs
}
