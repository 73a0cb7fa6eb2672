using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

public sealed class LessonTests : IDisposable
{
    const int Hint = 1, OnUnit = 2, Circle = 3;

    readonly GameStage game = new();

    public LessonTests()
    {
        ConfigManager.instance.OnInit();
        Levels.finishLevelId = 1101;
        Rows.Put(
            new guide_content { id = Hint, res_type = 2, center_type = 1, resource_width_heigh = [200, 200] },
            new guide_content { id = OnUnit, res_type = 2, center_type = 2, resource_width_heigh = [200, 200], location = 1 },
            new guide_content { id = Circle, res_type = 1, center_coordinate = [100, 50], location = 1 });
    }

    public void Dispose() => game.Dispose();

    static int Running => Player.executeGuideId;
    static SceneObject Overlay => GameUIManager.Get<GuidePanel>()!.pannelNode;

    /// <summary>The first step of a group, with the group's number.</summary>
    static guide Step(int group, int content = Hint, int node = 1) =>
        new() { id = group, guide_group = group, group_sort = 1, gui_type = 1, con_type = 1, con_id = content, prompt = 1, node = node };

    static guide_group Group(int id, GuideConditionType condition, int[] parameter, int priority = 0) =>
        new() { id = id, conditions = (int)condition, parameter = parameter, priority = priority };

    [Theory]
    [InlineData(GuideConditionType.CatMpFull, 7, "11 12")]
    [InlineData(GuideConditionType.FunctionOpenType, 3050, "15")]
    [InlineData(GuideConditionType.FunctionOpenType, 3051, "")]
    [InlineData(GuideConditionType.CompleteLevelRoundType, 0, "17")]
    [InlineData(GuideConditionType.TeamLevelType, 0, "")]
    public void An_event_starts_the_lessons_that_wait_for_it_in_order(GuideConditionType condition, int feature, string groups)
    {
        Rows.Put(
            Group(12, GuideConditionType.CatMpFull, [0], priority: 2), Group(11, GuideConditionType.CatMpFull, [0], priority: 1),
            Group(13, GuideConditionType.CatMpFull, [5]), Group(14, GuideConditionType.CatMpFull, []),
            Group(15, GuideConditionType.FunctionOpenType, [3050]),
            Group(16, GuideConditionType.CompleteLevelRoundType, [1101, 2]),
            Group(17, GuideConditionType.CompleteLevelRoundType, [1101, 3]));
        Rows.Put([.. Enumerable.Range(11, 7).Select(group => Step(group))]);
        // Nothing won yet: rounds belong to the first level.
        (Levels.finishLevelId, Levels.finishRoundId) = (0, 3);
        Levels.Choose(new CampaignPlan(1101));
        List<int> started = [];
        for (int i = 0; i < 4; i++)
        {
            GuideManger.OpenGuide(condition, feature);
            if (Running != 0) started.Add(Running);
            GuideManger.ExecuteGuide();
        }
        Assert.Equal(groups, string.Join(' ', started));
    }

    [Fact]
    public void Lesson_steps_follow_after_a_delay_and_the_last_starts_the_next_lesson()
    {
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]), Group(2, GuideConditionType.CompleteGuideType, [13]),
            Group(3, GuideConditionType.FunctionOpenType, [3050]));
        Rows.Put(
            new guide { id = 11, gui_rear = 12, delay = 1500, guide_group = 1, group_sort = 1, con_type = 1, con_id = Hint, prompt = 1 },
            new guide { id = 12, gui_rear = 13, guide_group = 1, group_sort = 2, con_type = 1, con_id = Hint, prompt = 1, node = 1 },
            new guide { id = 13, guide_group = 1, group_sort = 3, con_type = 1, con_id = Hint, prompt = 1 },
            Step(2), Step(3));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        var (button, step) = (Overlay.Find("guide/imgTutorial/btnGuideTutorial")!, Overlay.Find("guide")!.Get<Group>()!);
        // Players who press on and on mean what was there before, but only until they can have noticed the lesson.
        for (int i = 0; i < 3; i++)
        {
            game.Tap(button);
            game.Run(0.1);
        }
        Assert.Equal(11, Running);
        game.Tap(button);
        Assert.Equal((12, 0f), (Running, step.Alpha));
        // The delay runs on while the game is held.
        game.Stage.Clock.Holds.Add(this);
        game.Run(1.3);
        Assert.Equal(0, step.Alpha);
        game.Run(0.3);
        Assert.Equal(1, step.Alpha);

        // A press that began too early doesn't count, however late it ends: it may be carrying a cat.
        game.Hold(button, 0.5);
        Assert.Empty(Player.completedGuideGroupList.Except([9, 31]));
        Read();
        Assert.Contains(1, Player.completedGuideGroupList);
        GuideManger.OpenGuide(GuideConditionType.FunctionOpenType, 3050);
        Assert.Equal(13, Running);
        Read();
        Assert.Equal(2, Running);
        Read();
        Assert.Equal(0, Running);
        Assert.False(Overlay.Shown);

        void Read()
        {
            game.Run(0.6);
            game.Tap(button);
        }
    }

    [Fact]
    public void Some_lessons_hold_the_fight_until_they_end_or_close()
    {
        const int moment = 3001;
        Rows.Put(new guide_content { id = moment, res_type = 2, center_type = 2, resource_width_heigh = [200, 200] });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]), Group(2, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, moment), Step(2, moment));
        foreach (Action end in (Action[])[GuideManger.ExecuteGuide, GameUIManager.OnCloseAll])
        {
            GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
            game.Run(0.3);
            double stood = game.Stage.Clock.Time;
            game.Run(0.3);
            Assert.Equal(stood, game.Stage.Clock.Time);
            end();
            game.Run(0.3);
            Assert.NotEqual(stood, game.Stage.Clock.Time);
        }
    }

    [Theory]
    [InlineData(0, "", 0)]
    [InlineData(0, "31", 0)]
    [InlineData(1101, "", 34)]
    [InlineData(1101, "34", 50)]
    [InlineData(1102, "34", 43)]
    [InlineData(1102, "34", 50, 1)]
    [InlineData(1102, "34 43 50", 0)]
    public void Home_restarts_the_first_unfinished_lesson_that_is_due(int won, string finished, int expected, int chestsEmptied = 0)
    {
        Levels.finishLevelId = won;
        Player.taskCurrentProcess[task.All.Last(row => row.event_type == (int)TaskEvent.IdleChestsTaken).id] = chestsEmptied;
        Player.heroDatas[Shush] = new HeroData();
        Rows.Put(Group(43, GuideConditionType.OpenPanelType, [0, 0, 1102]));
        Rows.Put([.. new[] { 50, 43, 34, 33, 31, 9, 4 }.Select(group => Step(group))]);
        Player.guideInfo = new GuideInfo
        {
            guide_group_obj_list = [.. finished.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(group => new GuideGroupObj { guide_group = int.Parse(group) })],
        };
        GuideManger.ResetGuide();
        GuideManger.ResetStartTriggerGuide();
        Assert.Equal(expected, Running);
    }

    [Fact]
    public void New_players_get_lessons_and_those_who_finished_all_get_none()
    {
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1), Step(9), Step(31));
        Player.guideInfo.guide_group_obj_list.Add(new GuideGroupObj { guide_group = 1 });
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        Assert.Equal((0, true), (Running, ConstConfig.isJumpGuide));
        GuideManger.Forget();
        Levels.finishLevelId = 0;
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        Assert.Equal((1, false), (Running, ConstConfig.isJumpGuide));
    }

    /// <summary>Puts a button below the overlay.</summary>
    static SceneObject Below(Action clicked)
    {
        var node = new SceneObject("below", UIManager.instance.GetLayer(UILayerConfig.UIMainLayer)!.GetLayerGo());
        node.Box.Anchored = new Vector2(100, 50);
        node.Add<Image>();
        node.Add<Button>().Clicked.Add(clicked);
        return node;
    }

    [Fact]
    public void A_click_into_the_ring_presses_what_lies_below_and_ends_the_step()
    {
        int clicks = 0;
        var button = Below(() => clicks++);
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, Circle));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        // Off the ring, and within it where nothing is.
        button.Box.Anchored = new Vector2(100, 250);
        game.Tap(button);
        game.Tap(Overlay.Find("guide/circle/mask")!);
        Assert.Equal((0, 1), (clicks, Running));
        button.Box.Anchored = new Vector2(100, 50);
        game.Tap(button);
        Assert.Equal((1, 0), (clicks, Running));
    }

    [Fact]
    public void A_step_that_finds_nothing_to_point_at_covers_nothing_and_soon_ends()
    {
        int clicks = 0;
        var button = Below(() => clicks++);
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, OnUnit));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        game.Tap(button);
        Assert.Equal((1, 1), (clicks, Running));
        game.Run(2);
        Assert.Equal(0, Running);
        Assert.DoesNotContain(1, Player.completedGuideGroupList);
    }

    [Fact]
    public void A_step_that_asks_for_an_action_ends_only_with_that_action()
    {
        const int raiseGod = 3010, lookAtFight = 2004;
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, raiseGod));
        Rows.Put(new guide_content { id = raiseGod, res_type = 2, center_type = 1, resource_width_heigh = [200, 200], location = 1 });
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        EventName.completeGuide.Raise(lookAtFight);
        Assert.Equal(1, Running);
        EventName.completeGuide.Raise(raiseGod);
        Assert.Equal(0, Running);
    }

    [Fact]
    public void Lessons_can_be_skipped_after_a_while_or_sooner_if_their_button_is_gone()
    {
        var button = Below(() => { });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]), Group(2, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, Circle), Step(2, Circle));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(10);
        Assert.False(Overlay.Find("guide/btnJump")!.Shown);
        game.Run(0.5);
        game.Tap(Overlay.Find("guide/btnJump")!);
        Assert.Equal(0, Running);

        button.Active = false;
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(2);
        Assert.True(Overlay.Find("guide/btnJump")!.Shown);
        Assert.False(Overlay.Find("guide/circle/maskBg")!.Shown);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_ring_follows_its_button_and_without_one_the_lesson_ends(int cover)
    {
        const int named = 4;
        int clicks = 0;
        var button = Below(() => clicks++);
        Rows.Put(new guide_content { id = named, res_type = 1, path = "below", location = 1 });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]), Group(2, GuideConditionType.CatMpFull, [0]));
        var (first, second) = (Step(1, named), Step(2, named));
        first.gui_type = second.gui_type = cover;
        Rows.Put(first, second);
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        button.Box.Anchored = new Vector2(-200, -300);
        game.Run(0.1);
        Assert.Equal(button.Position, Overlay.Find("guide/circle/mask")!.Position);
        game.Tap(button);
        button.Active = false;
        game.Run(0.1);
        Assert.Equal((1, 0), (clicks, Running));

        // Without its button a lesson ends for now, and comes again.
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        Assert.Equal((2, 0f), (Running, Overlay.Find("guide")!.Get<Group>()!.Alpha));
        game.Run(2);
        Assert.Equal((0, false), (Running, Player.completedGuideGroupList.Contains(2)));
    }

    [Fact]
    public void A_lesson_under_a_story_starts_afresh_after_it()
    {
        const int named = 4;
        Below(() => { });
        Rows.Put(new guide_content { id = named, res_type = 1, path = "below", location = 1 });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, named));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        GuideManger.HideGuideAllPanel();
        game.Run(12);
        GuideManger.ShowGuideAllPanel();
        game.Run(1);
        Assert.False(Overlay.Find("guide/btnJump")!.Shown);
    }

    /// <summary>Hiring without gold fails, for example. Until it succeeds, the lesson waits a while and covers nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_lesson_counts_only_if_the_press_had_an_effect(bool succeeds)
    {
        int clicks = 0;
        var button = Below(() => clicks++);
        Rows.Put(new guide_content { id = LessonAct.HireHelper, res_type = 1, center_coordinate = [100, 50] });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, LessonAct.HireHelper));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        game.Run(0.3);
        game.Tap(button);
        button.Box.Anchored = new Vector2(-200, -300);
        game.Tap(button);
        Assert.Equal((2, 1), (clicks, Running));
        if (succeeds) EventName.completeGuide.Raise(LessonAct.HireHelper);
        game.Run(6);
        Assert.Equal((0, succeeds), (Running, Player.completedGuideGroupList.Contains(1)));
    }

    [Fact]
    public void Impatient_taps_in_a_lesson_pay_only_once()
    {
        int clicks = 0;
        var button = Below(() => clicks++);
        button.Get<Button>()!.Careful = true;
        Rows.Put(new guide_content { id = LessonAct.HireHelper, res_type = 1, center_coordinate = [100, 50] });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1, LessonAct.HireHelper));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        for (int i = 0; i < 5; i++) game.Tap(button);
        Assert.Equal(1, clicks);
    }

    /// <summary>The window opens during an announcement, whose end would start the lesson.</summary>
    [Fact]
    public void No_lesson_starts_over_a_window_the_player_has_opened()
    {
        Rows.Put(Group(10, GuideConditionType.FunctionOpenType, [3050]));
        Rows.Put(Step(10));
        State.openFunctionIdList.Add(function_open.Get(3050)!);
        GameHelp.OpenFunctionPanel();
        GameUIManager.Open(UIModule.OfflineRewardPanel);
        GameUIManager.Close(UIModule.FunctionOpenPanel);
        Assert.Equal(0, Running);
        GameUIManager.Close(UIModule.OfflineRewardPanel);
        GuideManger.ResetStartTriggerGuide();
        Assert.Equal(10, Running);
    }

    [Fact]
    public void A_lesson_that_follows_a_window_dims_the_screen_only_once()
    {
        State.SetWorldState(WorldState.MainCity);
        Rows.Put(Group(1, GuideConditionType.FunctionOpenType, [3050]));
        Rows.Put(Step(1));
        State.openFunctionIdList.Add(function_open.Get(3050)!);
        GameHelp.OpenFunctionPanel();
        game.Run(0.5);
        GameUIManager.Close(UIModule.FunctionOpenPanel);
        Assert.Equal(1, Running);
        for (int frame = 0; frame < 20; frame++)
        {
            game.Run(Clock.FrameLength);
            List<CanvasItem> items = [];
            foreach (var canvas in game.Stage.Canvases.Overlays) game.Stage.Canvases.List(canvas, items);
            Assert.Single(items, item => item is { Alpha: > 0, Visual: Image { Sprite.Name: "cover" or "cover-tutorial" } });
        }
    }

    [Fact]
    public void No_step_runs_without_its_overlay()
    {
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        Assert.Equal(1, Running);
        GameUIManager.OnCloseAll();
        Assert.Equal(0, Running);
        game.Run(0.3);

        // The last announcement leads on to a lesson, but not to one over the start screen.
        Rows.Put(Group(1, GuideConditionType.FunctionOpenType, [3050]));
        State.openFunctionIdList.Add(function_open.Get(3050)!);
        GameHelp.OpenFunctionPanel();
        GameUIManager.OnCloseAll();
        Assert.Equal(0, Running);
        Assert.Empty(GameUIManager.Shown);

        // Without its template the overlay can't show.
        using var broken = new GameStage(new StageSettings { Assets = "." });
        Rows.Put(Group(1, GuideConditionType.CatMpFull, [0]));
        Rows.Put(Step(1));
        GuideManger.OpenGuide(GuideConditionType.CatMpFull, 0);
        Assert.Equal(0, Running);
    }
}
