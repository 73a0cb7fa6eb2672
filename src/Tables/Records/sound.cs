namespace Starstack.Tables;

/// <summary>Sounds and music.</summary>
public sealed class sound : TextTable<sound>
{
    [Clip, Needed] public string name = "";
    public string dirName = ""; // its folder, if it has one of its own
    public int isBg; // 1: music
    [Between(0, 4)] public int type; // music is played by kind: 2 at home, 3 in fights, 4 with bosses
    public int loop; // unused
}
