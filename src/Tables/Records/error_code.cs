namespace Starstack.Tables;

/// <summary>What the player reads when the server refuses.</summary>
public sealed class error_code : Table<error_code>
{
    public string desc = ""; // unused: lang_id has it in all languages
    [Text, Needed] public int lang_id;
}
