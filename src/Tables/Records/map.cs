namespace Starstack.Tables;

/// <summary>Backgrounds, in layers from near to far.</summary>
public sealed class map : Table<map>
{
    public int type; // unused
    [Sprite, Needed] public string res = ""; // of fights, too
    [Sprite] public string middle = "";
    [Sprite] public string far = "";
    [Sprite] public string farthest = "";
}
