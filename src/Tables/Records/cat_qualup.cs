namespace Starstack.Tables;

/// <summary>Quality steps of heroes, in order, and the price of the next.</summary>
public sealed class cat_qualup : Table<cat_qualup>
{
    [Between(2, 6)] public int quality; // the colour shown, see quality_res
    [Between(0, 5)] public int level; // marks shown within the colour
    public int cat_level; // the hero level that the next step asks for
    public float atk; // the share of the value that is added
    public float ap;
    public float hp;
    public float atk_speed;
    public int soul_number; // the hero's own souls
    public int awake_skill; // position in cat.skill_id, from 1, of the skill held from this step on
    public int camp_stone; // souls of the hero's camp
    [Price] public int[][] item_consume = []; // gold
    [Text, Needed] public string name_langId = "";
    public string name_bg = ""; // unused: name and level share number_res
    [Sprite, Needed] public string head_frame = ""; // around the hero, where the current and the next step are shown
    public string level_bg = ""; // unused
    [Sprite, Needed] public string number_res = ""; // behind name and level on the hero's own screen
    [Sprite] public string tag_bg = "";
    [Sprite, Needed] public string block_res = ""; // one mark
    public string levelName = ""; // follows the name: " +1"
    [Sprite, Needed] public string catlistQualityName = ""; // frame in the line-up above the hero list
}
