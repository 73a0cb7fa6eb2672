namespace Starstack.Tables;

/// <summary>Tutorial steps.</summary>
public sealed class guide : Table<guide>
{
    public int gui_rear; // id of the next step of the same group; 0 = this is the group's last step
    public int delay; // wait after this step is completed before the next step (gui_rear) is shown; 0 or less = show it at once
    [Refers(typeof(guide_group))] public int guide_group; // this step belongs to
    public int group_sort; // order of the step inside its group; 1 marks the group's entry step
    public int gui_type; // 1 = forced step: the screen is masked except the highlight
    public int con_type; // 1 = pointer step, con_id is a guide_content id; 2 = dialogue step, con_id is a plot_content id
    public int con_id; // the content id
    public int prompt; // 1 = show the hint box
    [Text] public int association_langId; // hint box
    public int node; // 1 = save point: when this step is completed, its group counts as done and is saved on the server
}
