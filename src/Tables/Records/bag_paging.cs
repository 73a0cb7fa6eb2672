namespace Starstack.Tables;

/// <summary>The bag screen binds its four tabs to the ids 1 (items), 2 (artifacts), 4 (equipment) and 11 (fragments).</summary>
public sealed class bag_paging : Table<bag_paging>
{
    [Text] public int name_langId; // tab's title
    public int[] sort_options = []; // the sort button cycles through as many sort orders as the list has entries
    // the category filters of the decomposition mode, one toggle per entry in order: 1 consumables
    public int[] dc_type_options = [];
    public int[] dc_quality_options = []; // unused
    public int[] dc_part_options = []; // unused
    public int capacity; // the number of cells of the page; page 1's value is the bag's limit when the bag is first set up
    public int sort; // the tab's position 1 to 4, which decides which of the four separator lines between the tabs are visible
}
