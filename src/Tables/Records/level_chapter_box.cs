namespace Starstack.Tables;

/// <summary>Chests along a chapter's way.</summary>
public sealed class level_chapter_box : Table<level_chapter_box>
{
    [Items, Needed] public int[][] reward = [];
    [Items, Needed] public int[][] reward_show = []; // what its preview on the home screen shows
    [Refers(typeof(level)), Needed] public int level_id; // opens it
    [Between(1, 3)] public int difficulty_level;
}
