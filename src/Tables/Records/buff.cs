namespace Starstack.Tables;

/// <summary>What skills, gear and artifacts put on units. Lists "by step" as in <see cref="skill"/>; rates are ten-thousandths.</summary>
public sealed class buff : Table<buff>
{
    [Text] public int lang_id;
    public string buff_name = ""; // left empty: lang_id has the name in all languages
    public string[] buff_des_parameter = []; // unused
    [Sprite] public string buff_icon = "";
    public int buff_res; // unused
    public string test_show = ""; // unused
    // when: 0 a big skill begins, or always (talents, and buffs without end), 1 skill used, 2 damage dealt (so are 4 to 6, and 21,
    // which acts twice), 3 damage taken (for skills and gear, only from a unit of the same kind), 7 a blow that can be critical,
    // 9 and 10 its own fall, 11 start of the fight, 12 after the skill, 15 attacked (only the buff that a buff of type 23 names)
    [Between(0, 21)] public int buff_condition;
    public int[] condtion_parameter = []; // unused
    // 5 raises a big skill's damage by buff_value, if buff_condition is 2 and the next column isn't empty
    public int buff_condition_supplement;
    public int[] condition_supplement_parameter = []; // [-, share of health at which a target can be finished]
    public int condition_rate; // unused
    // 1 the unit struck or helped, 2 and 3 friends in the skill's area except itself, 4 itself, 0 as the skill says
    [Between(0, 4)] public int target_type;
    // 7 the linked friend, 8 whoever is on the tiles that the skill struck, 11 the most stars; others change nothing
    [Between(0, 12)] public int target_condition;
    public int[] target_numbers = []; // by step; for the units struck, only the first entry counts
    // for kinds that look around a unit, by that unit's step; empty is the whole board
    [Refers(typeof(AttackStyle))] public int[] damage_range = [];
    public int plus_minus; // its kind, for units immune to some: 1 help, 2 harm, 3 held fast, 4 pushed
    [Needed] public int buff_type; // what it does: a BuffType
    [Refers(typeof(buff), At = 0, When = nameof(buff_type), Is = (int)BuffType.addTriggerOtherBuff)]
    [Refers(typeof(monster), At = 0, When = nameof(buff_type), Is = (int)BuffType.addSummon)]
    [Refers(typeof(monster), At = 0, When = nameof(buff_type), Is = (int)BuffType.addSplit)]
    [Refers(typeof(cat), At = 0, When = nameof(buff_type), Is = (int)BuffType.addShapeShifting)]
    public int[][] buff_value = []; // [[attribute, value]] or [[value]], or as its type needs it
    public int buff_value_2; // flat addition
    public int buff_value_supplement; // unused
    [Between(0, 2)] public int damage_type; // 1 physical, 2 magic, 0 as its attribute says
    public int[] duration = []; // milliseconds by the wearer's step; -1 without end. Only the first entry says whether it has a duration
    public int buff_cd; // unused
    public int[] carry_buff = []; // unused
    public int[] number_of_times = []; // attacks that it lasts for, by step
    // [times, milliseconds between, milliseconds before the first]; types 1 to 7 act once more, at the start
    [Entries(3)] public int[] segmented_damage = [];
    public int is_nodisperse; // unused
    public int number_of_layers; // unused
}
