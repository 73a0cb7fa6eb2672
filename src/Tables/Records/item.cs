namespace Starstack.Tables;

/// <summary>Everything that can be owned, shown or paid with.</summary>
public sealed class item : Table<item>
{
    [Text, Needed] public int name_langId;
    public string name = ""; // unused
    [Sprite, Needed] public string icon = "";
    [Sprite] public string corner_icon = ""; // "corner_icon_13" marks souls
    [Between(1, 6)] public int quality; // a colour, see quality_res
    public int level; // of gear and things of a fight, from 1; merged gear has one more
    public int mod_id; // unused
    // 1 currency, 2 thing, 3 portrait, 4 gear of heroes, 11 hero, 12 experience, 13 soul, 91 gear and 92 things of a fight:
    // ItemTypes
    [Needed] public int type;
    public int subclass; // the slot of gear (1 to 4), the kind of an artifact; 13 of type 2: material for artifacts
    [Refers(typeof(cat))] public int convert_id; // the hero that a soul belongs to
    [Refers(typeof(bag_paging))] public int bag_paging;
    [Text, Needed] public string label_langId = ""; // what kind of thing it is
    [Between(0, 1)] public int use_occasions; // 1: within a fight
    public int use_conditon; // 11: used as soon as it is received
    public int[] conditon_parameter = []; // [lowest, highest star] of a cat that effect 52 may raise
    // 3 goes to a screen, 61 [item, minutes] of idle goods; in fights 51 coins, 52 a star for a chosen cat, 53 for a random cat,
    // 54 hearts, 55 places, 56 the next cats arrive with two stars
    public int use_effect;
    [Refers(typeof(ui_jump), At = 0, When = nameof(use_effect), Is = 3)]
    public int[][] effect_parameter = []; // [[amount]]; with it the bag offers "use"
    [Between(0, 1)] public int batch_use; // 1: several at once
    public int decomposition_condition; // unused
    public int decomposition_type; // above 0 it can be taken apart; a hero with 1 presents itself if the starter pack brings it
    [Items] public int[][] decomposition_obtain = [];
    public int synthetize_type; // above 0 it is a piece of something
    public int synthetize_num; // pieces for one
    [Items] public int[][] synthetize_get = []; // what they make
    [Text] public int des_langId;
    public int max_stack; // in one cell of the bag
    [Refers(typeof(ui_jump))] public int[] get_ways = []; // where it is found
}
