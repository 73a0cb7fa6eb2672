namespace Starstack.Tables;

/// <summary>Things that stand in the way.</summary>
public sealed class roadblock : Table<roadblock>
{
    public string name = ""; // unused
    [Sprite, Needed] public string res = "";
}
