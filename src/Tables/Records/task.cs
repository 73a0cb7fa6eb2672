namespace Starstack.Tables;

/// <summary>Tasks of all panels.</summary>
public sealed class task : Table<task>
{
    public int next_id; // the next task of a main-task chain; 0 = the last one (the home screen's main-task bar is then hidden)
    public string task_name = ""; // unused
    [Text] public int task_des_langId; // description
    public int task_group; // the task's group: tasks of one group form a ladder ordered by group_sort
    public int group_sort; // step of the task in its group's ladder, ascending
    public int event_type; // unused
    public int[] event_type_parameter = []; // unused
    public int condition; // target value: the task can be collected when its progress value is at least this
    public int[] des_variable = []; // arguments {0} and {1} of the description text
    // 1 = the description is formatted with des_variable in the task panel; otherwise the plain text is shown
    public int show_way;
    public int event_count_type; // unused
    public int module_type; // the panel: 1 daily, 2 weekly, 3 achievements, 4 temple tasks, 5 main task
    public int[][] task_reward = []; // reward; every pair is granted; single rows show the first pair
    public int task_point; // points added to the module's point sum when the task is collected
    [Refers(typeof(ui_jump))] public int jump; // go-to button of the row; 0 = no button
    public int task_sort; // unused
    public int hide; // 1 = not listed in the daily, weekly and achievement panels
}
