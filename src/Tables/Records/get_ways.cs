namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class get_ways : Table<get_ways>
{
    public int name_id;
    public int function;
    public string icon = "";
    public int jump_ui;
    public int[] ui_parameter = [];
}
