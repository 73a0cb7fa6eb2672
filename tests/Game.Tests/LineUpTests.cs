using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Who fights where.</summary>
public sealed class LineUpTests : IDisposable
{
    readonly OnlineGame online = new(isWhole: true);

    public LineUpTests()
    {
        online.SignIn("tester");
        online.Command("pass_level", "1210");
        online.Command("add_item", $"{Goods.TeamExperience}_9000");
        // After a restart, home has nothing to announce.
        PowerCut();
    }

    public void Dispose() => online.Dispose();

    [Fact]
    public void A_line_up_stays_in_use_until_the_player_chooses_another()
    {
        const int Second = 2, Third = 3;
        // Fighting with a line-up doesn't yet choose it for that mode.
        Assert.Equal((1, 1, 1), (Campaign(), Copy(), Tower()));
        foreach (int queue in new[] { Third, Second }) HeroQueues.Select(queue - 1);
        Assert.Equal((Second, Second, Third, 1), (Campaign(), Copy(), Tower(chosen: Third), Ring()));
        foreach (var happens in new[] { online.LoseConnection, PowerCut })
        {
            online.Game.Run(1.5);
            online.Settle();
            happens();
            Assert.Equal(Second, State.currentHeroQueueId);
            Assert.Equal((Second, Second, Third), (Campaign(), Copy(), Tower()));
        }
        Assert.Equal((Third, Third), (Campaign(chosen: Third), Copy()));
        online.SignOut();
        online.SignIn("somebody else");
        Assert.Equal(1, State.currentHeroQueueId);
    }

    void PowerCut()
    {
        online.Restart();
        online.SignIn("tester");
    }

    int Campaign(int? chosen = null) => Fight(UIModule.MainCityLevel, 1, "content/troopBg/label{0}/btn", "content/rightBtn", chosen);
    int Copy() => Fight(UIModule.HeroRewardCopyLevelPanelUI, 1, "", "entry/fightBtn", null);
    int Tower(int? chosen = null) =>
        Fight(UIModule.TowerChalleng, tower.Get(1), "entry/lineUps/numbers/number{0}", "entry/fightBtn", chosen);

    /// <summary>Opens and closes the ring, where the first line-up fights. Returns the line-up that was in use there.</summary>
    static int Ring()
    {
        GameUIManager.Open(UIModule.MainArenaPanel);
        int there = State.currentHeroQueueId;
        GameUIManager.Close(UIModule.MainArenaPanel);
        Assert.Equal(State.inFireHeroQueueId + 1, State.currentHeroQueueId);
        return there;
    }

    /// <summary>Enters a fight from its page, and goes home again. Returns the number of the line-up that fought.</summary>
    int Fight(ScreenName page, object? data, string numbers, string button, int? chosen)
    {
        // Lessons and offers at home would cover the page.
        ConstConfig.isJumpGuide = true;
        online.Game.Run(2);
        GameUIManager.OnCloseAll();
        GameUIManager.Open(page, data);
        online.Game.Run(1);
        var screen = GameUIManager.GetBasePannel(page)!;
        if (chosen is { } number) online.Game.Tap(screen.FindGo(string.Format(numbers, number)));
        online.Game.Tap(screen.FindGo(button));
        Assert.False(screen.isEnable);
        int there = Levels.lineUp;
        LevelManager.Instance.GoHome();
        Assert.Equal(State.inFireHeroQueueId + 1, State.currentHeroQueueId);
        return there;
    }
}
