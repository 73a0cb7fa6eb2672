using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Views of tables: rows in order, grouped by a column. Groups come in the order of their first row.</summary>
public static class ExcelManger
{
    public static Dictionary<int, List<task>> GetTempleTableGroup() => Ladders(task.All.Where(row => row.module_type == task.Temple));
    // Group 11 is the temple's.
    public static Dictionary<int, List<task>> GetTempleAllTableGroup() => Ladders(task.All.Where(row => row.task_group == 11));
    public static Dictionary<int, List<task>> GetAchievementTempleAllTableGroup() => Ladders(Listed(task.All, task.Achievement));

    /// <summary>The tasks that the player has today, and this week.</summary>
    public static Dictionary<int, List<task>> GetDaysTempleAllTableGroup() => Ladders(Listed(Player.dailyTask, task.Daily));
    public static Dictionary<int, List<task>> GetWeeksTempleAllTableGroup() => Ladders(Listed(Player.weekTask, task.Weekly));

    public static Dictionary<int, List<level>> GetLevelTableGroup() =>
        Group(level.All.OrderBy(row => row.chapter.At(0)).ThenBy(row => row.chapter.At(1)), row => row.chapter.At(0));

    public static Dictionary<int, List<temple_catgod_lvup>> GetTempleCatGodLvUPTableGroup() =>
        Group(temple_catgod_lvup.All.OrderBy(row => row.catGod_id).ThenBy(row => row.level), row => row.catGod_id);

    public static Dictionary<int, List<daily_copy>> GetDaily_copyTableGroup() =>
        Group(daily_copy.All.OrderBy(row => row.id), row => row.type);

    public static Dictionary<int, List<town_building_upgrade>> TownBuildingUpGroup() =>
        Group(town_building_upgrade.All.OrderBy(row => row.id), row => row.building_id);

    /// <summary>The first quality step of a grade; 0 if it has none.</summary>
    public static int GetHeroConfigQualityLv(int quality) => cat_qualup.All.FirstOrDefault(row => row.quality == quality)?.id ?? 0;

    public static Dictionary<int, List<T>> Group<T>(IEnumerable<T> rows, Func<T, int> key) =>
        rows.GroupBy(key).ToDictionary(group => group.Key, group => group.ToList());

    static IEnumerable<task> Listed(IEnumerable<task> tasks, int moduleType) =>
        tasks.Where(row => row.module_type == moduleType && row.hide != 1);

    static Dictionary<int, List<task>> Ladders(IEnumerable<task> tasks) =>
        Group(tasks.OrderBy(row => row.task_group).ThenBy(row => row.group_sort), row => row.task_group);
}
