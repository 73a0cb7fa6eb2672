namespace Starstack.Tables;

/// <summary>Unlockable functions.</summary>
public sealed class function_open : Table<function_open>
{
    [Text] public int name_langId; // function's name (unlock popup, tab names of the privilege panel)
    public int pre_function_id; // unused
    public int time_type; // unused
    public int time_type_parameter; // unused
    public int play_video; // 1 = the unlock is announced in the unlock popup when it happens
    public int video_sequence; // order of the announcements in one popup, ascending
    public string tag_name = ""; // the scene tag of the entrance button to which the popup's icon flies
    [SpriteName] public string icon_resources = ""; // popup icon
    public int icon_is_new; // 1 = the popup uses its large icon (native size) instead of the normal one
    public int[] open_condition = []; // [kind, value]: kind 1 (FunctionShowConditionType.TeamLevel) = team level at least value
    public int[] show_condition = []; // [kind, value], same kinds: when the entrance of the function is shown at all
    [Text] public int prompt_langId; // tip shown when a locked function is tapped; 0 = no tip
    public int[] des_variable = []; // arguments {0}, {1}, ... of the tip text, each formatted as a decimal number
    public string function_des = ""; // unused
}
