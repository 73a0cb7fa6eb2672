namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class item_source_code : Table<item_source_code>
{
    public string desc = "";
    public int lang_id;
}
