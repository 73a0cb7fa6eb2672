namespace Starstack.Tables;

/// <summary>Chapter chests.</summary>
public sealed class level_chapter_box : Table<level_chapter_box>
{
    [Items] public int[][] reward = []; // chest's contents, one item cell each in the chest panel
    [Items] public int[][] reward_show = []; // shown in the chest's tip before it is received
    public int level_id; // the level whose completion opens the chest
    public int difficulty_level; // the difficulty the chest belongs to
}
