using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>Tasks and their chests, claimed from a real server.</summary>
public sealed class TaskScreenTests : IDisposable
{
    readonly OnlineGame online = new();

    public void Dispose() => online.Dispose();

    static SceneObject Rewards => GameUIManager.Get<GetRewardPanel>()!.pannelNode;

    static IEnumerable<(int?, string)> Shown => Rewards.Find("Middle/itemList/Viewport/Content")!.Children.Where(cell => cell.Active)
        .Select(cell => (cell.Get<ItemCell>()!.Item?.id, cell.TextAt("count")));

    static IEnumerable<(int? Id, string Count)> Sum(IEnumerable<int[][]> rewards) =>
        Goods.Merged(rewards.SelectMany(reward => Goods.Of(reward))).Select(prize => ((int?)prize.id, $"{prize.num}"));

    [Fact]
    public void One_press_claims_all_tasks_of_a_tab_and_another_claims_all_its_chests()
    {
        online.SignIn("busy");
        online.Command("pass_level", "1205");
        online.Command("open_function", "");
        task[] tasks = [.. task.All.Where(row => row.module_type == task.Daily)];
        foreach (var row in tasks) online.Command("add_task_times", $"{row.id}_9");
        GameUIManager.Open(UIModule.AllTaskPanelUI);
        online.Game.Run(0.5);
        var panel = GameUIManager.Get<AllTaskPanelUI>()!.pannelNode;
        SceneObject Row(int number) => panel.Find("taskList")!.Get<UICircularScrollView>()!.CellOf(number)!;

        online.Game.Tap(Row(3).Find("receiveBtn")!);
        online.Settle();
        Assert.Equal(Sum(tasks.Select(row => row.task_reward)), Shown);
        Assert.All(Enumerable.Range(1, tasks.Length), number => Assert.True(Row(number).Find("FinshBtn")!.Active));
        online.Game.Run(0.5);
        online.Game.Tap(Rewards.Find("Middle/outside")!);
        online.Game.Run(0.5);

        int diamonds = Player.roleInfo.diamond;
        online.Game.Tap(panel.Find("points/chests")!.Children[1]);
        online.Settle();
        var chests = Sum(task_progress.All.Where(row => row.module_type == task.Daily).Select(row => row.reward));
        Assert.Equal(chests, Shown);
        Assert.Equal($"{Player.roleInfo.diamond - diamonds}", chests.Single(prize => prize.Id == Goods.Diamonds).Count);
        Assert.Equal(0, TowerData.Instance.Tab(TaskTabType.DayTaskTab).ClaimableBoxes);
    }

    [Fact]
    public void A_tab_keeps_its_badge_while_a_chest_can_be_claimed()
    {
        ConfigManager.instance.OnInit();
        var chest = TowerData.Instance.Tab(TaskTabType.WeekTaskTab).Boxes[0];
        TowerData.Instance.SetTaskPoints(new() { task_progress_list = [new iikv(chest.point, chest.module_type)] });
        for (int change = 0; change < 2; change++)
        {
            Assert.Equal(1, RedDotManager.instance.GetCount(RedConfig.TaskWeekRedPath));
            TowerData.Instance.CalRedPointAllTask();
        }
        TowerData.Instance.OnBoxTaken(chest);
        Assert.Equal(0, RedDotManager.instance.GetCount(RedConfig.TaskWeekRedPath));
    }

    [Fact]
    public void The_reward_window_opens_after_all_answers_and_lists_what_was_granted()
    {
        ConfigManager.instance.OnInit();
        int first = Net.SendToServer(new FinishTask(51003), 0, 0);
        int second = Net.SendToServer(new FinishTask(51004), 0, 0);
        Deliver(Protocol.DailyTask.GetTaskCollectInfo(), new EmptyRequest(), first);
        Assert.False(GameUIManager.isVisible(UIModule.GetRewardPanel));
        GameNetWork.instance.Notes.Refuse(second);
        online.Game.Run(0.1);
        Assert.Equal([(22041, "1")], Shown);
    }
}
