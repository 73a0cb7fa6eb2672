using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>The town's notice board, on the real tables, for a player with four cats, two of them from the mission's camp.</summary>
public sealed class BountyTests : IDisposable
{
    const int OfFirstCamp = 1;

    readonly GameStage game = new();

    public BountyTests()
    {
        ConfigManager.instance.OnInit();
        Player.SetHeroList(new NetHeroListInfo
        {
            hero_base_obj_list = [.. new[] { Peach, Flurry, Ginger, Bucket }
                .Select(id => new NetHeroBaseInfo { id = id, lv = 1, quality = 1 })],
        });
        GamePropsManager.instance.AddPropsCount(Bounties.Paper, 12);
        _ = Town;
        GameUIManager.Open(UIModule.MainTabBarPanel);
    }

    public void Dispose() => game.Dispose();

    static void Open(params MissionObj[] missions) => Deliver(Protocol.TownBounty.GetTownBountyinfo(), new TownBountyGetInfo
    {
        survey_paper = 3, left_diamond_buy_times = 5, mission_obj_list = [.. missions], hero_list = [new(0, Peach)],
    });

    [Fact]
    public void Bounty_board_opens_with_ten_notes_and_an_extra_mission()
    {
        Open(new MissionObj { index = 4, mission_id = OfFirstCamp });
        Assert.True(GameUIManager.isVisible(UIModule.BountyHallPanel));
        var board = Town.townBountyGetInfo;
        Assert.Equal((10, 3), (board.survey_paper, board.left_ad_buy_times));
        Assert.Equal([(4, OfFirstCamp), (0, Bounties.Always)],
            board.mission_obj_list.Select(mission => (mission.index, mission.mission_id)));
    }

    /// <summary>The answer may arrive during a level, or come from a server whose clock hasn't reached the new day.</summary>
    [Fact]
    public void Bounty_board_never_opens_in_a_fight_and_waits_to_ask_again()
    {
        EventName.MainTabBarClose.Raise(LevelStatus.curLvl);
        Open();
        Assert.False(GameUIManager.isVisible(UIModule.BountyHallPanel));
        GameUIManager.Open(UIModule.MainTabBarPanel);
        Open();
        game.Run(4);
        Assert.Empty(GameNetWork.instance.Notes.Pending<object>());
        game.Run(2);
        Assert.Single(GameNetWork.instance.Notes.Pending<object>());
    }

    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void All_rewards_of_a_mission_can_be_scrolled_into_view(int rewards)
    {
        Rows.Put(new town_bounty_mission { id = OfFirstCamp, reward = [.. item.All.Take(rewards).Select(row => (int[])[row.id, 1])] });
        GameUIManager.Open(UIModule.BountyDetailHeroPanel, new MissionObj { mission_id = OfFirstCamp });
        game.Run(0.5);
        var root = GameUIManager.Get<BountyDetailHeroPanel>()!.FindGo("Root");
        var last = root.GetAllInChildren<ItemCell>().Where(cell => cell.Object.Shown).ElementAt(rewards - 1).Object;
        root.GetInChildren<ScrollArea>()!.Position = new(1, 0);
        game.Run(0.1);
        Assert.True(last.ToWorld(new Vector3(last.Box.Rect.Max, 0)).X
            < root.Find("tray")!.ToWorld(new Vector3(root.Find("tray")!.Box.Rect.Max, 0)).X);
    }

    [Fact]
    public void Adverts_bring_no_more_notes_than_the_day_has_left()
    {
        Deliver(Protocol.TownBounty.GetTownBountyinfo(),
            new TownBountyGetInfo { left_diamond_buy_times = 2, mission_obj_list = [], hero_list = [] });
        Assert.Equal(2, Town.townBountyGetInfo.left_ad_buy_times);
        GameNetWork.instance.Notes.Keep(new(5, 0, 0, new TownBountyBuyType(BuyWith.Diamonds)));
        Deliver(Protocol.TownBounty.GetTownBountyBuySurveyPaper(), new EmptyRequest(), 5);
        Assert.Equal(1, Town.townBountyGetInfo.left_ad_buy_times);
    }

    /// <summary>Peach is away. The first place is filled by hand, the others with the best fits.</summary>
    [Fact]
    public void Cats_are_chosen_for_their_camp_and_leave_at_once()
    {
        Open(new MissionObj { index = 4, mission_id = OfFirstCamp });
        var mission = Town.selectMissionObj = Town.townBountyGetInfo.mission_obj_list[0];
        Assert.False(Town.StartTask());
        Town.Choose(Flurry);
        Town.FireHero();
        int camp = town_bounty_mission.Get(OfFirstCamp)!.bonus_camp;
        Assert.Equal((camp, camp), (cat.Get(Ginger)!.camp, cat.Get(Bucket)!.camp));
        Assert.Equal((Flurry, Ginger, Bucket), (Town.ChosenAt(1), Town.ChosenAt(2), Town.ChosenAt(3)));
        Town.Deselect(Ginger);
        Assert.Equal((2, 0), (Town.BoundSelectPos, Town.ChosenAt(2)));

        Assert.Equal(BountyType.BountInit, TownDataManger.StateOf(mission));
        Assert.True(Town.StartTask());
        Assert.Equal((BountyType.BountyIng, true, false), (TownDataManger.StateOf(mission), Town.IsAway(Flurry), Town.IsAway(Ginger)));
        mission.finish_timestamp -= town_bounty_mission.Get(OfFirstCamp)!.need_time + 1;
        Assert.True(Town.IsBountyReady);
        TownDataManger.TakeReward(mission);
        Assert.Equal(BountyType.BountyFinsh, TownDataManger.StateOf(mission));
    }

    /// <summary>
    /// The hall sells notes while there are any to buy; a mission's own screen does so only while both adverts and diamonds
    /// bring some.
    /// </summary>
    [Theory]
    [InlineData(1, 0, false, true)]
    [InlineData(0, 0, false, false)]
    [InlineData(1, 0, true, false)]
    [InlineData(1, 1, true, true)]
    public void Notes_are_offered_only_while_they_can_be_bought(int forAdverts, int forDiamonds, bool beforeStart, bool sold)
    {
        Open();
        (Town.townBountyGetInfo.left_ad_buy_times, Town.townBountyGetInfo.left_diamond_buy_times) = (forAdverts, forDiamonds);
        GamePropsManager.instance.AddPropsCount(Bounties.Paper, -12);
        if (beforeStart) Assert.False(Town.StartTask());
        else Town.ShowBuyTick(ofBothKinds: false);
        Assert.Equal(sold, GameUIManager.isVisible(UIModule.BountyBuyTicket));
    }
}
