namespace Starstack.Tables;

/// <summary>Where "go there" leads.</summary>
public sealed class ui_jump : Table<ui_jump>
{
    [Refers(typeof(function_open))] public int functionId;
    [Text, Needed] public int name_langId;
    [Sprite, Needed] public string function_icon = "";
    public int type; // unused
    public string name = ""; // the screen, for ui_type 3, 4, 5 and 9
    [Between(0, 34)] public int ui_type;
    public string default_page = ""; // digits: a page of the screen, or a building
    public string default_choice = ""; // unused
    [Between(0, 4)] public int selectPos; // the tab at the bottom of the screen, from 0
    public int interface_close; // 0: what is open stays open
}
