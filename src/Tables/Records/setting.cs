namespace Starstack.Tables;

/// <summary>Settings that the server keeps per player as (key, value) pairs.</summary>
public sealed class setting : Table<setting>
{
    public string name = ""; // unused
    public int name_langId; // unused
    public int module; // unused
    public int sort; // unused
    [Text] public int des_langId; // explanation tip of the setting
    public string des = ""; // unused
}
