namespace Starstack.Tables;

/// <summary>What can come through the doors.</summary>
public sealed class recruit_reward : Table<recruit_reward>
{
    [Refers(typeof(item), At = 0), Needed] public int[] reward = []; // [item or hero, how many]
    [Between(0, 1)] public int show; // 1: listed where the chances are published
    public int associated_cat; // unused
    [Refers(typeof(item))] public int tool_cat; // a badge on its card
    public int weight; // within its group
    public int times_need; // unused
    [Between(0, 1)] public int wish_choose; // 1: can be wished for
    [Needed] public int reward_group;
    [Refers(typeof(recruit_type)), Needed] public int recruit_type;
}
