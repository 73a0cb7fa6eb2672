namespace Starstack.Tables;

/// <summary>Chapters of the campaign.</summary>
public sealed class level_chapter : Table<level_chapter>
{
    [Text, Needed] public int name_langId;
    [Refers(typeof(level_chapter_box)), Needed] public int[][] reward = []; // [[chest at difficulty 1, at 2, at 3]]
    public int[] level_list = []; // unused
    [Refers(typeof(map)), Needed] public int map; // at home
    [Sprite] public string level_interface = "";
}
