namespace Starstack.Tables;

/// <summary>The reward pool, one row per possible draw result.</summary>
public sealed class recruit_reward : Table<recruit_reward>
{
    public int[] reward = []; // element 0 = the item id of the reward (the hero id for a hero); further elements not read
    public int show; // 1 = listed on the drop-rate screen (only together with weight > 0)
    public int associated_cat; // unused
    [Refers(typeof(item))] public int tool_cat; // an item id whose icon is shown on the drawn card as an extra badge; 0 = none
    public int weight; // weight of the row within its reward group; rows of weight 0 are not listed on the drop-rate screen
    public int times_need; // unused
    public int wish_choose; // 1 = may be put on the wish list of its recruitment kind
    public int reward_group; // the reward group the row belongs to
    [Refers(typeof(recruit_type))] public int recruit_type; // row belongs to
}
