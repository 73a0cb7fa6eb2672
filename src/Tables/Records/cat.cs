namespace Starstack.Tables;

/// <summary>
/// Heroes. A hero's id is also that of its item (which has its name and icon), of its figure in
/// <see cref="character_resoure"/>, and the one the server knows it by.
/// </summary>
public sealed class cat : Table<cat>
{
    [Refers(typeof(character_resoure)), Needed] public int model;
    public string name = ""; // unused
    public string sub_name = ""; // unused
    public int no_ontology; // 1: another shape of a hero, not one to own
    [Between(2, 6)] public int quality; // a colour, see the table quality_res
    [Refers(typeof(cat_qualup)), Needed] public int quality_level; // the quality step to start at
    [Refers(typeof(cat_career)), Needed] public int type;
    [Refers(typeof(cat_camp)), Needed] public int camp;
    [Between(0, 1)] public int is_late; // 1: a slow starter; sundry 104 limits them in a line-up
    [Between(0, 1)] public int is_connect; // 1: stays linked to another cat, which its big skill helps; one per line-up
    [Refers(typeof(cat))] public int associated; // the other shape that it can take
    [Text] public int associated_langId;
    public string associated_text = ""; // unused: associated_langId has it in all languages
    [Refers(typeof(item))] public int exp_item; // 0 hides the level-up; levels cost item 22001, whatever this says
    [Refers(typeof(item))] public int soul_item; // its own soul, for awakenings and quality steps
    public int atk;
    public int ap; // magic attack
    [Needed] public int atk_speed; // attacks in a hundred seconds
    [Needed] public int max_hp;
    [Needed] public int speed;
    [Needed] public int max_mp;
    public int initial_mp;
    [Refers(typeof(skill)), Needed] public int normal_atk_id;
    public string normal_atk_range = ""; // as the attribute list shows it
    [Refers(typeof(skill)), Needed] public int[] skill_id = []; // the big skill, then talents in the order they unlock
    [Between(1, 4)] public int[] position_recommend = []; // rows of the ready area where it likes to stand, from the front
    public int[] Equip_location = []; // unused
    public string card_res = ""; // unused
    [Sprite] public string quality_res = ""; // a badge on its cards, besides their colour
    public string story = ""; // unused

    /// <summary>Whether players can own the hero. If not, it is only a shape that another one takes.</summary>
    public bool IsOwnable => no_ontology != 1;

    /// <summary>The hero itself: another shape of it shares its level, quality and strength.</summary>
    public int Self => IsOwnable ? id : associated;
}
