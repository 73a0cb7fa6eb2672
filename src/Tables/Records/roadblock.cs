namespace Starstack.Tables;

/// <summary>Board obstacles.</summary>
public sealed class roadblock : Table<roadblock>
{
    public string name = ""; // unused
    [TemplateName] public string res = ""; // obstacle (preloaded with the level's monsters)
}
