using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>Letters, lists of the best and players' cards, with a real server behind them.</summary>
public sealed class PostAndPlacesTests : IDisposable
{
    readonly OnlineGame online = new();

    public PostAndPlacesTests() => online.SignIn("reader");

    public void Dispose() => online.Dispose();

    static SceneObject Open<T>(ScreenName screen, object? data = null) where T : BasePannel
    {
        GameUIManager.Open(screen, data);
        return GameUIManager.Get<T>()!.pannelNode;
    }

    void Tap(SceneObject node)
    {
        online.Game.Run(0.5);
        online.Game.Tap(node);
        online.Settle();
    }

    static SceneObject Row(SceneObject screen, string list, int number) => screen.Find(list)!.Get<UICircularScrollView>()!.CellOf(number)!;

    [Fact]
    public void A_letter_is_emptied_and_thrown_away()
    {
        online.Command("open_function", "");
        var box = Open<MailPanel>(UIModule.MailPanel);
        Tap(Row(box, "letters", 1));
        var letter = GameUIManager.Get<MailDetailPanel>()!.pannelNode;
        Assert.Equal((true, false), (letter.Find("takeBtn")!.Active, letter.Find("deleteBtn")!.Active));
        Tap(letter.Find("takeBtn")!);
        Assert.Equal((2, false), (GameHelp.GetPropNum(22041), GameHelp.CanClaimMailReward()));
        GameUIManager.Close(UIModule.GetRewardPanel);
        Tap(letter.Find("deleteBtn")!);
        Assert.Equal("0/100", box.TextAt("room/text"));
        Assert.True(box.Find("none")!.Active);
    }

    /// <summary>On a slow line, the answer about a letter comes when another one is open.</summary>
    [Fact]
    public void A_letter_keeps_its_gifts_while_another_is_emptied()
    {
        var letter = Open<MailDetailPanel>(UIModule.MailDetailPanel, Player.emailList[0]);
        EventName.OnReceiveCommonReward.Raise();
        Assert.True(letter.Find("takeBtn")!.Active);
    }

    /// <summary>The letter's paper grows into the empty space for gifts, but not over the title.</summary>
    [Fact]
    public void A_letter_without_gifts_shows_its_title()
    {
        var letter = Open<MailDetailPanel>(UIModule.MailDetailPanel, new EmailInfo { title = "A lost sock", state = Letters.New });
        Assert.Equal("A lost sock", letter.TextAt("title"));
        Assert.False(letter.Find("paper")!.Box.Contains(new(letter.Find("title")!.Position.X, letter.Find("title")!.Position.Y)));
    }

    /// <summary>The server tells of a new goal while the player is elsewhere.</summary>
    [Fact]
    public void One_press_takes_all_rewards_of_a_ranking()
    {
        online.Command("open_function", "");
        online.Command("pass_level", "1205");
        Assert.Equal(1, RedDotManager.instance.GetCount(RedConfig.RankRedPath));
        var goals = Open<RankingRewardPanel>(UIModule.RankingRewardPanel, (int)RankingType.MainStageRanking);
        int diamonds = Player.roleInfo.diamond;
        Tap(Row(goals, "rewardScrollView", 2).Find("btnReceive")!);
        Assert.Equal(diamonds + 20 + 30 + 40, Player.roleInfo.diamond);
        var gain = Assert.Single(GameUIManager.Get<GetRewardPanel>()!.pannelNode.Find("Middle/itemList/Viewport/Content")!.Children, cell =>
            cell.Active);
        Assert.Equal("90", gain.TextAt("count"));
        Assert.True(Row(goals, "rewardScrollView", 3).Find("received")!.Active);
        Assert.True(Row(goals, "rewardScrollView", 4).Find("nonHero")!.Active);
    }

    [Fact]
    public void A_new_name_costs_its_price_once_and_a_picture_nothing()
    {
        online.Command("pass_level", "1110");
        int diamonds = Player.roleInfo.diamond;
        var card = Open<PlayerInfoPanel>(UIModule.PlayerInfoPanel, new PlayerInfoPanel.OpenData(false, false));
        var question = Open<NameChangePanel>(UIModule.NameChangePanel);
        var field = question.Find("bg/msgTxt")!.Get<TextInput>()!;
        field.Text = "SysAdmin";
        Tap(question.Find("bg/okButton")!);
        Assert.Equal(diamonds, Player.roleInfo.diamond);
        field.Text = "Marmeladinger";
        Tap(question.Find("bg/okButton")!);
        Assert.Equal(("Marmeladin", diamonds - 100), (card.TextAt("name/text"), Player.roleInfo.diamond));
        // The same name again is no new one.
        online.Command("add_item", $"{Goods.Diamonds}_100");
        Open<NameChangePanel>(UIModule.NameChangePanel).Find("bg/msgTxt")!.Get<TextInput>()!.Text = "Marmeladin";
        Tap(question.Find("bg/okButton")!);
        Assert.Equal((diamonds, false), (Player.roleInfo.diamond, GameUIManager.isVisible(UIModule.NameChangePanel)));

        var pictures = Open<ChangeHeroIconPanel>(UIModule.ChangeHeroIconPanel);
        Tap(Row(pictures, "ScrollView", 15)); // not the player's
        Assert.Equal(UIModule.ChangeHeroIconPanel, GameUIManager.Shown.Last());
        Tap(Row(pictures, "ScrollView", 2));
        online.SignOut();
        online.SignIn("reader");
        Assert.Equal(("Marmeladin", Bucket), (Player.PlayerName, Player.roleInfo.head_id));
    }

    [Fact]
    public void A_name_that_looks_like_a_tag_can_be_read()
    {
        online.Command("add_item", $"{Goods.Diamonds}_100");
        Net.SendRoleChangeName("<b>");
        var card = Open<PlayerInfoPanel>(UIModule.PlayerInfoPanel, new PlayerInfoPanel.OpenData(false, false));
        Assert.NotEqual(0, card.Find("name/text")!.Get<Label>()!.ContentSize.X);
    }

    [Fact]
    public void The_card_of_another_player_shows_heroes_in_their_places()
    {
        var card = Open<PlayerInfoPanel>(UIModule.PlayerInfoPanel, new PlayerInfoPanel.OpenData(IsMirrorRole: true, IsSelf: false));
        Deliver(Protocol.MirrorRoleInfo.GetMirrorRoleInfo(), new NetMirrorRoleInfo
        {
            target_id = 7, name = "Somebody", head_id = Ginger,
            hero_queue_obj_list = [new() { queue_id = 1, hero_pos_list = [new(1, Ginger), new(3, Shush)] }],
        });
        Assert.Equal("Somebody", card.TextAt("name/text"));
        Assert.Equal([Ginger, null, Shush, null, null],
            card.Find("lineUps/heroes")!.Children.Select(cell => cell.Get<HeroCell>()!.Hero?.id));
    }
}
