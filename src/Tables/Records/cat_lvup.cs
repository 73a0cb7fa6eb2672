namespace Starstack.Tables;

/// <summary>Hero level steps.</summary>
public sealed class cat_lvup : Table<cat_lvup>
{
    public float atk; // growth of physical attack at this level (fraction: value = cat.atk × (1 + atk))
    public float ap; // growth of magic attack (fraction)
    public float hp; // growth of maximum health (fraction)
    public float atk_speed; // growth of attack speed (fraction)
    public int type; // kind of the step to the next level, the same numbers as HeroUpGradePanelType
    public int exp_number; // experience needed for an ordinary step
    public int soul_number; // soul items needed for an awakening step
    [Items] public int[][] item_consume = []; // costs as [item id, count] pairs
    // 1-based position in cat.skill_id of the talent skill that a hero holds from this level on; 0 none
    public int unlock_talent;
    // 1-based position in cat.skill_id of the skill presented in the breakthrough and awakening tip when
    public int awake_skill;
}
