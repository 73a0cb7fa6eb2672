namespace Starstack.Tables;

/// <summary>Battle and chapter backgrounds.</summary>
public sealed class map : Table<map>
{
    public int type; // unused
    [SpriteName] public string res = ""; // battle background and of the near scene layer
    [SpriteName] public string middle = ""; // middle scene layer
    [SpriteName] public string far = ""; // far scene layer
    [SpriteName] public string farthest = ""; // sky layer
}
