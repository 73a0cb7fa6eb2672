namespace Starstack.Tables;

/// <summary>Chances of tasks; not in use yet.</summary>
public sealed class town_task_probability : Table<town_task_probability>
{
    public int[][] weight = [];
}
