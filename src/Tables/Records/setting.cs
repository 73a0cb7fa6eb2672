namespace Starstack.Tables;

/// <summary>
/// What the server remembers of a player's settings: 101 full energy is shown, 201 and 202 volumes of music and sounds,
/// 301 cats join by themselves, 302 fewer effects, 303 damage is shown.
/// </summary>
public sealed class setting : Table<setting>
{
    public string name = ""; // unused
    public int name_langId; // unused
    public int module; // unused
    public int sort; // unused
    [Text] public int des_langId;
    public string des = ""; // unused
}
