namespace Starstack.Tables;

/// <summary>What the player reads when the server refuses.</summary>
public sealed class error_code : Table<error_code>
{
    public string desc = ""; // shown where there is no lang_id
    [Text] public int lang_id;
}
