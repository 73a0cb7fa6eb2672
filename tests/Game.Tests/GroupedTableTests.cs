using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Tables in the order and the groups in which screens show them.</summary>
public sealed class GroupedTableTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    static string Told<T>(Dictionary<int, List<T>> groups) where T : Table<T>, new() =>
        string.Join("; ", groups.Select(group => $"{group.Key}: {string.Join(" ", group.Value.Select(row => row.id))}"));

    [Fact]
    public void Tasks_are_grouped_and_sorted_by_place()
    {
        task[] daily = [new() { id = 4, module_type = 1, task_group = 1, hide = 1 }, new() { id = 5, module_type = 1, task_group = 1 },
            new() { id = 6, module_type = 2 }];
        Rows.Put([.. daily,
            new() { id = 1, module_type = 4, task_group = 2, group_sort = 5 },
            new() { id = 2, module_type = 4, task_group = 2, group_sort = 1 },
            new() { id = 3, module_type = 4, task_group = 2, group_sort = 1 },
            new() { id = 7, module_type = 4, task_group = 1 }]);
        Player.dailyTask.AddRange(daily);
        Assert.Equal("1: 7; 2: 2 3 1", Told(ExcelManger.GetTempleTableGroup()));
        Assert.Equal("1: 5", Told(ExcelManger.GetDaysTempleAllTableGroup()));
    }

    [Fact]
    public void Levels_are_grouped_by_chapter_and_daily_copies_by_kind()
    {
        Rows.Put(new level { id = 1201, chapter = [2, 1] }, new level { id = 1102, chapter = [1, 2] },
            new level { id = 1101, chapter = [1, 1] });
        Rows.Put(new daily_copy { id = 5, type = 2 }, new daily_copy { id = 3, type = 1 }, new daily_copy { id = 9, type = 2 });
        Assert.Equal("1: 1101 1102; 2: 1201", Told(ExcelManger.GetLevelTableGroup()));
        Assert.Equal("1: 3; 2: 5 9", Told(ExcelManger.GetDaily_copyTableGroup()));
    }
}
