using System.Numerics;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Doors to knock on, and the cards that come out of them.</summary>
public sealed class DoorScreenTests : IDisposable
{
    const int Blue = 11, Red = 12, Ticket = 22004, FineTicket = 22005;

    readonly GameStage game = new();

    public DoorScreenTests()
    {
        PlayerManager.instance.OnInit();
        ConfigManager.instance.OnInit();
        foreach (int opening in new[] { Openings.HeroDoors, Openings.TreasureBox }) Player.AddOpenFunctionList(opening, false);
        Levels.finishLevelId = 1206;
        Player.GetRecruitInfo(new RecruitGetInfo
        {
            type_obj_list = [.. recruit_type.All.Select(door => new RecruitInfo { recruit_type = door.id })],
        });
    }

    static IEnumerable<RecruitDrawInfo> Asked => GameNetWork.instance.Notes.Pending<RecruitDrawInfo>();

    public void Dispose() => game.Dispose();

    void Tap<T>(string node) where T : BasePannel => game.Tap(GameUIManager.Get<T>()!.FindGo(node));

    [Fact]
    public void A_knock_goes_to_the_door_in_the_middle()
    {
        GamePropsManager.instance.AddPropsCount(FineTicket, 10);
        GameUIManager.Open(UIModule.CallMainPanel);
        game.Run(0.5);
        var doors = GameUIManager.Get<CallMainPanel>()!.FindGo("callCatHero").GetInChildren<DoorCarousel>()!;
        var finger = GameStage.Middle(doors.Object);
        game.Drag(finger, finger - new Vector2(200, 0));
        game.Run(0.7);
        Assert.Equal(Red, doors.Door.id);

        Tap<CallMainPanel>("toggleList/UpQuality");
        Tap<CallMainPanel>("toggleList/Equitcloth");
        Tap<CallMainPanel>("callCatHero/tenNumBtn");
        Tap<CallMainPanel>("callCatHero/tenNumBtn"); // the first hasn't been answered
        Assert.Equal([new RecruitDrawInfo(Red, 2, 1)], Asked);

        // Without tickets and diamonds nothing is asked for.
        GameUIManager.Close(UIModule.CallMainPanel);
        GameNetWork.instance.Notes.RefuseAll();
        GameUIManager.Open(UIModule.CallMainPanel);
        game.Run(0.5);
        Assert.Equal(Blue, doors.Door.id);
        Tap<CallMainPanel>("callCatHero/oneNumBtn");
        Assert.Empty(Asked);
    }

    [Theory]
    [InlineData("oneNumBtn", DrawPayment.Free)]
    [InlineData("oneNumBtn", DrawPayment.Tickets)]
    [InlineData("tenNumBtn", DrawPayment.Tickets)]
    public void Paying_with_diamonds_asks_first(string button, DrawPayment before)
    {
        Player.roleInfo.diamond = 1000;
        if (before == DrawPayment.Free) Player.GetRecruit(Blue).left_free_times = 1;
        else GamePropsManager.instance.AddPropsCount(Ticket, 10);
        GameUIManager.Open(UIModule.CallMainPanel);
        game.Run(0.5);
        Assert.Equal([before], Knock());
        Player.GetRecruit(Blue).left_free_times = 0;
        GamePropsManager.instance.Dispose();
        Assert.Empty(Knock());
        game.Run(0.5);
        Tap<CommonTipBoxPanel>("bg/okButton");
        Assert.Equal([DrawPayment.Currency], Paid());
        Assert.Equal([DrawPayment.Currency], Knock());

        DrawPayment[] Knock()
        {
            Tap<CallMainPanel>("callCatHero/" + button);
            return Paid();
        }

        static DrawPayment[] Paid()
        {
            DrawPayment[] paid = [.. Asked.Select(draw => (DrawPayment)draw.draw_type)];
            GameNetWork.instance.Notes.RefuseAll();
            return paid;
        }
    }

    /// <summary>An advert brings a free knock, if today's limit allows one more.</summary>
    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(0, 0, false)]
    [InlineData(1, 300, false)]
    public void Adverts_play_only_for_a_free_knock(int left, int drawnToday, bool shown)
    {
        State.isRelease = false;
        (Player.GetRecruit(Blue).left_ad_free_times, Player.GetRecruit(Blue).daily_draw_times) = (left, drawnToday);
        GameUIManager.Open(UIModule.CallMainPanel);
        game.Run(0.5);
        Tap<CallMainPanel>("callCatHero/adverts/btnAd");
        game.Run(0.1);
        Assert.Equal((shown, !shown), (GameUIManager.isVisible(UIModule.AdTestPanel), GameUIManager.isVisible(UIModule.ShowTextPanel)));
    }

    [Fact]
    public void A_door_listed_twice_keeps_its_last_entry()
    {
        Player.GetRecruitInfo(new RecruitGetInfo
        {
            type_obj_list = [new() { recruit_type = Blue }, new() { recruit_type = Blue, left_free_times = 2 }],
        });
        Assert.Equal(2, Player.GetRecruit(Blue).left_free_times);
    }

    [Fact]
    public void Free_draws_are_counted_when_they_are_answered()
    {
        Player.GetRecruit(Blue).left_ad_free_times = 1;
        Net.SendRecruitAdBuyFreeTimes(Blue);
        Net.SendRecruitDraw(Blue, DrawPayment.Free, several: false);
        Net.SendRecruitDraw(Red, DrawPayment.Tickets, several: true);
        var counts = new List<(int, int, int)> { Counts };
        Answer(Protocol.Recruit.GetRecruitAdBuyInfo(), new EmptyRequest());
        Answer(Protocol.Recruit.GetRecruitDrawInfo(), new RecruitDrawObjInfo());
        Answer(Protocol.Recruit.GetRecruitDrawInfo(), new RecruitDrawObjInfo());
        Assert.Equal([(1, 0, 0), (0, 1, 0), (0, 0, 1), (0, 0, 1)], counts);
        Assert.Equal(10, Player.GetRecruit(Red).daily_draw_times);

        void Answer(string key, object answer)
        {
            Wire.Deliver(key, answer, request: counts.Count);
            counts.Add(Counts);
        }
    }

    static (int, int, int) Counts =>
        (Player.GetRecruit(Blue).left_ad_free_times, Player.GetRecruit(Blue).left_free_times, Player.GetRecruit(Blue).daily_draw_times);

    /// <summary>Whenever a player loses patience: before a card turns, while it turns, and when a hero is about to come.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.1)]
    [InlineData(0.6)]
    [InlineData(3.5)]
    [InlineData(100)]
    public void Each_new_hero_is_introduced_once(double patience)
    {
        int[] drawn = [Shush, 22041, Bucket, Tada, Tada, Majesty];
        var items = drawn.Select(id => new RecruitDrawObj { source_item = new(id, 1) }).ToList();
        items[2].converted_item_list = [new(31201, 10)]; // owned, and not rare: needs no introduction
        items[4].converted_item_list = [new(31302, 10)]; // was introduced with the card before
        items[5].converted_item_list = [new(31104, 10)]; // souls this rare are introduced, too
        GameUIManager.Open(UIModule.CallCatCardPanel, new DrawResult(Red, items));
        var cards = GameUIManager.Get<CallCatCardPanel>()!;
        var met = new List<string>();
        double waited = 0;
        for (int i = 0; i < 1200; i++)
        {
            game.Run(0.05);
            if (GameUIManager.isVisible(UIModule.CallCatShowPanel))
            {
                game.Run(0.4);
                met.Add(GameUIManager.Get<CallCatShowPanel>()!.FindTextMeshPro("Root/txtName/text").Text);
                Tap<CallCatShowPanel>("Root/btnClose");
            }
            else if (cards.FindGo("openBtn").Active && (waited += 0.05) > patience) Tap<CallCatCardPanel>("openBtn");
        }
        Assert.Equal([GameHelp.GetItemName(Shush), GameHelp.GetItemName(Tada), GameHelp.GetItemName(Majesty)], met);
        Assert.True(cards.FindGo("tenNumBtn").Active);
        Assert.All(cards.FindGo("cards").GetAllInChildren<CallCatCardItem>(), card => Assert.True(card.IsTurned));
    }

    /// <summary>The door was closed before the answer; now the player is at home, in a fight, or in a lesson.</summary>
    [Theory]
    [InlineData(true, 0, true)]
    [InlineData(false, 0, false)]
    [InlineData(true, 3201, false)]
    public void Cards_drawn_at_a_door_left_early_are_shown_at_home(bool home, int lesson, bool atOnce)
    {
        GameUIManager.Open(UIModule.CallMainPanel);
        game.Run(0.5);
        Tap<CallMainPanel>("closeBtn");
        if (home) GameUIManager.Open(UIModule.MainTabBarPanel);
        Player.executeGuideId = lesson;
        EventName.ServerRecruitDrawOne.Raise(new(Blue, [new() { source_item = new(22041, 1) }]));
        game.Run(1);
        Assert.Equal(atOnce, GameUIManager.isVisible(UIModule.CallCatCardPanel));
        Player.executeGuideId = 0;
        GameUIManager.Open(UIModule.MainTabBarPanel);
        game.Run(5);
        // The door is closed, so the player can't knock again.
        Assert.False(GameUIManager.Get<CallCatCardPanel>()!.FindGo("oneNumBtn").Active);
        Tap<CallCatCardPanel>("backBtn");
        game.Run(1);
        Assert.False(GameUIManager.isVisible(UIModule.CallCatCardPanel));
    }

    /// <summary>The button for the next draw appears where the one to open all cards was.</summary>
    [Theory]
    [InlineData(10, true)]
    [InlineData(0, false)]
    public void Impatient_taps_after_a_draw_spend_tickets_but_no_diamonds(int tickets, bool draws)
    {
        Player.roleInfo.diamond = 5000;
        GamePropsManager.instance.AddPropsCount(FineTicket, tickets);
        GameUIManager.Open(UIModule.CallMainPanel);
        GameUIManager.Get<CallMainPanel>()!.FindGo("callCatHero").GetInChildren<DoorCarousel>()!.Choose(recruit_type.Get(Red)!);
        var drawn = Enumerable.Repeat(new RecruitDrawObj { source_item = new(22041, 1) }, 10);
        GameUIManager.Open(UIModule.CallCatCardPanel, new DrawResult(Red, [.. drawn]));
        game.Run(2);
        Tap<CallCatCardPanel>("openBtn");
        for (int i = 0; i < 10; i++)
        {
            game.Run(0.7);
            Tap<CallCatCardPanel>("tenNumBtn");
        }
        Assert.Equal(draws, Asked.Any());
        if (draws) return;
        game.Run(2);
        Tap<CallCatCardPanel>("tenNumBtn");
        Assert.Equal([new RecruitDrawInfo(Red, (int)DrawPayment.Currency, 1)], Asked);
    }

    [Theory]
    [InlineData(Draws.Heroes)]
    [InlineData(Draws.Treasures)]
    public void Tapping_back_twice_buys_nothing(int kind)
    {
        Player.roleInfo.diamond = 5000;
        GameUIManager.Open(UIModule.CallMainPanel, kind);
        var result = kind == Draws.Heroes ? UIModule.CallCatCardPanel : UIModule.CallCatHolyBoxPanel;
        GameUIManager.Open(result,
            new DrawResult(recruit_type.All.First(door => door.type_group == kind).id, [new() { source_item = new(22041, 1) }]));
        game.Run(5);
        var back = GameStage.Middle(GameUIManager.GetBasePannel(result)!.FindGo("backBtn"));
        for (int i = 0; i < 3; i++)
        {
            game.Drag(back, back);
            game.Run(1);
        }
        Assert.False(GameUIManager.isVisible(result));
        Assert.Empty(Asked);
    }

    [Fact]
    public void Cards_of_the_next_draw_always_start_face_down()
    {
        var drawn = new DrawResult(Blue, [new RecruitDrawObj { source_item = new(22041, 1) }]);
        GameUIManager.Open(UIModule.CallCatCardPanel, drawn);
        var card = GameUIManager.Get<CallCatCardPanel>()!.FindGo("cards").GetInChildren<CallCatCardItem>()!;
        while (!card.IsTurned) game.Run(0.01);
        GameUIManager.Open(UIModule.CallCatCardPanel, drawn);
        game.Run(0.5);
        Assert.False(card.IsTurned);
    }

    [Fact]
    public void New_heroes_are_shown_one_by_one_before_the_list_of_gifts()
    {
        GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, [new(Sunny, 1)], isShowRewardPanel: true, [new(Sunny, 1), new(Goods.Gold, 5)]);
        GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, [new(31301, 10)], isShowRewardPanel: false);
        foreach (int hero in new[] { Sunny, Shush })
        {
            game.Run(0.5);
            Assert.Equal(GameHelp.GetItemName(hero), GameUIManager.Get<CallCatShowPanel>()!.FindTextMeshPro("Root/txtName/text").Text);
            Assert.False(GameUIManager.isVisible(UIModule.GetRewardPanel));
            Tap<CallCatShowPanel>("Root/btnClose");
        }
        Assert.Equal((false, true), (GameUIManager.isVisible(UIModule.CallCatShowPanel), GameUIManager.isVisible(UIModule.GetRewardPanel)));
    }

    [Fact]
    public void Gifts_of_an_interrupted_hero_show_are_not_listed_after_the_next_one()
    {
        GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, [new(Sunny, 1)], isShowRewardPanel: true, [new(Sunny, 1), new(Goods.Gold, 5)]);
        GameUIManager.OnCloseAll();
        GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, [new(Shush, 1)], isShowRewardPanel: true);
        game.Run(0.5);
        Tap<CallCatShowPanel>("Root/btnClose");
        Assert.Equal((false, false),
            (GameUIManager.isVisible(UIModule.CallCatShowPanel), GameUIManager.isVisible(UIModule.GetRewardPanel)));
    }
}
