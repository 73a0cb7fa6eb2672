namespace Starstack.Tables;

/// <summary>Workers.</summary>
public sealed class town_recruitment : Table<town_recruitment>
{
    public int[][] consume = []; // cost of hiring that worker; the player must own the first pair
}
