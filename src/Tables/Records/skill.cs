namespace Starstack.Tables;

/// <summary>Skills.</summary>
public sealed class skill : Table<skill>
{
    public string skill_name = ""; // plain (not localised) name shown in the battle unit info panel
    [Text] public int name_id; // skill name (hero screens, tips, skill float text)
    [SpriteName] public string skill_icon = ""; // skill icon
    // text id of the description
    [Text] public int des_lang_id;
    public float[][] des_variable = []; // values for the placeholders "[21]" (first list) and "[22]"
    public int skill_type; // 1 normal attack, 2 big skill; also chooses which wait time wait_time sets and the sound names of
    public int level; // unused
    public int action_condition; // unused
    public int[] atk_range = []; // per star step: the attack-style id of the area in which the skill finds its trigger targets
    public int target_type; // skillTargetType: 1 Enemy: units chosen in the area by target_condition
    public int target_condition; // SkillTargetCondition, how targets are picked from the area: 0 None
    public int[] target_numbers = []; // per star step: how many trigger targets are picked (0 all)
    public int target_change; // above 0: damage is dealt in a second area
    // per star step: attack-style id of the damage area (also the area of area healing and mana skills)
    public int[] damage_range = [];
    public int damage_range_flip; // 1: the caster may face both ways, and the skill's areas are taken for both facings at once
    public int damage_target_type; // unused
    public int damage_condition; // unused
    public int[] damage_numbers = []; // per star step: how many targets the damage area hits (0 all)
    public int[] penetrate_numbers = []; // per star step: how many targets a projectile passes through
    public int[][] target_skip = []; // per star step: a jump attack
    public int target_position; // AttackDir side of the target on which a jumping or moving caster lands
    // dodge attacks: the second element is the column distance within which a target makes the caster jump away
    public int[] move_condition = [];
    public int move_time; // unused
    public int[] move_supplement = []; // more than one element makes the skill a dodge attack
    public int throwOut; // unused
    public int[] eat_condition = []; // swallow attacks of kind 2
    public int eat_type; // 0 no swallowing; above 0 a swallow attack
    public int explosion; // above 0: the caster destroys itself when it casts
    public int function_type; // SkillFunctionType: 1 Damage, 2 Healing (health), 3 MP (mana), 4 Shield
    public int damage_type; // unused
    public int wait_time; // wait in milliseconds after the skill, kept per unit as its normal-attack wait
    public int damage_time_type; // unused
    // first element: physical coefficient at star step 1, in ten-thousandths of the caster's physical attack
    public int[] atk_value = [];
    // first element: magic coefficient at star step 1, in ten-thousandths of the caster's magic attack
    public int[] ap_value = [];
    public int[] base_value = []; // first element: flat amount at star step 1
    // growth per star step above 1, in three [kind, growth] pairs of which only the second element is read
    public int[][] damage_value = [];
    public int crit_rate; // the skill's own critical chance in ten-thousandths
    public int[] skill_consume = []; // [kind, amount]: kind 1 mana, kind 3 rage
    public int before_duration; // unused
    public int[] skill_duration = []; // per star step: how long, in milliseconds, a lasting skill animation runs
    public int[] skill_times = []; // per star step: how many times a repeating attack strikes
    [Refers(typeof(buff))] public int[] skill_period_buff = []; // put on the caster while the skill is being cast
    // seconds that must have passed since a unit last took damage before the skill's area counts it again
    public int interval_of_injury;
    public int[] segmented_damage = []; // unused
    // buff ids the skill applies, grouped by their trigger (buff_condition) in the battle cache
    [Refers(typeof(buff))] public int[] buff = [];
    [Refers(typeof(buff))] public int[] halo_buff = []; // skill's aura; grouped together with buff
    // buff ids of the lasting attribute bonuses of a talent or awakening skill
    [Refers(typeof(buff))] public int[] attribute_buff = [];
}
