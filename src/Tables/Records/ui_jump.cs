namespace Starstack.Tables;

/// <summary>Go-to targets.</summary>
public sealed class ui_jump : Table<ui_jump>
{
    public int functionId; // function id that must be open for the jump
    [Text] public int name_langId; // jump button
    public string function_icon = ""; // unused
    public int type; // unused
    public string name = ""; // key into the panel registry ConstConfig.PanelJumpConfig
    public int ui_type; // the kind of target, a PanelType value (table under Algorithms)
    public string default_page = ""; // a page number as text, parsed as an int for ui_type 4, 5, 9 and 28 (empty = 0)
    public string default_choice = ""; // unused
    public int selectPos; // index (from 0) of the bottom tab to switch to before the target opens
    public int interface_close; // 0 = close nothing; 1 = also close the temple main panel and the temple task panels
}
