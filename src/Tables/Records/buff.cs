namespace Starstack.Tables;

/// <summary>Buffs.</summary>
public sealed class buff : Table<buff>
{
    public int lang_id; // unused
    public string buff_name = ""; // plain name shown for equipment skills
    public string[] buff_des_parameter = []; // unused
    [SpriteName] public string buff_icon = ""; // buff icon
    public int buff_res; // unused
    public string test_show = ""; // unused
    // BuffCondition, the moment the buff is applied: 0 None, 1 UseSkill (on using the skill), 2 ToDamage
    public int buff_condition;
    public int[] condtion_parameter = []; // unused
    public int buff_condition_supplement; // a second BuffCondition for a damage-dealing buff
    // parameters of the trigger test: its presence enables the damage test above
    public int[] condition_supplement_parameter = [];
    public int condition_rate; // unused
    // BuffTargetType (0 none, 1 enemy, 2 teammate, 3 widthinTeam, 4 self); 0 takes the skill's target_type
    public int target_type;
    public int target_condition; // BuffTargetCondition
    // per star step: how many units receive the buff (for hit buffs the first element caps the targets)
    public int[] target_numbers = [];
    public int[] damage_range = []; // per star step of the target: attack-style id of the buff's area (0 when empty)
    // the buff's class for immune states: a unit whose list of immune states holds this value refuses the buff
    public int plus_minus;
    public int buff_type; // BuffType, which buff class runs it (table under Algorithms)
    public int[][] buff_value = []; // the buff's amount: either [[attribute number, value]]
    public int buff_value_2; // flat amount added to the computed value
    public int buff_value_supplement; // unused
    public int damage_type; // DamageType of the buff's damage or healing: 1 physical, 2 magic
    public int[] duration = []; // per star step of the unit: duration in milliseconds
    public int buff_cd; // unused
    public int[] carry_buff = []; // unused
    public int[] number_of_times = []; // per star step: how many attacks an extra-damage buff (BuffType 56 and 58) lasts for
    // a buff that acts several times: [count, interval in milliseconds, first wait in milliseconds]
    public int[] segmented_damage = [];
    public int is_nodisperse; // unused
    public int number_of_layers; // unused
}
