namespace Starstack.Tables;

/// <summary>Cat gods of the temple.</summary>
public sealed class temple_catgod : Table<temple_catgod>
{
    [Text, Needed] public int catGod_langId;
    [Sprite, Needed] public string catGod_res = "";
    [Sprite, Needed] public string catGod_head_res = ""; // unused
    public string number_frame = ""; // unused
    [Sprite, Needed] public string cat_frame1 = ""; // the cards behind the god: for one, two and three blessings
    [Sprite, Needed] public string cat_frame2 = "";
    [Sprite, Needed] public string cat_frame3 = "";
    public int[] bless_type = []; // unused
    public int[] open_level = []; // unused
}
