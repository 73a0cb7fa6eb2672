namespace Starstack.Tables;

/// <summary>The languages that players can choose.</summary>
public sealed class SwichLanguangExel : Table<SwichLanguangExel>
{
    public string langName = ""; // the language's name, shown on its choice button
}
