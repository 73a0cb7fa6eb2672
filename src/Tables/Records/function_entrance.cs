namespace Starstack.Tables;

/// <summary>Entrances.</summary>
public sealed class function_entrance : Table<function_entrance>
{
    public int function_id; // for the home-screen columns: the function id whose button is placed
    public int area; // 1 = bottom tab bar (one row for each tab of the bar, its id being the tab's entrance id 101 to 105)
    public int position; // order inside the area, ascending; equal positions keep file order
    public string icon = ""; // unused
    public int jump_id; // unused
}
