namespace Starstack.Tables;

/// <summary>Where things are found; not in use yet: <see cref="item.get_ways"/> lists rows of <see cref="ui_jump"/> instead.</summary>
public sealed class get_ways : Table<get_ways>
{
    public int name_id;
    public int function;
    public string icon = "";
    public int jump_ui;
    public int[] ui_parameter = [];
}
