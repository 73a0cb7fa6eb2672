using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Some presses show at once what they ask for. In the end the game and its server agree, however quick the player was.</summary>
public sealed class ShownAheadTests : IDisposable
{
    const int Sword = 41002, Weapon = 1;

    readonly OnlineGame online = new();

    public ShownAheadTests()
    {
        online.SignIn("cats");
        online.Command("pass_level", "1310");
        online.Command("open_function", "");
    }

    public void Dispose() => online.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // a piece that the server doesn't know
    public void The_last_piece_that_was_put_on_is_worn(bool isRefused)
    {
        online.Command("add_item", $"{Sword}_2");
        long[] swords = [.. Player.equipmentInfo.equipment_obj_list.Keys.Order()];
        Net.SendEquipmentEquip(Ginger, Weapon, swords[0]);
        long last = isRefused ? 7 : swords[1];
        Net.SendEquipmentEquip(Ginger, Weapon, last, isShown: true);
        Player.PutOn(Ginger, Weapon, last);
        online.Settle();
        online.Settle();
        Assert.Equal(isRefused ? swords[0] : last, GameHelp.GetHeroEquipmentUid(Ginger, Weapon));
    }

    [Fact]
    public void Gear_that_the_server_refuses_is_taken_off_again()
    {
        GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(Ginger, [cat.Get(Ginger)!], IsPreview: false));
        Player.equipmentInfo.equipment_obj_list[7] = new() { uid = 7, id = Sword, lv = 1 };
        GameHelp.UpdateHeroEquip();
        var screen = GameUIManager.Get<HeroUpGradeUI>()!;
        var worn = screen.FindGo("topHero/equitPanel/weapon/worn");
        screen.FindButton("topHero/autoEquip").Clicked.Raise();
        Assert.True(worn.Active);
        online.Settle();
        online.Settle();
        Assert.False(worn.Active);
    }

    [Fact]
    public void A_level_that_the_server_refuses_is_taken_back()
    {
        var hero = Player.GetCatData(Ginger)!;
        int level = hero.heroBaseInfo.lv;
        State.isHeroLevelUp = true;
        Net.SendHeroExp(Ginger, int.MaxValue);
        Player.UpdateHeroLevel(Ginger, 1);
        online.Settle();
        Assert.Equal(level, hero.heroBaseInfo.lv);
    }

    /// <summary>While the page is open, the game keeps what it shows. The server may book the last fight meanwhile.</summary>
    [Fact]
    public void Closing_a_hero_page_applies_server_news_but_keeps_pending_levels()
    {
        GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(Ginger, [cat.Get(Ginger)!], IsPreview: false));
        var (raised, learnt) = (Player.GetCatData(Ginger)!.heroBaseInfo, Player.GetHeroInfo(Inky).Copy());
        learnt.exp += 10;
        Wire.Deliver(Protocol.Hero.ToHeroBaseObjUpdate(), new NetHeroBaseObjInfo { hero_id = Inky, hero_base_obj = learnt });
        int level = raised.lv;
        Net.SendHeroLvUp(Ginger);
        Player.UpdateHeroLevel(Ginger, 1);
        GameUIManager.Close(UIModule.HeroUpGradeUI);
        Assert.Equal((level + 1, learnt.exp), (raised.lv, Player.GetCatData(Inky)!.heroBaseInfo.exp));
        // A push that the server sent before it got the request.
        Wire.Deliver(Protocol.Hero.ToHeroBaseObjUpdate(),
            new NetHeroBaseObjInfo { hero_id = Ginger, hero_base_obj = Player.GetHeroInfo(Ginger).Copy() });
        Assert.Equal(level + 1, Player.GetCatData(Ginger)!.heroBaseInfo.lv);
    }

    [Fact]
    public void A_copy_that_the_server_refuses_costs_no_ticket_and_counts_as_not_won()
    {
        const int NotYetOpen = 1003;
        var before = Left();
        new CopyPlan(NotYetOpen).Report();
        Assert.NotEqual(before, Left());
        online.Settle();
        Assert.Equal(before, Left());

        static (int, int) Left() => (TowerData.Instance.Tries(Openings.CoinCopy), Player.PassedCopy(CopySteps.Kind(Openings.CoinCopy)));
    }

    /// <summary>A level won without enough stamina would bring nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Stamina_cannot_be_spent_twice_before_the_server_takes_it(bool isQuick)
    {
        const int Won = 1101;
        online.Command("reduce_item", $"{Goods.Stamina}_{Player.roleInfo.stamina - StaminaSystem.PriceOf(Won)}");
        Assert.True(QuickPasses.HasStamina(Won));
        if (isQuick) Net.SendLevelQuickPassLevel(Won, 1, Difficulties.Normal);
        else Net.SendPassLevel(Won, level.Get(Won)!.round_number, LevelRewards.MostStars, Difficulties.Normal, "");
        Assert.False(QuickPasses.HasStamina(Won));
        online.Settle();
        Assert.Equal(0, Player.roleInfo.stamina);
    }

    [Fact]
    public void A_won_floor_leads_to_the_next_before_the_server_answers()
    {
        var floor = new FloorPlan(TowerData.Instance.currentIndexTower);
        int tickets = TowerData.Instance.Tries(Openings.Tower);
        Levels.finishRoundId = 1;
        floor.OnWon();
        floor.Report();
        Assert.Equal((floor.Next, tickets - 1), Now());
        online.Settle();
        Assert.Equal((floor.Next, tickets - 1), Now());

        static (int, int) Now() => (TowerData.Instance.currentIndexTower, TowerData.Instance.Tries(Openings.Tower));
    }

    /// <summary>After a lost connection, players can be back in the tower before their victory is recorded.</summary>
    [Fact]
    public void An_open_tower_shows_the_next_floor_when_the_last_one_is_booked()
    {
        GameUIManager.Open(UIModule.TowerPanel);
        Assert.Equal("1", Next());
        online.Command("pass_tower", "1");
        Assert.Equal("2", Next());

        static string Next() =>
            GameUIManager.Get<TowerPanel>()!.FindGo("tower/Viewport/Content/floors").Children
                .Single(floor => floor.Find("chanllentBtn")!.Active).TextAt("number");
    }

    [Fact]
    public void Pressing_twice_for_new_goods_or_missions_pays_only_once()
    {
        online.Command("add_item", $"{Goods.Diamonds}_500");
        var (diamonds, market) = (Player.roleInfo.diamond, shop_type.All.First(row => row.paid_times > 0));
        GameUIManager.Open(UIModule.ReshBountyTaskPanel);
        for (int i = 0; i < 2; i++)
        {
            ShopRefreshes.Pay(market);
            GameUIManager.Get<ReshBountyTaskPanel>()!.OnCost();
        }
        online.Settle();
        Assert.Equal(diamonds - market.cost[1] - sundry.Goods(Bounties.NewForDiamonds)[0].num, Player.roleInfo.diamond);
    }

    /// <summary>On a slow connection, new missions can come while the player chooses cats for an old one.</summary>
    [Fact]
    public void Cats_stay_at_home_when_their_mission_is_gone()
    {
        online.Command("add_item", $"{Goods.Diamonds}_500");
        TownDataManger.SendGetTownBounty();
        online.Settle();
        Town.selectMissionObj = Town.townBountyGetInfo.mission_obj_list[0];
        Net.SendTownBountyRefreshType(BuyWith.Diamonds);
        online.Settle();
        Town.Choose(Ginger);
        Assert.True(Town.StartTask());
        online.Settle();
        Assert.False(Town.IsAway(Ginger));
    }

    [Fact]
    public void A_spent_tower_star_does_not_return_with_older_server_news()
    {
        List<int> shown = [];
        EventName.isTimeFinshResh.Hear(() => shown.Add(TowerData.Instance.StarsLeft));
        int stars = TowerData.Instance.StarsLeft;
        Net.SendTowerInfo();
        TowerData.Instance.Raise(0);
        online.Settle();
        online.Settle();
        Assert.NotEmpty(shown);
        Assert.All(shown, left => Assert.Equal(stars - 1, left));
    }

    /// <summary>The lesson in the temple waits until a god has received points.</summary>
    [Fact]
    public void Giving_a_god_one_or_five_points_completes_the_lesson()
    {
        List<int> learnt = [];
        EventName.completeGuide.Hear(learnt.Add);
        GameUIManager.Open(UIModule.TempleMainPanel);
        var god = GameUIManager.Get<TempleMainPanel>()!.pannelNode.GetAllInChildren<TempleCatItem>().First();
        var (one, five) = (god.FindButton("redBtn"), god.FindButton("blueBtn"));
        five.Clicked.Raise();
        Assert.Empty(learnt);
        one.Clicked.Raise();
        online.Command("add_item", $"{Goods.BlessingPoints}_5");
        five.Clicked.Raise();
        Assert.Equal([LessonAct.RaiseGod, LessonAct.RaiseGod], learnt);
    }

    [Fact]
    public void A_cat_that_moves_in_takes_the_badge_off_the_house()
    {
        GameUIManager.Open(UIModule.BuildTopPanel);
        online.Settle();
        var badge = GameUIManager.Get<BuildTopPanel>()!.pannelNode.GetAllInChildren<BuiildCell>()
            .First(house => house.Id == TownBuildings.CastleId).FindGo("plate/nameText/dot");
        Assert.True(badge.Active);
        Town.MoveIn(Ginger, TownBuildings.CastleId, 1);
        Assert.False(badge.Active);
    }

    /// <summary>At level 5 the castle has two places. Once they are full, the last one stays chosen.</summary>
    [Fact]
    public void A_second_cat_moves_into_the_next_free_place()
    {
        online.Command("town_set_building", $"{TownBuildings.CastleId}_5");
        online.Settle();
        GameUIManager.Open(UIModule.BuildHeroPanel, new OpenBuildData(TownBuildings.CastleId, 1));
        for (int i = 0; i < 2; i++)
            online.Game.Tap(GameUIManager.Get<BuildHeroPanel>()!.pannelNode.GetAllInChildren<HeroUpDeque>()
                .Select(cat => cat.FindGo("upBtn")).First(button => button.Active));
        Assert.Equal([1, 2], Town.GetHeroUpBuildSlots(TownBuildings.CastleId)!.Select(post => post.position));
    }

    /// <summary>A cat at the institute and the town's card shorten it, and the price follows the time.</summary>
    [Fact]
    public void Research_takes_as_long_as_its_screen_says()
    {
        const int Attack = 2011;
        online.Command("town_set_building", $"{TownBuildings.CastleId}_5");
        online.Command("town_set_building", $"{TownBuildings.Institute}_5");
        float alone = GameHelp.GetTechResearchTime(Attack);
        online.Command("recharge", $"{PrivilegeCards.Town}");
        Town.MoveIn(Ginger, TownBuildings.Institute, 1);
        float helped = GameHelp.GetTechResearchTime(Attack);
        Assert.True(helped < alone);
        Net.SendTownInstituteUpgrade(Attack, []);
        online.Settle();
        Assert.Equal(helped, Player.mainCityTechData[Attack].NeedTime);
    }

    [Fact]
    public void Buying_quick_passes_counts_only_after_the_server_confirms()
    {
        GameUIManager.Open(UIModule.BuySweepTimePanel);
        online.Game.Run(Attention.Noticing);
        var panel = GameUIManager.Get<BuySweepTimePanel>()!;
        var (levels, buy) = (Levels, panel.FindGo("Mid/costDiamondBtn").Get<Button>()!);
        var (visits, purchases) = (levels.sweetTimes, levels.daily_buy_quick_pass_times);
        int price = LevelRewards.QuickPassPrice(TableSet.Current).num;

        // Buys two, though the server knows of diamonds for only one.
        online.Command("add_item", $"{Goods.Diamonds}_{price - Player.roleInfo.diamond % price}");
        online.Command("reduce_item", $"{Goods.Diamonds}_{Player.roleInfo.diamond - price}");
        Player.roleInfo.diamond += price;
        online.Game.Tap(panel.FindGo("Mid/choice/more"));
        online.Game.Tap(buy.Object);
        Assert.False(buy.Interactable);
        online.Settle();
        Assert.Equal((visits + 1, purchases - 1, true, true),
            (levels.sweetTimes, levels.daily_buy_quick_pass_times, panel.isEnable, buy.Interactable));

        online.Command("add_item", $"{Goods.Diamonds}_{2 * price}");
        online.Game.Tap(panel.FindGo("Mid/choice/more"));
        online.Game.Tap(buy.Object);
        online.Settle();
        online.Game.Run(1);
        Assert.Equal((visits + 3, purchases - 3, false), (levels.sweetTimes, levels.daily_buy_quick_pass_times, panel.isEnable));
    }
}
