using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class LevelBoxTests : IDisposable
{
    const int Chest = 121, Level = 1104;

    readonly GameStage game = new();

    public LevelBoxTests()
    {
        ConfigManager.instance.OnInit();
        Levels.SetLevelDifficulty(1);
    }

    public void Dispose() => game.Dispose();

    SceneObject Open()
    {
        GameUIManager.Open(UIModule.LevelBoxPanel, new LevelBoxPanel.OpenData([Chest, Chest + 1, Chest + 2], 1));
        game.Run(0.5);
        return GameUIManager.Get<LevelBoxPanel>()!.pannelNode.Find("showRewardPanel/chest")!;
    }

    static SceneObject LevelTip => GameUIManager.Get<LevelBoxPanel>()!.pannelNode.Find("showRewardPanel/txtLevelTip")!;

    static string Offer(SceneObject chest) =>
        string.Join(' ', new[] { "go", "receive", "received" }.Where(name => chest.Find(name)!.Get<Group>()!.Alpha == 1));

    [Theory]
    [InlineData(0, 0, false, "go")]
    [InlineData(Level, 0, false, "go")] // without a star it stays closed
    [InlineData(Level, 1, false, "receive")]
    [InlineData(Level, 1, true, "received")]
    public void A_chest_opens_with_a_star_in_its_level(int won, int stars, bool claimed, string offer)
    {
        Levels.finishLevelId = won;
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = Level, difficulty = 1, star = stars });
        if (claimed) Levels.SaveTreasureBoxList(Chest);
        var chest = Open();
        Assert.Equal(offer, Offer(chest));
        Assert.Equal(level_chapter_box.Get(Chest)!.reward.Length, chest.GetAllInChildren<BoxPropItem>().Count(cell => cell.Object.Active));
        Assert.Equal(offer == "go", LevelTip.Active);
    }

    [Fact]
    public void An_elite_chest_names_its_difficulty_and_leads_to_a_playable_level()
    {
        Player.AddOpenFunctionList(Openings.EliteLevels, false);
        Levels.finishLevelId = 1101;
        GameUIManager.Open(UIModule.MainlevelsUI);
        Levels.SetLevelDifficulty(2);
        var chest = Open();
        Assert.Contains($"1-4 {Text(2013)}", LevelTip.Get<Label>()!.Text);
        game.Tap(chest.Find("go/btnGo")!);
        // Level 1-4 is still out of reach, and 1-2 is closed on Elite until it is won on Normal.
        Assert.Equal((1102, 1), (Levels.curLevelId, Levels.levelDifficulty));
        Assert.True(GameUIManager.Get<MainCityLevel>()!.pannelNode.Find("content/rightBtn")!.Active);
    }

    [Fact]
    public void A_chest_counts_as_taken_only_after_the_server_confirms()
    {
        Levels.finishLevelId = Level;
        Levels.SaveLevelInfo(new LevelObjInfo { level_id = Level, difficulty = 1, star = 3 });
        var chest = Open();
        game.Tap(chest.Find("receive/btnReceive")!);
        Assert.Equal("receive", Offer(chest));
        Player.AddReceivedBox(Chest);
        EventName.OnReceiveBox.Raise();
        Assert.Equal("received", Offer(chest));
    }

    [Fact]
    public void The_go_button_of_a_chest_leads_to_the_level_that_opens_it()
    {
        Levels.finishLevelId = 1107;
        GameUIManager.Open(UIModule.MainlevelsUI);
        Assert.Equal(1108, Levels.curLevelId);
        game.Tap(Open().Find("go/btnGo")!);
        var entry = GameUIManager.Get<MainCityLevel>()!.pannelNode;
        Assert.Contains("1-4", entry.TextAt("content/levelInfo/levelTxt"));
        Assert.Equal(Level, Levels.curLevelId);
    }

    [Fact]
    public void A_reused_row_of_tower_rewards_starts_at_the_first_one()
    {
        static int[][] Rewards(int count) => [.. Enumerable.Repeat<int[]>([Goods.Diamonds, 1], count)];
        GameUIManager.Open(UIModule.TowerBoxPanel);
        var row = GameUIManager.Get<TowerBoxPanel>()!.pannelNode.GetAllInChildren<TowerRewardBox>().First();
        var (list, line) = (row.Object.Find("items")!.Get<ScrollArea>()!, row.Object.Find("items/Viewport/Content")!);
        row.UpdateUI(new tower { id = 1, progress_reward = Rewards(8) });
        var start = line.Position;
        list.Position = Vector2.One;
        Assert.NotEqual(start, line.Position);
        row.UpdateUI(new tower { id = 2, progress_reward = Rewards(2) });
        Assert.Equal(start, line.Position);
    }
}
