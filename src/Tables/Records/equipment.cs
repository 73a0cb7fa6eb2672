namespace Starstack.Tables;

/// <summary>Gear of heroes. The id is also that of its item, whose subclass is the slot.</summary>
public sealed class equipment : Table<equipment>
{
    [Between(1, 4)] public int group; // the same as the slot
    [Refers(typeof(attribute_type), At = 0), Needed, Entries(2)] public int[][] attribute_foun = []; // [attribute, value]
    [Needed] public int[] strengthen_add = []; // what each level adds to them
    [Between(1, 2)] public int format; // 1 plain numbers, 2 ten-thousandths
    [Needed] public int level; // stars on its cell
    [Needed] public int strengthen_level_high;
    public int level_need_exp; // to become the next better piece
    public int self_exp; // what it gives when it is used up for another
}
