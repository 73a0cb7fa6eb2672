using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

public sealed class PanelTests : IDisposable
{
    readonly GameStage game = new();

    public void Dispose() => game.Dispose();

    static CommonTipBoxPanel OpenQuestion(CommonTipBoxData data)
    {
        GameUIManager.Open(UIModule.CommonTipBoxPanel, data);
        return GameUIManager.Get<CommonTipBoxPanel>()!;
    }

    [Fact]
    public void Reopening_a_screen_neither_rebuilds_it_nor_doubles_its_presses()
    {
        int bought = 0;
        var question = new CommonTipBoxData("Buy?", "Really?", "Yes", "No", () => bought++);
        var panel = OpenQuestion(question);
        var node = panel.pannelNode;
        OpenQuestion(question);
        Assert.Same(node, OpenQuestion(question).pannelNode);
        game.Run(0.5);
        game.Tap(node!.Find("bg/okButton")!);
        Assert.Equal(1, bought);
        Assert.True(panel.isEnable);
    }

    [Fact]
    public void Closing_waits_for_the_animation_and_a_direct_close_does_not()
    {
        bool cancelled = false;
        var panel = OpenQuestion(new CommonTipBoxData("", "", "", "", null, () => cancelled = true));
        game.Run(0.5);
        game.Tap(panel.pannelNode.Find("bg/cancelButton")!);
        Assert.True(cancelled);
        Assert.True(panel.isEnable);
        game.Run(0.5);
        Assert.False(panel.isEnable);
        Assert.False(panel.pannelNode.Shown);
        OpenQuestion(new CommonTipBoxData("", "", "", ""));
        GameUIManager.Close(UIModule.CommonTipBoxPanel);
        Assert.False(GameUIManager.isVisible(UIModule.CommonTipBoxPanel));
    }

    [Fact]
    public void A_screen_reopened_while_it_closes_stays_open()
    {
        var question = new CommonTipBoxData("", "", "", "");
        var panel = OpenQuestion(question);
        game.Run(0.5);
        panel.OnClose();
        game.Run(0.05);
        OpenQuestion(question);
        game.Run(0.5);
        Assert.True(panel.isEnable);
        Assert.True(panel.pannelNode.Get<Group>() is { Interactable: true, Alpha: 1 });
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.35)]
    public void A_window_reopened_while_it_closes_returns_to_full_size(double later)
    {
        List<itemInfo> rewards = [new(Goods.Diamonds, 5)];
        GameUIManager.Open(UIModule.MainLevelSweetRewardPanel, rewards);
        var panel = GameUIManager.Get<MainLevelSweetRewardPanel>()!;
        game.Run(1);
        game.Tap(panel.FindGo("Middle/disButton"));
        game.Run(later);
        GameUIManager.Open(UIModule.MainLevelSweetRewardPanel, rewards);
        game.Run(1);
        Assert.Equal((true, 1), (panel.isEnable, panel.FindGo("Middle").LocalScale.X));
    }

    [Fact]
    public void Only_the_front_window_dims_what_is_behind_it_even_after_another_is_reopened()
    {
        var question = new CommonTipBoxData("", "", "", "");
        var panel = OpenQuestion(question);
        GameUIManager.Open(UIModule.AdTestPanel, new Action<string>(_ => { }), panel.layerName);
        float Dark(BasePannel window) => window.pannelNode.GetInChildren<Cover>()!.Object.Get<Group>()!.Alpha;
        (float, float) Darks() => (Dark(panel), Dark(GameUIManager.Get<AdTestPanel>()!));
        game.Run(0.3);
        Assert.Equal((0, 1), Darks());
        OpenQuestion(question);
        game.Run(0.3);
        Assert.Equal((1, 0), Darks());
    }

    [Fact]
    public void A_screen_works_after_an_opening_that_failed()
    {
        Assert.ThrowsAny<Exception>(() => OpenQuestion(null!));
        Assert.False(GameUIManager.isVisible(UIModule.CommonTipBoxPanel));
        bool answered = false;
        var panel = OpenQuestion(new CommonTipBoxData("", "", "", "", () => answered = true));
        game.Run(0.5);
        game.Tap(panel.pannelNode.Find("bg/okButton")!);
        Assert.True(answered);
    }

    sealed class Listener : BasePannel
    {
        public string Heard = "";

        protected override void OnCreated()
        {
            Hear(EventName.BuildCollectText, count => Heard += count);
            EventName.ChangeName.Hear(() => Heard += "name ");
        }
    }

    [Fact]
    public void A_screen_hears_each_event_once_however_often_it_was_opened()
    {
        var listener = new ScreenName("waitPanel", UILayerConfig.UIMainLayer) { Class = typeof(Listener) };
        for (int i = 1; i <= 5; i++)
        {
            if (i is 2 or 3 or 5) GameUIManager.Open(listener);
            if (i == 4) GameUIManager.Close(listener);
            EventName.BuildCollectText.Raise(i);
            EventName.ChangeName.Raise();
        }
        Assert.Equal("2name 3name name 5name ", GameUIManager.Get<Listener>()!.Heard);
    }

    sealed class Measured : BasePannel
    {
        public readonly List<float> Heights = [];

        public override void OnInitData(object? datas) => Heights.Add(Object.Box.Height);
    }

    [Fact]
    public void A_screen_has_its_size_before_it_shows()
    {
        var measured = new ScreenName("waitPanel", UILayerConfig.UIMainLayer) { Class = typeof(Measured) };
        for (int i = 0; i < 2; i++)
        {
            GameUIManager.Open(measured);
            GameUIManager.Close(measured);
        }
        var panel = GameUIManager.Get<Measured>()!;
        Assert.Equal([1920, 1920], panel.Heights);
        Assert.False(panel.pannelNode.Shown);
    }

    [Fact]
    public void Screens_know_what_covers_them()
    {
        GameUIManager.Open(UIModule.WaitPanel, "...", UILayerConfig.UIMainLayer);
        var wait = GameUIManager.Get<WaitPanel>()!;
        Assert.False(wait.HasPanelAbove());
        GameUIManager.Open(UIModule.VersionPannel);
        Assert.False(wait.HasPanelAbove());
        GameHelp.ShowTip("A message covers while it lasts");
        Assert.True(wait.HasPanelAbove());
        game.Run(3);
        Assert.False(wait.HasPanelAbove());
        OpenQuestion(new CommonTipBoxData("", "", "", ""));
        Assert.True(wait.HasPanelAbove());
        Assert.Equal(11500, UIManager.instance.GetLayer("UINoticeLayer")!.GetCanvas().Order);
    }

    [Fact]
    public void The_wipe_runs_while_the_game_is_paused_and_closes_itself()
    {
        int closed = 0;
        EventName.CutscenePanelClassClose.Hear(() => closed++);
        game.Stage.Clock.Holds.Add(this);
        GameUIManager.Open(UIModule.CutscenePanel);
        var node = GameUIManager.Get<CutscenePanel>()!.pannelNode;
        (bool, bool) Halves() => (node.Find("DiagonalRectangleGridIN")!.Shown, node.Find("DiagonalRectangleGridOUT")!.Shown);
        game.Run(1.1);
        Assert.Equal((true, false), Halves());
        game.Run(0.1);
        Assert.Equal((false, true), Halves());
        game.Run(1);
        Assert.Equal((false, 1), (GameUIManager.isVisible(UIModule.CutscenePanel), closed));
    }

    [Fact]
    public void Messages_rise_fade_and_are_used_again()
    {
        GameHelp.ShowTip("金币不足");
        GameHelp.ShowTip("again");
        var parent = GameUIManager.Get<ShowTextPanel>()!.pannelNode.Find("parent")!;
        Assert.Equal(2, parent.Children.Count);
        var first = parent.Children[0];
        game.Run(1);
        Assert.Equal(50, first.Box.Anchored.Y, 0.5f);
        game.Run(2);
        Assert.Empty(parent.Children);
        GameHelp.ShowTip("third");
        Assert.Same(first, parent.Children[0]);
    }

    [Fact]
    public void Badges_add_up_in_their_parents_and_never_go_below_zero()
    {
        var dots = RedDotManager.instance;
        dots.Set("MainTask/Day/Box", 1);
        dots.Set("MainTask/Week", 1);
        Assert.Equal((1, 2), (dots.GetCount("MainTask/Day"), dots.GetCount("MainTask")));
        dots.Set("MainTask", 0);
        dots.Set("MainTask/Day/Box", 0);
        Assert.Equal((0, 0), (dots.GetCount("MainTask/Day"), dots.GetCount("MainTask")));

        var badge = new SceneObject("badge");
        badge.Add<Image>();
        dots.Set("Shop/Gift", 1);
        badge.Add<RedDotUI>().SetPath("Shop");
        Assert.True(badge.Get<Image>()!.Enabled);
        dots.Set("Shop/Gift", 0);
        Assert.False(badge.Get<Image>()!.Enabled);
    }

    [Fact]
    public void A_long_press_repeats_and_its_release_is_no_click()
    {
        var node = new SceneObject("button", UIManager.instance.GetLayer(UILayerConfig.UIMainLayer)!.GetLayerGo());
        node.Add<Image>();
        var button = node.Add<UIButtonExtended>();
        button.EnableLongPress = true;
        int held = 0, clicks = 0;
        button.OnLongPress.Add(() => held++);
        button.OnClickEvent.Add(() => clicks++);
        game.Tap(node);
        Assert.Equal((0, 1), (held, clicks));
        game.Stage.Input.Press(new(540, 960));
        game.Run(0.77);
        game.Stage.Input.Release(new(540, 960));
        game.Run(0.1);
        Assert.Equal((3, 1), (held, clicks));
        Assert.False(SetUpManger.instance.iSFirstChangeMainLevelTimer);
    }

    [Fact]
    public void A_copy_of_a_held_button_has_its_full_size()
    {
        var layer = UIManager.instance.GetLayer(UILayerConfig.UIMainLayer)!.GetLayerGo();
        var node = new SceneObject("button", layer);
        node.Add<Image>();
        node.Add<UIButtonScaler>();
        game.Run(0.1);
        game.Stage.Input.Press(new(540, 960));
        game.Run(0.2);
        Assert.Equal(0.9f, node.LocalScale.X, 0.001f);
        Assert.Equal(1, node.Copy(layer).LocalScale.X);
    }

    [Fact]
    public void Rising_texts_with_the_same_id_join_into_one()
    {
        void Show(string text) => GameUIManager.Instance.ShowTextMeshEffect("WhiteNum", ConstConfig.imgNumRoot, text, default, 1, id: 7);
        var layer = UIManager.instance.GetLayer(UILayerConfig.UIMsgLayer)!.GetLayerGo();
        string[] Shown() => [.. layer.GetAllInChildren<Label>().Select(label => label.Text)];
        Show("5");
        game.Run(0.5);
        Show("3");
        Assert.Equal(["5|3"], Shown());
        game.Run(1.1);
        Assert.Empty(Shown());
        GameUIManager.Instance.ShowNumEffect(numColors.White, "8", default);
        Assert.Equal(["8"], Shown());
    }

    [Theory]
    [InlineData("https://example.org/page", true)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("calc.exe", false)]
    public void Only_web_pages_open_from_texts(string link, bool opens)
    {
        UIUtils.OpenLink(link);
        Assert.Equal(!opens, game.Complaints.Any(text => text.Contains("isn't a web page")));
    }
}
