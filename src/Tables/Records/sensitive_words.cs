namespace Starstack.Tables;

/// <summary>Words that names must not contain.</summary>
public sealed class sensitive_words : Table<sensitive_words>
{
    [Needed] public string word = "";
}
