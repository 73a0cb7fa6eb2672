namespace Starstack.Tables;

/// <summary>Chances of missions by castle level.</summary>
public sealed class town_bounty_probability : Table<town_bounty_probability>
{
    [Entries(2)] public int[][] weight = []; // [quality, weight]
    public int castle_level;
}
