namespace Starstack.Tables;

/// <summary>Chapters.</summary>
public sealed class level_chapter : Table<level_chapter>
{
    [Text] public int name_langId; // chapter name
    // the chapter's chest slots, in order: each inner list holds one level_chapter_box id per difficulty
    [Refers(typeof(level_chapter_box))] public int[][] reward = [];
    public int[] level_list = []; // unused
    [Refers(typeof(map))] public int map; // home screen's scene layers for this chapter
    [SpriteName] public string level_interface = ""; // chapter picture on the level entry screen
}
