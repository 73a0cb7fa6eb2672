namespace Starstack.Tables;

/// <summary>Hero definitions.</summary>
public sealed class cat : Table<cat>
{
    [Refers(typeof(character_resoure))] public int model; // hero's visuals (board model, head icon)
    public string name = ""; // unused
    public string sub_name = ""; // unused
    public int no_ontology; // 1: the row is not a collectable hero of its own
    [Refers(typeof(quality_res))] public int quality; // quality grade: a quality_res id
    // cat_qualup id of the hero's starting quality step (used for stars and combat power of a hero not owned)
    [Refers(typeof(cat_qualup))] public int quality_level;
    // career: a cat_career id; also forms the career icon's sprite name "professionType" followed by the number
    [Refers(typeof(cat_career))] public int type;
    [Refers(typeof(cat_camp))] public int camp; // camp (faction): a cat_camp id
    // 1: a late hero: a line-up queue may hold at most as many late heroes as sundry row 104, first parameter
    public int is_late;
    public int is_connect; // 1: a link hero: its big skill plays as a link effect between units
    [Refers(typeof(cat))] public int associated; // hero's associated form, 0 for none
    public int associated_langId; // unused
    public string associated_text = ""; // plain (not localised) text shown in the hero screen for the hero
    [Refers(typeof(item))] public int exp_item; // shown as the material of ordinary (experience) level steps
    // item id of the hero's own soul item, spent on awakening level steps and quality steps
    [Refers(typeof(item))] public int soul_item;
    public int atk; // base physical attack, before level growth (flat)
    public int ap; // base magic attack, before level growth (flat)
    public int atk_speed; // base attack speed in hundredths (the attribute value is atk_speed × 0.01 × (1 + level growth))
    public int max_hp; // base maximum health, before level growth (flat)
    public int speed; // move speed (flat, no growth)
    public int max_mp; // maximum mana (flat, no growth)
    public int initial_mp; // mana at the start of a fight (flat)
    [Refers(typeof(skill))] public int normal_atk_id; // normal attack
    public string normal_atk_range = ""; // text shown as the normal attack's range in the hero's attribute details
    [Refers(typeof(skill))] public int[] skill_id = []; // first entry is the hero's big skill
    // preferred placement zones of the ready area: 1-based rows of ConstConfig.readyAreaSort
    public int[] position_recommend = [];
    public int[] Equip_location = []; // unused
    public string card_res = ""; // unused
    [SpriteName] public string quality_res = ""; // hero's quality badge
    public string story = ""; // unused
}
