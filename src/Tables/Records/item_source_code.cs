namespace Starstack.Tables;

/// <summary>Reasons why things come and go; not in use yet.</summary>
public sealed class item_source_code : Table<item_source_code>
{
    public string desc = "";
    public int lang_id;
}
