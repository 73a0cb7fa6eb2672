namespace Starstack.Tables;

/// <summary>Every sound of the game, found by its text id.</summary>
public sealed class sound : TextTable<sound>
{
    public string name = ""; // the clip's file name without extension
    public string dirName = ""; // optional sub-folder of the clip under "sound/"; used only when it is longer than 1 character
    public int isBg; // 1 or more: music (played on the music source); below 1: an effect
    public int type; // music category, SoundType: None 0, MainMenu 2, Battle 3, BossBattle 4
    public int loop; // unused
}
