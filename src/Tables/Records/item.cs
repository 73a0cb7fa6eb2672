namespace Starstack.Tables;

/// <summary>Everything that can be owned, shown or paid with.</summary>
public sealed class item : Table<item>
{
    [Text] public int name_langId; // item's name
    public string name = ""; // unused
    [SpriteName] public string icon = ""; // icon, loaded from the icon root folder
    [SpriteName] public string corner_icon = ""; // a corner badge, or no text
    [Refers(typeof(quality_res))] public int quality; // quality grade 1 to 6: selects the quality_res row
    public int level; // the item's level; for in-battle equipment
    public int mod_id; // unused
    public int type; // the item type
    public int subclass; // the subtype within the type
    [Refers(typeof(cat))] public int convert_id; // the hero (cat id) that the item stands for on the summon screens
    [Refers(typeof(bag_paging))] public int bag_paging; // page that lists the item
    [Text] public string label_langId = ""; // item's category label in the bag
    // 1: the item is used inside a level (in-battle items); the in-level use does nothing for any other value
    public int use_occasions;
    public int use_conditon; // 11: when the item is received inside a level
    // for use effect 52: [lowest star level, highest star level] of a cat that may receive the item
    public int[] conditon_parameter = [];
    public int use_effect; // what using the item does
    // the effect's amounts; an item that has this list gets a "use" button in the bag (text 1531)
    public int[][] effect_parameter = [];
    public int batch_use; // 1: the bag's use dialog offers a count slider
    public int decomposition_condition; // unused
    public int decomposition_type; // 0: the item cannot be selected for decomposition; any other value: it can
    // [[item id, count]]: what decomposing one piece yields (only the first pair is read)
    [Items] public int[][] decomposition_obtain = [];
    // greater than 0: pieces of this item can be combined (fragments); the bag offers a combine slider
    public int synthetize_type;
    public int synthetize_num; // pieces needed for one combination
    public int[][] synthetize_get = []; // unused
    [Text] public int des_langId; // description
    public int max_stack; // pieces held in one bag cell
    public int[] get_ways = []; // unused
}
