namespace Starstack.Tables;

/// <summary>All texts that players read. {0} and {1} are filled in.</summary>
public sealed class language : Table<language>
{
    public string chinese = ""; // simplified
    public string T_chinese = ""; // traditional
    public string english = "";
    public string Japanese = ""; // unused
    public string Korean = ""; // unused
}
