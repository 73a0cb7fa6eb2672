using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>Tasks and their chests, taken from a real server.</summary>
public sealed class TaskScreenTests : IDisposable
{
    readonly OnlineGame online = new();

    public void Dispose() => online.Dispose();

    static SceneObject Rewards => GameUIManager.Get<GetRewardPanel>()!.pannelNode;

    static IEnumerable<(int?, string)> Shown => Rewards.Find("Middle/itemList/Viewport/Content")!.Children.Where(cell => cell.Active)
        .Select(cell => (cell.Get<ItemCell>()!.Item?.id, cell.TextAt("count")));

    [Fact]
    public void One_press_takes_all_tasks_of_a_tab_and_one_all_its_chests()
    {
        online.SignIn("busy");
        online.Command("pass_level", "1205");
        online.Command("open_function", "");
        foreach (int task in new[] { 51003, 51004, 51005, 51006, 51007 }) online.Command("add_task_times", $"{task}_9");
        GameUIManager.Open(UIModule.AllTaskPanelUI);
        online.Game.Run(0.5);
        var panel = GameUIManager.Get<AllTaskPanelUI>()!.pannelNode;
        SceneObject Row(int number) => panel.Find("taskList")!.Get<UICircularScrollView>()!.CellOf(number)!;

        online.Game.Tap(Row(3).Find("receiveBtn")!);
        online.Settle();
        Assert.Equal([(Goods.TeamExperience, "14"), (22041, "1"), (22042, "1")], Shown);
        Assert.All(Enumerable.Range(1, 7), number => Assert.True(Row(number).Find("FinshBtn")!.Active));
        online.Game.Run(0.5);
        online.Game.Tap(Rewards.Find("Middle/outside")!);
        online.Game.Run(0.5);

        int diamonds = Player.roleInfo.diamond;
        online.Game.Tap(panel.Find("points/chests")!.Children[1]);
        online.Settle();
        Assert.Equal([(22011, "20"), (Goods.Diamonds, "40"), (22042, "3"), (22005, "1")], Shown);
        Assert.Equal(diamonds + 40, Player.roleInfo.diamond);
        Assert.Equal(0, TowerData.Instance.Tab(TaskTabType.DayTaskTab).ClaimableBoxes);
    }

    [Fact]
    public void The_pop_up_tells_what_was_granted_once_all_is_answered()
    {
        ConfigManager.instance.OnInit();
        int first = Net.SendToServer(new FinishTask(51003), 0, 0);
        int second = Net.SendToServer(new FinishTask(51004), 0, 0);
        Tell(Protocol.DailyTask.GetTaskCollectInfo(), new EmptyRequest(), first);
        Assert.False(GameUIManager.isVisible(UIModule.GetRewardPanel));
        GameNetWork.instance.Notes.Refuse(second);
        online.Game.Run(0.1);
        Assert.Equal([(22041, "1")], Shown);
    }
}
