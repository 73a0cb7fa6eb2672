namespace Starstack.Tables;

/// <summary>Hero levels, and the step from each to the next. The last row is the highest level.</summary>
public sealed class cat_lvup : Table<cat_lvup>
{
    public float atk; // growth at this level: 0.1 is a tenth more than the hero's base value
    public float ap;
    public float hp;
    public float atk_speed;
    [Between(1, 3)] public int type; // how the next level is paid: 1 experience, 2 items (a breakthrough), 3 souls (an awakening)
    public int exp_number;
    public int soul_number;
    [Price] public int[][] item_consume = []; // the currency first; for breakthroughs the material first, then the currency
    public int unlock_talent; // position in cat.skill_id, from 1, of the talent that heroes have from this level on
    public int awake_skill; // position of the skill that the pop-up for this level shows if unlock_talent is 0
}
