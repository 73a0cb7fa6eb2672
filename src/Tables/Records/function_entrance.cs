namespace Starstack.Tables;

/// <summary>Buttons of the home screen: tabs 101 to 105 below, the others left and right.</summary>
public sealed class function_entrance : Table<function_entrance>
{
    [Refers(typeof(function_open))] public int function_id;
    [Between(0, 3)] public int area; // 1 below, 2 left, 3 right
    public int position;
    public string icon = ""; // unused
    public int jump_id; // unused
}
