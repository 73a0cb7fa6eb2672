namespace Starstack.Tables;

/// <summary>
/// Normal attacks, big skills and talents. Lists "by step" have an entry for each star step of the caster, or one for all.
/// Rates are ten-thousandths.
/// </summary>
public sealed class skill : Table<skill>
{
    public string skill_name = ""; // unused: name_id has it in all languages
    [Text] public int name_id;
    [Sprite] public string skill_icon = "";
    [Text] public int des_lang_id; // may hold [1] [2] [3] [12] [21] [22], see SkillTexts
    public float[][] des_variable = []; // values for [21] and [22], one for each step
    [Between(0, 2)] public int skill_type; // 1 normal attack, 2 big skill
    public int level; // unused
    public int action_condition; // unused
    // where it looks for targets, and whom it heals, by step; 0 is the whole board
    [Refers(typeof(AttackStyle))] public int[] atk_range = [];
    [Between(0, 4)] public int target_type; // 1 enemies, 2 friends, 3 all of its side, 4 itself
    // which of them, for skills that strike: 0, 1, 8 and 9 the first to set out, 2 the nearest, 3 the farthest, 4 least health,
    // 5 least share of its health, 6 random, 10 the farthest, after a dash there, 11 foes around the most wounded friend, after a
    // leap there. Skills that help (function_type 2 to 4) reach all in their area, or with 7 the linked one
    [Between(0, 11)] public int target_condition;
    public int[] target_numbers = []; // by step; 0 is all, as for skills that help
    public int target_change; // above 0: damage_range and damage_numbers say whom it strikes
    [Refers(typeof(AttackStyle))] public int[] damage_range = []; // where it deals damage or gives mana, by step
    [Between(0, 1)] public int damage_range_flip; // 1: to both sides
    public int damage_target_type; // unused
    public int damage_condition; // unused
    public int[] damage_numbers = []; // by step; 0 is all
    public int[] penetrate_numbers = []; // how many targets a shot goes through, by step
    public int[][] target_skip = []; // [jumps from target to target] by step
    [Between(0, 4)] public int target_position; // where a jump lands: 1 behind, 2 in front, 3 left, 4 right, 0 anywhere
    public int[] move_condition = []; // [-, tiles]: an enemy nearer than that makes it leap away
    public int move_time; // unused
    public int[] move_supplement = []; // [-, tiles to leap away]
    public int throwOut; // unused
    public int[] eat_condition = []; // [-, share of health at which a target is swallowed]
    [Between(0, 2)] public int eat_type; // 1 swallows its target and spits it out, 2 keeps it, but only if eat_condition allows that
    public int explosion; // above 0 the caster dies with it
    [Between(0, 4)] public int function_type; // 1 damage, 2 health, 3 mana, 4 shield
    public int damage_type; // unused
    public int wait_time; // milliseconds from its end to the next normal attack
    public int damage_time_type; // unused
    public int[] atk_value = []; // [part of the caster's attack]; above 0 makes the damage physical
    public int[] ap_value = []; // [part of the caster's magic]
    public int[] base_value = []; // [flat amount]
    [Entries(2)] public int[][] damage_value = []; // what each further step adds, see SkillAmount
    public int crit_rate;
    [Entries(2)] public int[] skill_consume = []; // [1 mana or 3 rage, amount]
    public int before_duration; // unused
    public int[] skill_duration = []; // milliseconds that a lasting skill runs, by step
    public int[] skill_times = []; // by step; above 1, it strikes random targets castsNum + 1 times (castsNum is in the attack file)
    [Refers(typeof(buff))] public int[] skill_period_buff = []; // for the caster, as the skill begins
    public int interval_of_injury; // seconds for which the skill spares units that were just hurt
    public int[] segmented_damage = []; // unused
    [Refers(typeof(buff))] public int[] buff = [];
    [Refers(typeof(buff))] public int[] halo_buff = [];
    [Refers(typeof(buff))] public int[] attribute_buff = []; // a talent's lasting bonuses
}
