namespace Starstack.Tables;

/// <summary>Languages that players can choose, in the order of their buttons: 1 simplified, 2 traditional Chinese, 3 English.</summary>
public sealed class SwichLanguangExel : Table<SwichLanguangExel>
{
    [Needed] public string langName = "";
}
