using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>A level that is interrupted goes on with the next start.</summary>
public sealed class ResumeTests : IDisposable
{
    /// <summary>Five rounds without a story.</summary>
    const int Quiet = 1104, ArmourLesson = 40;

    readonly OnlineGame online = new(isWhole: true);

    public ResumeTests()
    {
        online.SignIn("tester");
        LevelManager.Instance.GoHome();
        online.Command("pass_level", "1103");
        online.Command("add_item", $"{Goods.TeamExperience}_500");
        // The second line-up fights. It is a copy of the first, without the last hero.
        HeroQueues.Select(1);
        HeroQueues.Place(HeroQueues.Current.FindLastIndex(hero => hero > 0), 0);
        // The player has had the lesson that covers the board when this level begins.
        Player.SaveGuideId(ArmourLesson);
        Net.SendSetGuideInfo(ArmourLesson);
        online.Settle();
        Enter();
    }

    static LevelLogic Logic => LevelManager.Instance.lvlLogic;
    static GameCatManager Cats => GameCatManager.instance;
    static GameEquipManager Gear => GameEquipManager.instance;

    public void Dispose() => online.Dispose();

    void Enter()
    {
        LevelManager.Instance.EnterLevel(LevelType.level, Quiet);
        Ready();
    }

    /// <summary>Waits until the player can arrange cats, or has won the level.</summary>
    void Ready() => online.Until(() => Logic.levelParam.isGameOver && GameUIManager.isVisible(UIModule.WinEndUI)
        || State.worldState == WorldState.Combine && !State.isResumeLevel && GameUIManager.isVisible(UIModule.LevelUIPannel));

    void PowerCut()
    {
        online.Restart();
        online.SignIn("tester");
        Ready();
    }

    void LoseConnection()
    {
        online.LoseConnection();
        Ready();
    }

    /// <summary>Signs in again from the start screen, like a player after a long break.</summary>
    void SignInAgain()
    {
        SignInCourse.BeginAnew();
        online.SignIn("tester");
        Ready();
    }

    /// <summary>All that a player would miss.</summary>
    string Everything() => $"line-up {State.currentHeroQueueId}: {string.Join(", ", Logic.levelParam.catList)}, "
        + $"{Logic.levelParam.liveWallCount} hearts, {Logic.levelParam.reliveCount} revivals, {Player.levelInfo.inLevelCatMoney} coins, "
        + $"{Logic.GetCatLimitCount()} places, {Cats.Get2StarNum()} star-ups, "
        + $"cats: {string.Join(", ", Cats.GetAllEntities().Select(Describe).Order())} and {string.Join(", ", Cats.GetWaiting())}, "
        + $"gear: {string.Join(", ", Gear.GetCombineEquips().Select(piece => piece.equipInfo).Concat(Gear.GetWaiting()).Select(Describe).Order())}";

    /// <summary>The gear on the shelf. Waiting gear moves there by itself.</summary>
    static HashSet<string> Shelf() =>
        [.. Gear.GetCombineEquips().Select(piece => $"{MapManager.Map.GetMapTile(piece.equipInfo.landId)} {Describe(piece.equipInfo)}")];

    /// <summary>A cat's tile, kind, stars and gear. Fighting cats count on the tile they return to.</summary>
    static string Describe(Entity cat)
    {
        var (row, column) = MapManager.Map.GetMapTile(Cats.HomeOf(cat));
        return $"{row},{column} {cat.entityInfo.resConfigId}*{cat.entityInfo.baseAtrribute.starLv} {string.Join(' ', cat.entityInfo.inWarEquipInfo.GetEquipList().Select(Describe))}";
    }

    static string Describe(EquipInfo piece) => $"{piece.itemInfo.id}({string.Join('+', piece.equipSkillIds)})";

    /// <summary>Makes something happen at random: the player acts or gains something, or a round starts or ends.</summary>
    void Play(RandomSource random)
    {
        switch (random.Range(0, 11))
        {
            case 0 or 1 or 2: Press(EventName.CreateRandEntity); break;
            case 3: Press(EventName.AutoCombine); break;
            case 4: Press(EventName.SortEntity); break;
            case 5: Press(EventName.ExtendsCount); break;
            case 6: EventName.AddCatMoneny.Raise(30); break;
            case 8 or 9: Gear.AddEquip(equip.All[random.Range(0, equip.All.Count)].id); break;
            case 10 when Gear.GetCombineEquips().FirstOrDefault() is { } piece && Cats.GetAllEntities() is [var cat, ..]:
                Gear.OnGive(piece, cat);
                break;
            case 7 when State.worldState == WorldState.Combine && !Cats.CheckCatEmpty(): Fight.Current.SetOut(); break;
            case 7 when State.worldState == WorldState.War:
                Logic.Decide(random.Next() < 0.6f ? levelResult.CatWin : levelResult.EnemyWin);
                break;
        }

        static void Press(Event button) => button.Raise();
    }

    [Fact]
    public void Interrupting_a_level_at_any_moment_loses_nothing()
    {
        const int Cuts = 40;
        var random = new RandomSource(7);
        for (int cuts = 0; cuts < Cuts; cuts++)
        {
            for (int i = random.Range(1, 8); i > 0; i--)
            {
                Play(random);
                online.Game.Run(random.Range(0, 1.5f));
            }
            if (Logic.levelParam.isGameOver) Enter();
            var (round, everything, shelf) = (Logic.Rounds.Index, Everything(), Shelf());
            bool isDecided = State.roundState == RoundState.Ready || State.worldState == WorldState.War && Logic.levelParam.isRoundEnd;
            if (State.worldState != WorldState.Combine || random.Next() < 0.4f) PowerCut();
            else if (random.Next() < 0.5f) LoseConnection();
            else SignInAgain();
            if (Logic.levelParam.isGameOver)
            {
                Assert.True(isDecided && round == Logic.levelParam.curTotalRound - 1);
                Enter();
                continue;
            }
            Assert.Equal(everything, Everything());
            Assert.Subset(Shelf(), shelf);
            // A round that was won isn't repeated.
            Assert.InRange(Logic.Rounds.Index, round, isDecided ? round + 1 : round);
        }
    }

    /// <summary>
    /// Breaks the connection twice, the second time during the sign-in: then the game requests even the chosen difficulty again.
    /// </summary>
    void LoseConnectionTwice()
    {
        online.Command("open_function", "");
        PlayerPrefsDataManger.Instance.SetLevelDataDifficulty(Difficulties.Elite);
        online.Game.Run(1.1);
        int starts = online.Starts;
        online.Server.Hold(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info);
        Net.SendItemGM("close_socket", "");
        online.Until(() => online.Server.HeldBack.Length > 0);
        GameNetWork.instance.NetConnect(isConnectAgain: true);
        online.Server.Release();
        online.Until(() => online.Starts > starts);
    }

    [Fact]
    public void A_level_keeps_its_difficulty_when_the_connection_breaks_twice()
    {
        LoseConnectionTwice();
        Ready();
        Assert.Equal(Difficulties.Normal, Logic.levelParam.levelDifficulty);
    }

    [Fact]
    public void Home_shows_an_open_level_after_the_connection_breaks_twice()
    {
        LevelManager.Instance.GoHome();
        LoseConnectionTwice();
        Assert.Equal((Quiet, Difficulties.Normal), (Logic.levelParam.curLevelId, Logic.levelParam.levelDifficulty));
    }

    /// <summary>The last level is open at each difficulty, so home could show any.</summary>
    [Fact]
    public void A_new_sign_in_restores_the_chosen_difficulty_not_that_of_the_last_fight()
    {
        online.Command("open_function", "");
        online.Command("pass_level", $"{level.All[^1].id}_{Difficulties.Elite}");
        LevelManager.Instance.GoHome();
        Logic.levelParam.SetLevelDifficulty(Difficulties.Master);
        LevelManager.Instance.EnterLevel(LevelType.temple, 101);
        Ready();
        SignInCourse.BeginAnew();
        online.SignIn("tester");
        Assert.Equal((level.All[^1].id, Difficulties.Normal), (Logic.levelParam.curLevelId, Logic.levelParam.levelDifficulty));
    }

    [Fact]
    public void Waiting_cats_and_gear_are_not_lost()
    {
        for (int i = 0; i < 14; i++) Gear.AddEquip(91101 + i % 4 * 100);
        for (int i = 0; i < 7; i++) Cats.OnDropCat(1101, 1 + i);
        Gear.AddEquip(91101);
        online.Game.Run(1);
        var everything = Everything();
        Assert.Equal((2, 1), (Cats.GetWaiting().Count, Gear.GetWaiting().Count));
        PowerCut();
        online.Game.Run(1);
        Assert.Equal(everything, Everything());
    }

    /// <summary>After an interruption between two rounds, the same things are offered again until the player has chosen.</summary>
    [Fact]
    public void An_unanswered_offer_is_repeated_after_an_interruption()
    {
        const int Quartermaster = 2; // its round, counted from 0
        (State.isJumpRound, State.jumpRoundId) = (true, Quartermaster - 1);
        Enter();
        State.isJumpRound = false;
        Cats.OnDropCat(1101, 1);
        Fight.Current.SetOut();
        online.Game.Run(1.5);
        Logic.Decide(levelResult.CatWin);
        online.Until(() => Logic.Rounds.LastFinished == Quartermaster - 1);
        online.Game.Run(0.05);
        PowerCut();
        var offered = Offered();
        PowerCut();
        Assert.Equal(offered, Offered());
        LoseConnection();
        Assert.Equal(offered, Offered());
        SignInAgain();
        Assert.Equal(offered, Offered());
        online.Game.Run(Attention.Noticing);
        online.Game.Tap(GameUIManager.Get<RandomEvent_1>()!.FindGo("rootNode/ItemNode1"));
        online.Until(() => !State.isTriggerUiRandomEvent);
        online.Game.Run(0.1);
        var everything = Everything();
        PowerCut();
        online.Game.Run(1);
        Assert.Equal((Quartermaster, false, everything), (Logic.Rounds.Index, State.isTriggerUiRandomEvent, Everything()));

        string Offered()
        {
            online.Until(() => GameUIManager.isVisible(UIModule.RandomEvent_1));
            return string.Join(", ", Enumerable.Range(1, 3).Select(i =>
                GameUIManager.Get<RandomEvent_1>()!.FindGo($"rootNode/ItemNode{i}/nameTxt").Get<Label>()!.Text));
        }
    }

    /// <summary>The game may end while yarn is on its way to a cat, or while coins fly to the purse.</summary>
    [Fact]
    public void Changes_are_saved_wholly_or_not_at_all()
    {
        const int Yarn = 92013;
        Cats.CreateCat(MapManager.Map.GetTileLandId(12, 3), 1101, 1);
        Gear.AddEquip(Yarn);
        online.Game.Run(0.1);
        PowerCut();
        online.Game.Run(0.5);
        Assert.Equal([2], Cats.GetAllEntities().Select(cat => cat.Stars));

        int coins = Player.levelInfo.inLevelCatMoney;
        Fight.Current.SetOut();
        ItemDropManager.instance.AddItemDrop(default, 1, LevelLogic.CatCoin, DropItemType.money, 1);
        Logic.Decide(levelResult.EnemyWin);
        online.Game.Run(0.1);
        PowerCut();
        Assert.Equal((3, coins), (Logic.levelParam.liveWallCount, Player.levelInfo.inLevelCatMoney));
    }

    [Fact]
    public void Cats_of_a_blessing_are_offered_even_if_the_level_is_interrupted_at_once()
    {
        AttributeManager.AddBless(BlessType.ReinforcementLevel, 2);
        Enter();
        online.Game.Run(0.1);
        PowerCut();
        AttributeManager.AddBless(BlessType.ReinforcementLevel, 2);
        online.Until(() => GameUIManager.isVisible(UIModule.RandomEvent_2));
    }

    /// <summary>Interruptions bring no gain, either: no second revival or offer, and no unit that was summoned for one fight.</summary>
    [Fact]
    public void Resuming_a_level_restores_what_was_left_and_no_more()
    {
        (State.isJumpRound, State.jumpRoundId) = (true, 2);
        Enter();
        online.Until(() => !Logic.Rounds.HasOffer);
        Logic.levelParam.reliveCount = 0;
        Logic.SetHearts(2);
        Cats.OnDropCat(1101, 3);
        EventName.CallCatLvlUseNum.Raise(2);
        Fight.Current.SetOut();
        Assert.NotNull(Cats.DynamicAddCat(MapManager.Map.GetTileLandId(12, 0), 1101, 4, ModelDir.right, 1101, CampType.Player));
        EventName.lvlPropertyChange.Raise();
        online.Game.Run(0.1);
        PowerCut();
        Assert.Equal((2, 2, 0, 2), (Logic.Rounds.Index, Logic.levelParam.liveWallCount, Logic.levelParam.reliveCount, Cats.Get2StarNum()));
        Assert.Equal([3], Cats.GetAllEntities().Select(cat => cat.Stars));
        Assert.Equal((false, false), (Logic.Rounds.HasOffer, Logic.isNotDamageWall()));
    }

    [Fact]
    public void A_level_of_another_version_of_the_game_is_dropped()
    {
        online.Game.Run(2);
        PlayerPrefsUtils.SetStringPlayerPrefs(PlayerPrefNet.version, "another", true);
        online.Settle();
        online.Restart();
        online.SignIn("tester");
        online.Game.Run(3);
        Assert.Equal((WorldState.MainCity, false), (State.worldState, State.isResumeLevel));
    }

    /// <summary>The server has recorded the victory, but the game ends before it has reported that no level is left to resume.</summary>
    [Fact]
    public void A_victory_is_booked_once_even_if_the_game_ends_right_after_it()
    {
        (State.isJumpRound, State.jumpRoundId) = (true, Logic.levelParam.curTotalRound - 1);
        Enter();
        Cats.OnDropCat(1101, 1);
        Fight.Current.SetOut();
        online.Game.Run(1.5);
        var open = PlayerPrefsUtils.GetStringPlayerPrefs(PlayerPrefNet.LevelCache);
        Logic.Decide(levelResult.CatWin);
        online.Until(() => GameUIManager.isVisible(UIModule.WinEndUI));
        for (int frames = 0; frames < 30 && GameNetWork.instance.Unanswered > 0; frames++)
        {
            Thread.Sleep(10);
            online.Game.Stage.Step();
        }
        var (gold, stamina) = (Player.roleInfo.gold, Player.roleInfo.stamina);
        PowerCut();
        Assert.Equal((true, false), (GameUIManager.isVisible(UIModule.WinEndUI), GameUIManager.isVisible(UIModule.LevelTipPanel)));
        online.Settle();
        Assert.Equal((gold, stamina), (Player.roleInfo.gold, Player.roleInfo.stamina));
        Assert.NotEmpty(Logic.levelParam.levelRewards);
        // Signing in again after a victory leads home, though the server may not know yet that the level is over.
        online.Game.Run(1.5);
        Net.SendPlayerPrefsSet(PlayerPrefNet.LevelCache, open);
        online.Settle();
        SignInCourse.BeginAnew();
        online.SignIn("tester");
        online.Game.Run(1);
        Assert.Equal((true, gold), (GameUIManager.isVisible(UIModule.MainlevelsUI), Player.roleInfo.gold));
    }

    [Theory]
    [InlineData("{", false)]
    [InlineData("[]", false)]
    [InlineData("AAAA", false)]
    [InlineData("""{"levelCacheBaseInfo":null,"levelCacheCatInfoDic":null}""", false)]
    [InlineData("""{"levelCacheBaseInfo":{"levelId":77}}""", false)]
    [InlineData("""{"levelCacheBaseInfo":{"levelId":1104,"roundIndex":99}}""", false)]
    [InlineData("""{"levelCacheBaseInfo":{"levelId":1104,"liveWallCount":3,"offers":[null]},"levelCacheCatInfoDic":{"0":null,"1":{"characterResId":7},"2":{"characterResId":1101,"starLv":2,"rowIndex":12},"3":{"characterResId":1101,"starLv":3,"rowIndex":12}}}""", true)]
    public void A_broken_record_never_stops_the_start(string record, bool goesOn)
    {
        LevelManager.Instance.GoHome();
        online.Game.Run(2);
        Net.SendPlayerPrefsSet(PlayerPrefNet.LevelCache, record);
        online.Settle();
        online.Restart();
        online.SignIn("tester");
        if (goesOn) Ready();
        else online.Until(() => State.worldState == WorldState.MainCity && GameUIManager.isVisible(UIModule.MainlevelsUI));
        // The unknown cat is missing. Two cats had the same tile, so the second has moved to another.
        Assert.Equal(goesOn ? [2, 3] : [], Cats.GetAllEntities().Select(cat => cat.entityInfo.baseAtrribute.starLv));
    }

    /// <summary>Older saves, which had other field names for the gear on cats, can be resumed, too.</summary>
    [Theory]
    [InlineData("""{"equipId":9,"equipResId":91101,"posIndex":1,"equipSkillIds":[1,4]}""")]
    [InlineData("""{"itemId":91101,"skillIds":[1,4],"rowIndex":-100,"columIndex":-100}""")]
    public void Cats_of_a_resumed_level_still_wear_their_gear(string worn)
    {
        LevelManager.Instance.GoHome();
        online.Game.Run(2);
        var cat = $$"""{"characterResId":1101,"starLv":2,"rowIndex":12,"columIndex":0,"equipPosList":[{{worn}}]}""";
        Net.SendPlayerPrefsSet(PlayerPrefNet.LevelCache,
            """{"levelCacheBaseInfo":{"levelId":1104,"liveWallCount":3},"levelCacheCatInfoDic":{"1":""" + cat + "}}");
        online.Settle();
        PowerCut();
        Assert.Equal("12,0 1101*2 91101(1+4)", Describe(Assert.Single(Cats.GetAllEntities())));
    }
}
