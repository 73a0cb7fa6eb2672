namespace Starstack.Tables;

/// <summary>The point chests above the daily, weekly and achievement lists.</summary>
public sealed class task_progress : Table<task_progress>
{
    public int module_type; // 1 daily, 2 weekly, 3 achievements (as task.module_type); rows of other values are ignored
    public int level; // position of the chest in the achievement ladder
    public int[][] reward = []; // the chest's contents
    public int point; // the module's point sum at which the chest can be opened
}
