namespace Starstack.Tables;

/// <summary>
/// The player's settings that the server keeps, by id: 101 a message when stamina is full, 201 and 202 volumes of music and
/// sounds, 301 cats join fights by themselves, 302 fewer effects, 303 damage is shown.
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
