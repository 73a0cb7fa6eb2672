namespace Starstack.Tables;

/// <summary>Words that names must not hold.</summary>
public sealed class sensitive_words : Table<sensitive_words>
{
    public string word = ""; // a forbidden part of a player name
}
