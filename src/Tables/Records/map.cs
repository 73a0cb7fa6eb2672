namespace Starstack.Tables;

/// <summary>Backgrounds of the home screen and of fights. Each is one picture.</summary>
public sealed class map : Table<map>
{
    public int type; // unused
    [Sprite, Needed] public string res = "";
    public string middle = ""; // unused, like the next two: nothing behind the picture could be seen
    public string far = ""; // unused
    public string farthest = ""; // unused
}
