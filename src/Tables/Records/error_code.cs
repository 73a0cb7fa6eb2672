namespace Starstack.Tables;

/// <summary>The server's refusals and their texts.</summary>
public sealed class error_code : Table<error_code>
{
    public string desc = ""; // the message shown as a tip for that code (the text itself, not a language id)
    [Text] public int lang_id; // explanation on the network error screen
}
