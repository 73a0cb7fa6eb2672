namespace Starstack.Tables;

/// <summary>Obstacles on the board.</summary>
public sealed class roadblock : Table<roadblock>
{
    public string name = ""; // unused
    [Sprite, Needed] public string res = "";
}
