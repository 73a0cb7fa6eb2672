namespace Starstack.Tables;

/// <summary>Parts of the game that open as the player progresses.</summary>
public sealed class function_open : Table<function_open>
{
    [Text, Needed] public int name_langId;
    public int pre_function_id; // unused
    public int time_type; // unused
    public int time_type_parameter; // unused
    [Between(0, 1)] public int play_video; // 1: it is announced
    public int video_sequence; // the order of announcements
    public string tag_name = ""; // of the button that its picture flies to
    [Sprite] public string icon_resources = "";
    [Between(0, 1)] public int icon_is_new; // 1: shown at full size
    [Needed, Entries(2)] public int[] open_condition = []; // [1, team level], [2, level passed], or [0, 0] for never
    [Needed, Entries(2)] public int[] show_condition = []; // the same for showing its button
    [Text] public int prompt_langId; // says why it is closed
    public int[] des_variable = []; // for {0} and {1} of prompt_langId
    [Text] public string function_des = ""; // what it is good for, said when it is announced

    /// <summary>Whether it is open without any condition, and isn't announced.</summary>
    public bool IsOpenFromTheStart => open_condition is [1, 1] && play_video != 1;
}
