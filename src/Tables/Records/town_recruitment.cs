namespace Starstack.Tables;

/// <summary>Workers: what the first, the second and so on costs.</summary>
public sealed class town_recruitment : Table<town_recruitment>
{
    [Items, Needed] public int[][] consume = [];
}
