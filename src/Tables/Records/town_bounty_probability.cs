namespace Starstack.Tables;

public sealed class town_bounty_probability : Table<town_bounty_probability>
{
    public int[][] weight = [];
    public int castle_level;
}
