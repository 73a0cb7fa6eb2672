namespace Starstack.Tables;

/// <summary>Chests that open for the points of tasks. Those of achievements have levels, and come one after the other.</summary>
public static class TaskChests
{
    /// <summary>The level that the player works on; the last one stays when all chests are taken.</summary>
    /// <param name="levels">The chests of achievements.</param>
    public static task_progress? Current(IReadOnlyCollection<task_progress> levels, IReadOnlySet<int> taken)
    {
        int level = Math.Min(levels.Count(chest => taken.Contains(chest.id)) + 1, levels.Count);
        return levels.FirstOrDefault(chest => chest.level == level);
    }

    /// <summary>The points made since the level before, and how many the level takes.</summary>
    public static (int Points, int Needed) Progress(IEnumerable<task_progress> levels, task_progress chest, int points)
    {
        int before = levels.FirstOrDefault(other => other.id == chest.id - 1)?.point ?? 0;
        return (points - before, chest.point - before);
    }
}
