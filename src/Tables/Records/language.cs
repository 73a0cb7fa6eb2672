namespace Starstack.Tables;

/// <summary>All texts that players read, in three languages.</summary>
public sealed class language : Table<language>
{
    public string chinese = ""; // simplified Chinese text
    public string T_chinese = ""; // traditional Chinese text
    public string english = ""; // English text
    public string Japanese = ""; // unused
    public string Korean = ""; // unused
}
