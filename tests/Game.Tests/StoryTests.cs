using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class StoryTests : IDisposable
{
    const int Told = 5;

    readonly GameStage game = new();
    readonly List<string> ends = [];

    public StoryTests()
    {
        ConfigManager.instance.OnInit();
        Rows.Put(new level { id = 1, plot_before = [3, 1, 2], plot_after = [4] });
        Rows.Put([.. Enumerable.Range(1, 4).Select(id =>
            new plot_content { id = id, des_grpup = id == 4 ? 6 : Told, location = 1, res_role = 1101, des_langId = 1500 + id })]);
        foreach (var end in (string[])[EventName.PlotClose, EventName.UpdateLevelReward]) EventManager.AddListener(end, _ => ends.Add(end));
    }

    public void Dispose() => game.Dispose();

    /// <summary>Taps through a story and names its lines.</summary>
    List<int> Listen(bool after = false)
    {
        List<int> lines = [];
        PlotManger.OpenPlot(1, after);
        while (State.executePlotId != 0 && lines.Count < 9)
        {
            lines.Add(State.executePlotId);
            game.Run(0.4);
            game.Tap(GameUIManager.Get<PlotPanel>()!.pannelNode.Find("plot/plotParent/btnExecuteGuide")!);
        }
        return lines;
    }

    [Fact]
    public void A_story_is_told_once_in_its_order()
    {
        Assert.Equal([3, 1, 2], Listen());
        Assert.Equal([3, 1, 2], Player.completePlotGroup[Told].content_id_list);
        Assert.Equal([EventName.PlotClose], ends);
        Assert.Empty(Listen());
        Assert.Equal(2, ends.Count);
    }

    [Fact]
    public void A_story_may_repeat_a_line()
    {
        level.Get(1)!.plot_before = [3, 1, 3, 2];
        Assert.Equal([3, 1, 3, 2], Listen());
        Assert.Empty(Listen());
    }

    [Fact]
    public void A_story_that_was_broken_off_goes_on_with_the_lines_that_are_left()
    {
        Player.completePlotGroup[Told] = new PlotGroupObj { group_id = Told, content_id_list = [1] };
        Assert.Equal([2, 3], Listen());
    }

    [Fact]
    public void A_story_ends_when_all_screens_are_closed()
    {
        PlotManger.OpenPlot(1, isAfter: true);
        GameUIManager.OnCloseAll();
        Assert.Equal(0, State.executePlotId);
    }

    [Fact]
    public void Victory_rewards_wait_for_the_last_line_of_the_story()
    {
        Assert.Equal([4], Listen(after: true));
        Assert.Equal([EventName.PlotClose, EventName.UpdateLevelReward], ends);
    }
}
