using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class RewardTests : IDisposable
{
    const string List = "Middle/itemList/Viewport/Content";

    readonly GameStage game = new();

    public RewardTests() => item.Init();

    public void Dispose() => game.Dispose();

    static List<itemInfo> Items(int count) => [.. item.All.Take(count).Select(row => new itemInfo(row.id, 5))];

    static SceneObject Open(int count)
    {
        GameHelp.OpenRewardPanel(Items(count));
        return GameUIManager.Get<GetRewardPanel>()!.pannelNode;
    }

    static IEnumerable<SceneObject> Cells(SceneObject list) => list.Children.Where(cell => cell.Active);

    [Theory]
    [InlineData(8, false)]
    [InlineData(9, true)]
    public void More_than_two_lines_of_rewards_scroll(int count, bool scrolls)
    {
        var list = Open(count).Find("Middle/itemList")!;
        game.Run(0.1);
        Assert.Equal(count, Cells(list.Find("Viewport/Content")!).Count());
        Assert.Equal(scrolls, list.Find("Viewport/Content")!.Box.Height > list.Box.Height);
    }

    [Fact]
    public void Rewards_begin_with_the_first_wherever_the_last_ones_were_scrolled()
    {
        var list = Open(20).Find("Middle/itemList")!.Get<ScrollArea>()!;
        list.Position = Vector2.Zero;
        GameUIManager.Close(UIModule.GetRewardPanel);
        Open(12);
        game.Run(0.1);
        Assert.Equal(1, list.Position.Y, 0.01f);
    }

    [Fact]
    public void Items_appear_one_after_the_other_and_a_tap_closes_at_any_time()
    {
        var node = Open(3);
        var third = node.Find(List)!.Children[2];
        game.Run(0.28);
        Assert.Equal(0, third.LocalScale.X);
        game.Run(0.04);
        Assert.InRange(third.LocalScale.X, 0.2f, 0.4f);
        game.Tap(node.Find("Middle/outside")!);
        game.Run(0.3);
        Assert.False(GameUIManager.isVisible(UIModule.GetRewardPanel));
        Open(1);
        game.Run(0.4);
        Assert.Equal(1, Assert.Single(Cells(node.Find(List)!)).LocalScale.X, 0.01f);
    }

    [Theory]
    [InlineData(0, "btnAd", MoreFor.Advert)]
    [InlineData(0, "btnDiamond", 0)]
    [InlineData(10, "btnDiamond", MoreFor.Diamonds)]
    public void A_missed_day_costs_an_advert_or_diamonds(int diamonds, string button, int way)
    {
        Rows.Put(new sundry { id = SundryRows.MissedDayPrice, parameter_3 = [[Goods.Diamonds, 10]] });
        Player.roleInfo.diamond = diamonds;
        Player.SetDailySigninGetInfo(new() { logined_day_list = [1, 3] });
        GameUIManager.Open(UIModule.DailySigninPanel);
        game.Run(1.2);
        game.Tap(GameUIManager.Get<DailySigninPanel>()!.FindGo("bg/day2/missedBtn"));
        game.Run(0.5);
        game.Tap(GameUIManager.Get<DailySigninBuyPanel>()!.FindGo($"Mid/{button}"));
        Assert.Equal(way == 0 ? [] : [new DailySigninResingin(way, 2)], GameNetWork.instance.Notes.Pending<DailySigninResingin>());
    }

    [Fact]
    public void Expedition_rewards_close_by_themselves_and_the_cats_walk_on()
    {
        int walks = 0, closed = 0;
        EventName.ExpeditionAutoExplore.Hear(() => walks++);
        GameUIManager.Open(UIModule.CommonGetRewardPanel, new List<itemInfo> { new(22001, 1), new(21001, 1), new(22001, 2) });
        var panel = GameUIManager.Get<CommonGetRewardPanel>()!;
        panel.SetCloseCallback(() => closed++);
        Assert.Equal(["1", "1", "2"], panel.pannelNode.Find(List)!.Children.Select(cell => cell.TextAt("count")));
        game.Run(1.9);
        Assert.True(panel.isEnable);
        game.Run(0.5);
        GameUIManager.OnCloseAll();
        Assert.Equal((false, 1, 1), (panel.isEnable, walks, closed));
    }

    [Fact]
    public void Gains_appear_five_at_a_time()
    {
        GameUIManager.Open(UIModule.ShowItemTextPanel, Items(6));
        var lines = GameUIManager.Get<ShowItemTextPanel>()!.pannelNode.Find("parent")!;
        string[] Told() => [.. Cells(lines).Select(line => line.TextAt("text"))];
        game.Run(0.4);
        var first = Told();
        Assert.Equal(5, first.Length);
        game.Run(0.9);
        Assert.Equal(first[1..], Told()[..4]);
        Assert.Equal(5, Told().Length);
        game.Run(2);
        Assert.False(GameUIManager.isVisible(UIModule.ShowItemTextPanel));
    }

    [Fact]
    public void Lasting_gains_disappear_one_by_one_when_told_to()
    {
        ShowItemTextPanel.PlayItemTipText(Items(6));
        var lines = GameUIManager.Get<ShowItemTextPanel>()!.pannelNode.Find("parent")!;
        game.Run(5);
        Assert.Equal(5, lines.Children.Count);
        EventName.RemoveItemText.Raise();
        game.Run(1.7);
        Assert.Equal(3, lines.Children.Count);
        game.Run(5);
        Assert.False(GameUIManager.isVisible(UIModule.ShowItemTextPanel));

        ShowItemTextPanel.ShowItemNextInfoText(Items(3));
        game.Run(1);
        Assert.Single(lines.Children);
        game.Run(6);
        Assert.False(GameUIManager.isVisible(UIModule.ShowItemTextPanel));
    }

    [Fact]
    public void An_item_tip_lies_above_the_screen_that_opened_it()
    {
        GameHelp.OpenRewardPanel([new(Goods.Diamonds, 5)]);
        var node = GameUIManager.Get<GetRewardPanel>()!.pannelNode;
        game.Run(0.5);
        game.Tap(node.Find(List)!.Children[0]);
        var tip = GameUIManager.Get<PropsItem>()!;
        Assert.Same(node.Parent, tip.pannelNode.Parent);
        Assert.False(tip.HasPanelAbove());
    }
}
