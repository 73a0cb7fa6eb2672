namespace Starstack.Tables;

/// <summary>What one drop can bring.</summary>
public sealed class drop_content : Table<drop_content>
{
    public int drop_type;
    public int drop_number;
    public int drop_rate;
    public int[][] content = [];
}
