using System.Numerics;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;
using Xunit;

namespace Starstack.Desktop.Tests;

/// <summary>Opens every screen that has been written, for a player who has made some progress.</summary>
public sealed class EveryScreenTests(EveryScreenTests.Session session) : IClassFixture<EveryScreenTests.Session>
{
    const int Ginger = 1101;

    static readonly EquipmentObj Sword = new() { id = 41003, lv = 2 };
    static readonly List<itemInfo> Rewards = [new(Goods.Diamonds, 5)];

    /// <summary>Data for screens that can't open without it.</summary>
    public static readonly Dictionary<ScreenName, object> Data = new()
    {
        [UIModule.NetworkErrorPanel] = new NetworkErrorPanel.OpenData(LoginStateType.Maintenance, IsOnline: false),
        [UIModule.LoginFailedPanel] = "reqTask",
        [UIModule.WaitPanel] = "...",
        [UIModule.ShowItemTextPanel] = Rewards,
        [UIModule.FunctionOpenPanel] = new List<function_open> { function_open.Get(Openings.Summons)! },
        [UIModule.PlotPanel] = 1,
        [UIModule.CommonTipBoxPanel] = new CommonTipBoxData("Buy?", "Really?", "Yes", "No"),
        [UIModule.AdTestPanel] = new Action<string>(_ => { }),
        [UIModule.StoreTestPanel] = new StoreTestPanel.OpenData("TEST 1.00", _ => { }),
        [UIModule.LevelBoxPanel] = new LevelBoxPanel.OpenData([121, 122, 123], 1),
        [UIModule.GetRewardPanel] = Rewards,
        [UIModule.GetRewardArtifactPanel] = Rewards,
        [UIModule.MainLevelSweetRewardPanel] = Rewards,
        [UIModule.TowerRewardPanel] = Rewards,
        [UIModule.CommonGetRewardPanel] = Rewards,
        [UIModule.PropsItem] = Goods.Diamonds,
        [UIModule.PropWherePanel] = item.Get(Goods.Gold)!,
        [UIModule.PlayerInfoPanel] = new PlayerInfoPanel.OpenData(IsMirrorRole: false, IsSelf: false),
        [UIModule.MailDetailPanel] = new EmailInfo { cfg_id = 1, state = Letters.New, item_list = Rewards },
        [UIModule.RankingRewardPanel] = 1,
        [UIModule.DailySigninBuyPanel] = 3,
        [UIModule.OpenQuenePanelUI] = 4,
        [UIModule.HeroUpGradeUI] = new HeroUpGradeUI.OpenData(Ginger, [cat.Get(Ginger)!], IsPreview: false),
        [UIModule.BreakThroughAndAwakeTip] = new BreakThroughAndAwakeTip.OpenData(Ginger, HeroUpGradePanelType.Surmount, ByLevel: true),
        [UIModule.HeroUpGradesTip] = new HeroUpGradesTip.OpenData(Ginger),
        [UIModule.LevelUpUsePropPanel] = new LevelUpUsePropPanel.OpenData(PopUpsType.ExpProp, Ginger),
        [UIModule.AttributeDetailPanel] = false,
        [UIModule.HeroEquipInfoPanel] = new HeroEquipInfoPanel.OpenData(1, EquipmentType.Weapon, Ginger, IsShow: false, Sword.id),
        [UIModule.HeroLevelEquipPanel] = new HeroLevelEquipPanel.OpenData(0, Ginger, EquipmentType.Weapon),
        [UIModule.EquipmentSynthesizeSuccessPanel] =
            new EquipmentSynthesizeSuccessPanel.OpenData(Sword, new() { id = 41004, lv = 2, hero_id = Ginger }),
        [UIModule.BatchEquipmentSynthesisPanel] = new List<EquipmentMaterial> { new(Sword, [Sword], 3) },
        [UIModule.ArtifactInfoPanel] = new ArtifactInfoPanel.OpenData([2]),
        [UIModule.CallCatCardPanel] =
            new DrawResult(12, [new() { source_item = new(Ginger, 1) }, new() { source_item = new(Goods.Gold, 5) }]),
        [UIModule.CallCatShowPanel] = new CallCatShowPanel.OpenData([new(Ginger, 1)], IsShowRewardPanel: false),
        [UIModule.CallLoveHeroPanel] = 13,
        [UIModule.CallCatProbabilityInfoPanel] = Draws.Heroes,
        [UIModule.CallCatHolyBoxPanel] = new DrawResult(21, [new() { source_item = new(50103, 1) }]),
        [UIModule.ShopConfirmPurchasePanel] = new ShopConfirmPurchasePanel.OpenData(shop_goods.Get(1001)!, 5),
        [UIModule.RefreshShopNoticePanel] = shop_type.Get(2)!,
        [UIModule.BuyPanel] = campaign_ui.Get(101)!,
        [UIModule.TowerChalleng] = tower.Get(1)!,
        [UIModule.LevelExpeditionSettlementPannel] = Rewards,
        [UIModule.WinArenaPanel] = new ArenaResult(new() { item_list = Rewards }, IsSkinBattle: true),
        [UIModule.FailArenaPanel] = new ArenaResult(new() { item_list = Rewards }, IsSkinBattle: true),
        [UIModule.LevelPrompt] = levelResult.None,
        [UIModule.RandomEvent_1] = new levelRandomEvent(0, 1, 1),
        [UIModule.RandomEvent_2] = new levelRandomEvent(0, 2, 2),
        [UIModule.RandomEvent_3] = new levelRandomEvent(0, 3, 0),
        [UIModule.RandomEvent_4] = new levelRandomEvent(0, 4, 1),
        [UIModule.IsCanBuildPanel] = (int)ResourceType.GoldBuild,
        [UIModule.AllBuildLevelUpPanel] = (int)ResourceType.GoldBuild,
        [UIModule.BuildHeroPanel] = new OpenBuildData((int)ResourceType.GoldBuild, 1),
        [UIModule.BuildingDetailPanel] = (int)ResourceType.GoldBuild,
        [UIModule.ItemBoostPanel] = 2011,
        [UIModule.ConfirmSpeedupPanel] = new ConfirmSpeedupPanel.OpenData(2011, Rewards, 300),
        [UIModule.BountyDetailHeroPanel] = new MissionObj { mission_id = Bounties.Always },
        [UIModule.ImmediatelyFinshBountyTask] =
            new MissionObj { mission_id = Bounties.Always, finish_timestamp = (int)DateTimeOffset.UtcNow.ToUnixTimeSeconds() },
        [UIModule.FireInfoPanel] = new CatEntity(cat.Get(Ginger)!, 2),
        [UIModule.HeroInfoUI] = new CatEntity(cat.Get(Ginger)!, 2),
        [UIModule.FireHeroShowPanel] = default(Vector3),
        [UIModule.WeapenAllTipsPannel] = new EquipInfo(item.Get(91101)!, []),
    };

    /// <summary>All but the two start screens: they would sign in again. <see cref="Session"/> starts with one of them.</summary>
    public static IEnumerable<TheoryDataRow<string>> Screens => UIModule.All
        .Where(screen => screen != UIModule.GameLoading && screen != UIModule.LoadingPannel)
        .Select(screen => new TheoryDataRow<string>(screen.Name));

    /// <summary>Everything that goes wrong in a screen or one of its parts is logged: errors, missing nodes and pictures.</summary>
    [Theory, MemberData(nameof(Screens))]
    public void A_screen_opens_and_closes_without_warnings_or_errors(string name)
    {
        var screen = UIModule.Find(name)!;
        GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
        session.Run();
        GameUIManager.SwichLanguangPanel();
        GameUIManager.Close(screen);
        session.Run();
        Assert.Empty(session.TakeComplaints());
    }

    /// <summary>A text that is too long even at its smallest reaches beyond its place, mostly in just one language.</summary>
    [Theory, MemberData(nameof(Screens))]
    public void Texts_of_a_screen_fit_in_all_languages(string name)
    {
        const float Near = 2;
        var (screen, usual) = (UIModule.Find(name)!, State.langType);
        List<string> beyond = [];
        foreach (var language in (langageType[])[langageType.zh, langageType.tw, langageType.en])
        {
            LanguageToggle.Choose(language);
            GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
            session.Run();
            beyond.AddRange(GameUIManager.GetBasePannel(screen)!.pannelNode.GetAllInChildren<Label>()
                .Where(label => label.Object.Shown && ReachesOut(label)).Select(label => label.Text));
            GameUIManager.Close(screen);
            session.Run();
        }
        LanguageToggle.Choose(usual);
        Assert.Empty(beyond);

        static bool ReachesOut(Label label) => !label.Wraps && label.BoxOf(label.Count).X - label.BoxOf(0).X > label.Box.Width + Near;
    }

    [Theory]
    [InlineData(nameof(UIModule.HeroListUI), typeof(cat_qualup), nameof(cat_qualup.catlistQualityName))]
    [InlineData(nameof(UIModule.HeroUpGradeUI), typeof(cat_qualup), nameof(cat_qualup.number_res))]
    [InlineData(nameof(UIModule.HeroUpGradesTip), typeof(cat_qualup), nameof(cat_qualup.head_frame))]
    [InlineData(nameof(UIModule.HeroUpGradesTip), typeof(cat_qualup), nameof(cat_qualup.block_res))]
    [InlineData(nameof(UIModule.HeroListUI), typeof(cat), nameof(cat.quality_res))]
    [InlineData(nameof(UIModule.CallLoveHeroPanel), typeof(cat), nameof(cat.quality_res))]
    [InlineData(nameof(UIModule.CallCatShowPanel), typeof(cat), nameof(cat.quality_res))]
    [InlineData(nameof(UIModule.CallMainPanel), typeof(recruit_type), nameof(recruit_type.ad_res))]
    [InlineData(nameof(UIModule.FireInfoPanel), typeof(quality_res), nameof(quality_res.item_frame))]
    [InlineData(nameof(UIModule.FireInfoPanel), typeof(quality_res), nameof(quality_res.info_name_bg))]
    [InlineData(nameof(UIModule.TowerChalleng), typeof(gameplay_manage), nameof(gameplay_manage.entrance_banner))]
    [InlineData(nameof(UIModule.TempleMainPanel), typeof(temple_catgod), nameof(temple_catgod.cat_frame1))]
    public void Screens_show_the_pictures_named_in_tables(string name, Type table, string column)
    {
        const string Other = "treasure-box-open";
        var (screen, rows, field) = (UIModule.Find(name)!, TableSet.Current.Find(table)!.Rows, table.GetField(column)!);
        object?[] usual = [.. rows.Select(field.GetValue)];
        foreach (var row in rows) field.SetValue(row, Other);
        GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
        session.Run();
        var pictures = GameUIManager.GetBasePannel(screen)!.pannelNode.GetAllInChildren<Image>().Where(image => image.Object.Shown)
            .Select(image => image.Sprite?.Name).ToArray();
        for (int i = 0; i < usual.Length; i++) field.SetValue(rows[i], usual[i]);
        GameUIManager.Close(screen);
        Assert.Contains(Other, pictures);
    }

    [Fact]
    public void The_no_advert_card_hides_all_advert_texts()
    {
        string[] words = [.. new[] { 1513, 1516, 2062 }.Select(id => Text(id))];
        var card = new PrivilegeCardObj { id = PrivilegeCards.NoAdverts };
        List<string> told = [];
        Town.privilege_card_obj_list.privilege_card_obj_list.Add(card);
        foreach (var screen in Screens.Select(row => UIModule.Find(row.Data)!))
        {
            GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
            var labels = GameUIManager.GetBasePannel(screen)!.pannelNode.GetAllInChildren<Label>().Where(label => label.Object.Shown);
            told.AddRange(labels.Where(label => words.Any(label.Text.Contains)).Select(label => label.Object.Path));
            GameUIManager.Close(screen);
        }
        Town.privilege_card_obj_list.privilege_card_obj_list.Remove(card);
        Assert.Empty(told);
    }

    /// <summary>The press was meant for what was there before the window.</summary>
    [Theory]
    [InlineData(nameof(UIModule.ResurrectionEndUI), "disregardBtn")]
    [InlineData(nameof(UIModule.PauseEndUI), "Root/exitBtn")]
    [InlineData(nameof(UIModule.RandomEvent_1), "rootNode/ItemNode1")]
    [InlineData(nameof(UIModule.RandomEvent_2), "rootNode/ItemNode2")]
    [InlineData(nameof(UIModule.RandomEvent_4), "rootNode/closeDealBtn")]
    [InlineData(nameof(UIModule.LevelExpeditionMainPannel), "down/content/buttonJoin/yes")]
    [InlineData(nameof(UIModule.OpenQuenePanelUI), "bg/sureButton")]
    [InlineData(nameof(UIModule.LevelExpeditionReadyPannel), "away/goHomeBtn")]
    public void A_press_just_as_a_window_opens_clicks_none_of_its_buttons(string name, string path)
    {
        var screen = UIModule.Find(name)!;
        // Nothing else is above it.
        GameUIManager.OnCloseAll();
        GameUIManager.Open(screen, Data.GetValueOrDefault(screen));
        var (input, button) = (Stage.Current.Input, GameUIManager.GetBasePannel(screen)!.FindButton(path));
        // On the walk, yes and no show only when a gambler or witch asks.
        button.Object.Parent!.Active = true;
        bool decided = false;
        button.Clicked.Add(() => decided = true);
        Stage.Current.Step();
        var middle = button.Object.ToWorld(new Vector3(button.Box.Rect.Center, 0));
        input.Press(new(middle.X, middle.Y));
        Stage.Current.Step();
        Assert.Equal(button.Object.Path, input.Under?.Path);
        input.Release(input.Position);
        Stage.Current.Step();
        GameUIManager.Close(screen);
        session.Run();
        Assert.False(decided);
        session.TakeComplaints();
    }

    [Theory]
    [InlineData(nameof(UIModule.WinArenaPanel))]
    [InlineData(nameof(UIModule.LevelExpeditionSettlementPannel))]
    public void The_music_pauses_only_while_a_result_shows(string name)
    {
        static bool Plays() => SoundManager.Instance.IsPlaying("sunbeam", music: true);
        var screen = UIModule.Find(name)!;
        GameHelp.PlayRandomMusic(SoundType.MainMenu);
        session.Run();
        GameUIManager.Open(screen, Data[screen]);
        Assert.False(Plays());
        GameUIManager.Close(screen);
        Assert.True(Plays());
    }

    [Fact]
    public void Starting_up_logs_no_warnings_or_errors() => Assert.Empty(session.OnTheWay);

    public sealed class Session : IDisposable
    {
        readonly string saves = Directory.CreateTempSubdirectory("starstack-").FullName;
        readonly GameSession game;
        readonly List<string> complaints = [];

        public Session()
        {
            game = new GameSession(new GameOptions { SaveFolder = saves, Seed = 1, DeveloperServer = true });
            game.Stage.Log.Output = null;
            game.Stage.Log.Written += (text, _, level) =>
            {
                if (level != LogLevel.Log && !Expected(text)) complaints.Add(text);
            };
            game.Start();
            game.Stage.Step();
            game.Server!.Start();
            const int LongestWay = 60 * 60;
            for (int steps = 0; State.worldState != WorldState.MainCity; steps++, Step())
            {
                if (game.Server.Failure is { } why) Assert.Fail(why.ToString());
                Assert.True(steps < LongestWay, "the player never got home");
            }
            Net.SendItemGM("pass_level", "1205");
            Net.SendItemGM("open_function", "");
            // These get the uids 1 and 2, which Data refers to.
            Net.SendItemGM("add_item", $"{Sword.id}_1");
            Net.SendItemGM("add_item", "50204_1");
            // One of the gods has a blessing to give.
            Net.SendItemGM("add_item", $"{Goods.BlessingPoints}_1");
            Net.SendTempleLvUp(1, 1);
            // New players start in the first level.
            LevelManager.Instance.GoHome();
            // The notice board needs the server's answer, which also opens it.
            TownDataManger.SendGetTownBounty();
            Run();
            GameUIManager.Close(UIModule.BountyHallPanel);
            OnTheWay = TakeComplaints();
        }

        /// <summary>Complaints from the start until the player was at home.</summary>
        public string[] OnTheWay { get; }

        /// <summary>Whether a log entry is no complaint: the game logs each sign-in, and screens that aren't written yet.</summary>
        static bool Expected(string text) => text.StartsWith("[com] ==Login") || text.EndsWith("doesn't exist yet");

        /// <summary>Lets half a second pass, and the server answer.</summary>
        public void Run()
        {
            for (int i = 0; i < 30 || GameNetWork.instance.Unanswered > 0; i++) Step();
        }

        public string[] TakeComplaints()
        {
            var taken = complaints.ToArray();
            complaints.Clear();
            return taken;
        }

        public void Dispose()
        {
            game.Dispose();
            Directory.Delete(saves, recursive: true);
        }

        void Step()
        {
            // On a busy machine the server takes longer than the game would wait.
            if (GameNetWork.instance.Unanswered > 0 || GameHttpManager.Instance.UnderWay > 0)
                SpinWait.SpinUntil(() => game.Stage.HasPosted, 5000);
            game.Stage.Step();
        }
    }
}
