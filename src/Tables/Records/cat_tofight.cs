namespace Starstack.Tables;

/// <summary>How many cats may fight, step by step.</summary>
public sealed class cat_tofight : Table<cat_tofight>
{
    [Between(1, 28)] public int tofight_num;
    public int consume; // coins for the next step; -1 at the last one
}
