namespace Starstack.Tables;

/// <summary>Steps of the tutorial.</summary>
public sealed class guide : Table<guide>
{
    [Refers(typeof(guide))] public int gui_rear; // the next step; 0 ends the group
    public int delay; // milliseconds before the next step
    [Refers(typeof(guide_group)), Needed] public int guide_group;
    [Needed] public int group_sort; // 1: the group starts here
    [Between(1, 2)] public int gui_type; // 1 nothing else can be pressed, 2 a tap anywhere ends the step
    [Between(1, 2)] public int con_type; // 1 points at something, 2 a character speaks
    [Refers(typeof(guide_content), When = nameof(con_type), Is = 1)]
    [Refers(typeof(plot_content), When = nameof(con_type), Is = 2)]
    [Needed] public int con_id;
    [Between(0, 1)] public int prompt; // 1: with the hint in association_langId
    [Text] public int association_langId;
    [Between(0, 1)] public int node; // 1: from this step on, the group counts as done
}
