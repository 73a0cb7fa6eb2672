namespace Starstack.Tables;

/// <summary>The tabs of the bag: 1 items, 2 treasures, 4 gear, 11 souls.</summary>
public sealed class bag_paging : Table<bag_paging>
{
    [Text, Needed] public int name_langId;
    public int[] sort_options = []; // one entry for each order that it can be sorted in
    [Between(1, 3)] public int[] dc_type_options = []; // unused
    public int[] dc_quality_options = []; // unused
    public int[] dc_part_options = []; // unused
    [Needed] public int capacity;
    [Between(1, 4)] public int sort; // the place of its tab
}
