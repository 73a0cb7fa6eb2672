namespace Starstack.Tables;

/// <summary>Gifts of the first seven days of play.</summary>
public sealed class seven_login : Table<seven_login>
{
    [Items, Needed] public int[][] reward = [];
}
