namespace Starstack.Tables;

/// <summary>Tasks. Those of one group follow each other.</summary>
public sealed class task : Table<task>
{
    // Its lists
    public const int Daily = 1, Weekly = 2, Achievement = 3, Temple = 4, Main = 5;

    [Refers(typeof(task))] public int next_id; // the main task after this one
    public string task_name = ""; // unused
    [Text] public int task_des_langId;
    [Needed] public int task_group;
    public int group_sort; // place in its group
    public int event_type; // what the server counts for it
    public int[] event_type_parameter = [];
    public int condition; // how much of that
    public int[] des_variable = []; // for {0} and {1} of its text
    [Between(0, 1)] public int show_way; // 1: the task page fills them in, as the home screen always does
    public int event_count_type; // 1: what was done before counts, too
    [Between(Daily, Main)] public int module_type; // the list that it is in
    [Items] public int[][] task_reward = [];
    public int task_point; // toward the chests of task_progress
    [Refers(typeof(ui_jump))] public int jump;
    public int task_sort; // unused
    [Between(0, 1)] public int hide;
}
