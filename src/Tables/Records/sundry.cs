namespace Starstack.Tables;

/// <summary>Single numbers of the rules, by topic. Each reader knows which of the three columns its row uses.</summary>
public sealed class sundry : Table<sundry>
{
    public int[] parameter = [];
    public string parameter_2 = "";
    public int[][] parameter_3 = [];
}
