namespace Starstack.Tables;

/// <summary>Hero quality steps.</summary>
public sealed class cat_qualup : Table<cat_qualup>
{
    [Refers(typeof(quality_res))] public int quality; // quality grade of the step: a quality_res id
    public int level; // rank of the step within its grade: the number of marks the hero-star widgets show
    public int cat_level; // hero level required before the hero may leave this step (text 3045 with the level otherwise)
    public float atk; // physical-attack bonus of the step (fraction, added to the attribute multiplier in battle)
    public float ap; // magic-attack bonus (fraction)
    public float hp; // maximum-health bonus (fraction)
    public float atk_speed; // attack-speed bonus (fraction)
    public int soul_number; // the hero's own soul items (cat.soul_item) needed to leave this step
    public int awake_skill; // 1-based position in cat.skill_id of the awakening skill a hero holds from this step on; 0 none
    public int camp_stone; // camp soul stones (cat_camp.camp_soul of the hero's camp) needed to leave this step
    [Items] public int[][] item_consume = []; // ; the client reads only the first pair, a gold
    [Text] public string name_langId = ""; // written as digits: parsed as an integer and looked up
    [SpriteName] public string name_bg = ""; // name background in the hero screen
    [SpriteName] public string head_frame = ""; // head frame in the step tips
    public string level_bg = ""; // unused
    [SpriteName] public string number_res = ""; // level number plate in the hero screen
    [SpriteName] public string tag_bg = ""; // tag background in the step tips
    [SpriteName] public string block_res = ""; // one step mark (drawn level times)
    public string levelName = ""; // plain suffix appended to the step name
    [SpriteName] public string catlistQualityName = ""; // quality frame of a queue slot in the hero list
}
