namespace Starstack.Tables;

/// <summary>Monsters.</summary>
public sealed class monster : Table<monster>
{
    [Refers(typeof(character_resoure))] public int model; // monster's visuals
    public int name_langId; // unused
    public string name = ""; // plain (not localised) name shown in the battle unit info panel
    // quality grade: the quality_res row whose info_name_bg backs the name in that panel
    [Refers(typeof(quality_res))] public int quality;
    public int attribute_level; // unused
    public int type; // 1 normal, 2 elite, 3 boss
    public int level; // unused
    public int atk; // physical attack (flat)
    public int ap; // magic attack (flat)
    public int atk_speed; // attack speed in hundredths (× 0.01)
    public int max_hp; // maximum health (flat)
    public int hp_number; // unused
    public int speed; // move speed (flat)
    public int max_mp; // maximum mana
    public int initial_mp; // mana at the start of a fight
    public int hit_anger; // unused
    [Refers(typeof(skill))] public int normal_atk_id; // normal attack
    public string normal_atk_range = ""; // unused
    [Refers(typeof(skill))] public int[] skill_id = []; // skill ids; every entry becomes a usable skill of the monster
    public float[][] star_multiple = []; // [star level, multiplier] pairs
    // [star level, bonus] pairs: attack speed at that star level is multiplied by (1 + bonus)
    public float[][] star_speed_add = [];
    public float model_scale; // unused
}
