namespace Starstack.Tables;

/// <summary>Kinds of events within a level.</summary>
public sealed class fight_random_type : Table<fight_random_type>
{
    [Text] public int name_langId; // event panel's title
    [SpriteName] public string little_icon = ""; // sprite name, under the level image root
}
