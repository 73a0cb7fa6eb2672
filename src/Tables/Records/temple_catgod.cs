namespace Starstack.Tables;

/// <summary>One row per temple cat god.</summary>
public sealed class temple_catgod : Table<temple_catgod>
{
    [Text] public int catGod_langId; // god's name
    public string catGod_res = ""; // portrait image
    public string catGod_head_res = ""; // head image
    public string number_frame = ""; // unused
    public string cat_frame1 = ""; // frame image while one blessing line is active (under DynamicImageTemple)
    public string cat_frame2 = ""; // frame image while two blessing lines are active
    public string cat_frame3 = ""; // frame image while three blessing lines are active
    public int[] bless_type = []; // unused
    public int[] open_level = []; // unused
}
