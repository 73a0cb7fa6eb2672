namespace Starstack.Tables;

/// <summary>Not used by the game yet.</summary>
public sealed class town_task_probability : Table<town_task_probability>
{
    public int[][] weight = [];
}
