namespace Starstack.Tables;

/// <summary>In-level deployment steps.</summary>
public sealed class cat_tofight : Table<cat_tofight>
{
    public int tofight_num; // how many heroes may fight on the board at this step
    public int consume; // in-level coins that buy the extension from this step to the next
}
