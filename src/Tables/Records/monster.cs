namespace Starstack.Tables;

/// <summary>Monsters. Their figure's number names their icon as well: "icon_20011".</summary>
public sealed class monster : Table<monster>
{
    // Its types
    public const int Normal = 1, Elite = 2, Boss = 3;

    [Refers(typeof(character_resoure)), Needed] public int model;
    [Text, Needed] public int name_langId;
    public string name = ""; // unused: name_langId has it in all languages
    [Refers(typeof(quality_res)), Needed] public int quality;
    public int attribute_level; // unused
    [Between(Normal, Boss)] public int type;
    public int level; // unused
    public int atk;
    public int ap; // magic attack
    [Needed] public int atk_speed; // attacks in a hundred seconds
    [Needed] public int max_hp;
    public int hp_number; // layers of a boss's health bar
    [Needed] public int speed;
    [Needed] public int max_mp;
    public int initial_mp;
    public int hit_anger; // unused
    [Refers(typeof(skill)), Needed] public int normal_atk_id;
    public string normal_atk_range = ""; // unused
    [Refers(typeof(skill))] public int[] skill_id = [];
    [Entries(2)] public float[][] star_multiple = []; // [star, multiple of attack, magic and health]
    [Entries(2)] public float[][] star_speed_add = []; // [star, share of the attack speed that is added]
    public float model_scale; // unused
}
