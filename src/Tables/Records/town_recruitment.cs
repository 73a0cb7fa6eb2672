namespace Starstack.Tables;

/// <summary>Workers: what the first, the second and so on costs.</summary>
public sealed class town_recruitment : Table<town_recruitment>
{
    [Price, Needed] public int[][] consume = [];
}
