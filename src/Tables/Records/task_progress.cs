namespace Starstack.Tables;

/// <summary>Chests for task points.</summary>
public sealed class task_progress : Table<task_progress>
{
    [Between(task.Daily, task.Achievement)] public int module_type; // as in task
    public int level; // place among the chests of achievements, from 1
    [Items, Needed] public int[][] reward = [];
    [Needed] public int point;
}
