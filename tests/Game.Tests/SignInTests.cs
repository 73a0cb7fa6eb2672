using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>What the client knows after it has signed in for real.</summary>
public sealed class SignInTests
{
    [Fact]
    public void A_new_account_is_complete_and_the_game_begins_once()
    {
        using var online = new OnlineGame();
        online.SignIn("first");
        Assert.Equal(1, online.Starts);
        Assert.Empty(State.LoginReqList);
        Assert.Equal(sundry.Get(SundryRows.FirstHeroes)!.parameter, State.fightCatIds);
        Assert.Equal(State.fightCatIds.Order(), Player.heroDatas.Keys.Intersect(State.fightCatIds).Order());
        Assert.All(State.fightCatIds, id => Assert.True(AttributeManager.GetHeroCombatPower(id) > 0));
        Assert.Equal(1, GameHelp.GetTeamLevel());
        Assert.True(GameHelp.isNewPlayer());
        online.Game.Run(20);
        Assert.False(GameUIManager.isVisible(UIModule.LoginFailedPanel));
        Assert.Equal(1, online.Starts);

        // The second sign-in doesn't set up the log again: an error brings one further entry, not two.
        online.SignOut();
        online.SignIn("second");
        online.Settle();
        Assert.Equal(2, online.Starts);
        int errors = online.Game.Stage.Log.Errors;
        online.Game.Stage.Log.Write(new InvalidOperationException("once"));
        Assert.Equal(errors + 2, online.Game.Stage.Log.Errors);
    }

    [Fact]
    public void Levels_and_experience_are_the_same_on_the_server()
    {
        using var online = new OnlineGame();
        online.SignIn("climber");
        int gold = GameHelp.GetPropNum(21002);
        online.Command("add_item", "21002_5000");
        Assert.Equal(gold + 5000, GameHelp.GetPropNum(21002));
        // Five levels at once: their experience comes faster than the client reports new team levels.
        online.Command("pass_level", "1105");
        online.Settle();
        var (level, experience) = (Player.playerExp.Lv, Player.playerExp.TeamExperience);
        Assert.True(level > 1);
        Assert.False(GameHelp.isNewPlayer());
        Assert.True(experience < team_lvup.Get(level)!.exp);
        online.SignOut();
        online.SignIn("climber");
        Assert.DoesNotContain(online.Game.Complaints, line => line.Contains("error_code"));
        Assert.Equal((level, experience), (Player.playerExp.Lv, Player.playerExp.TeamExperience));
        Assert.Equal(1105, Levels.finishLevelId);
    }

    /// <summary>A newcomer's game tells the server one by one which heroes fight and, after the first victory, what has opened.</summary>
    [Fact]
    public void A_broken_connection_costs_a_newcomer_neither_cats_nor_open_features()
    {
        using var online = new OnlineGame();
        online.SignIn("unlucky");
        Net.Hero_Down_queue(1, 2);
        online.Settle();
        online.Restart();
        online.SignIn("unlucky");
        Assert.Equal(sundry.Get(SundryRows.FirstHeroes)!.parameter, State.fightCatIds);

        online.Command("pass_level", "1101");
        Net.SendCloseFunction(Openings.Campaign);
        online.Settle();
        online.Restart();
        online.SignIn("unlucky");
        Assert.True(GameHelp.IsOpenFunctionPanelConfig(Openings.Campaign));
    }

    /// <summary>Each kind of goods has its place on the server, and is reported in its own way.</summary>
    [Fact]
    public void All_new_goods_are_counted()
    {
        using var online = new OnlineGame();
        online.SignIn("collector");
        var goods = item.All.Where(row => row.type is 1 or 2 or 12 or 13 && artifact.Get(row.id) == null).ToList();
        var before = goods.ToDictionary(row => row.id, row => GameHelp.GetPropNum(row.id));
        foreach (var row in goods) online.Command("add_item", $"{row.id}_3");
        Assert.Equal([], goods.Where(row => GameHelp.GetPropNum(row.id) != before[row.id] + 3).Select(row => row.id));
    }

    [Fact]
    public void The_next_account_sees_nothing_of_the_one_before()
    {
        using var online = new OnlineGame();
        online.SignIn("rich");
        online.Command("add_item", "22001_70");
        online.Command("pass_level", "1101");
        Player.SaveGuideId(31);
        Player.AddReceivedBox(1);
        Player.completePlotGroup[1] = new PlotGroupObj();
        RedDotManager.instance.Set(RedConfig.MailRedPath, 1);
        PlayerPrefsDataManger.Instance.SetPvpAutoBattleState(true);
        Assert.True(GameHelp.GetPropNum(22001) >= 70);
        online.SignOut();
        online.SignIn("poor");
        Assert.True(GameHelp.GetPropNum(22001) < 70);
        Assert.True(GameHelp.isNewPlayer());
        Assert.Empty(Player.completedGuideGroupList);
        Assert.Empty(Player.receivedBoxList);
        Assert.False(PlayerPrefsDataManger.Instance.UserPlayerPrefsData.IsPvpAutoBattle);
        Assert.Empty(Player.completePlotGroup);
        Assert.Equal(0, RedDotManager.instance.GetCount(RedConfig.MailRedPath));
    }

    /// <summary>A lost connection costs no data, and what it cut off is requested again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_new_connection_asks_for_data_again_only_if_some_is_missing(bool complete)
    {
        using var online = new OnlineGame();
        online.SignIn("traveller");
        List<SettingSet> settings = Player.settingGetInfo = [new(1, SetUpManger.Damage)];
        if (!complete) State.UpdateLoginReq(LoginRequestInfo.reqGameSet, true);
        GameNetWork.instance.Connect();
        online.Until(() => online.Starts == 2);
        Assert.Equal(complete, settings == Player.settingGetInfo);
        Assert.Empty(State.LoginReqList);
    }

    [Fact]
    public void An_expired_card_gives_no_bonus()
    {
        using var online = new OnlineGame();
        online.SignIn("subscriber");
        Deliver(Protocol.PrivilegeCard.GetPrivilegeCardObjUpdate(),
            new PrivilegeCardResponse { privilege_card_obj = new() { id = PrivilegeCards.Month, left_time = 3 } });
        float Bonus() => SetUpManger.instance.AddPrivilegeValue(PrivilegeCards.MoreIdle);
        online.Game.Run(2.5);
        Assert.Equal(0.1f, Bonus());
        online.Until(() => Bonus() == 0);
    }

    [Fact]
    public void The_chosen_difficulty_is_kept_after_signing_in_again()
    {
        using var online = new OnlineGame();
        online.SignIn("hard");
        PlayerPrefsDataManger.Instance.SetLevelDataDifficulty(2);
        online.Game.Run(2.1);
        online.Settle();
        online.SignOut();
        online.SignIn("hard");
        Assert.Equal(2, Levels.levelDifficulty);
    }

    [Fact]
    public void A_single_text_kept_on_the_server_can_be_read()
    {
        using var online = new OnlineGame();
        online.SignIn("writer");
        PlayerPrefsUtils.SetStringPlayerPrefs("note", "fish", true);
        List<string> read = [];
        PlayerPrefNet.GetPlayerPref("note", read.Add);
        PlayerPrefNet.GetPlayerPref("nothing", read.Add);
        online.Settle();
        Assert.Equal(["fish", ""], read);
    }
}
