using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Lessons about units on the board, wherever they are.</summary>
public sealed class BoardHintTests : IDisposable
{
    const int StackThem = 3103, StackHigher = 3601, UseMagic = 4001, CheeseKnight = 20021;

    readonly BoardFixture board = new(seen: true);

    public void Dispose() => board.Dispose();

    SceneObject Show(int step)
    {
        Player.executeGuideId = step;
        GuideManger.OpenGuidePanel(guide.Get(step)!);
        board.Game.Run(0.5);
        return GameUIManager.Get<GuidePanel>()!.pannelNode.Find("guide")!;
    }

    [Fact]
    public void Lesson_paw_still_leads_from_cat_to_cat_after_one_was_moved()
    {
        board.Fight.Arrange(coins: 0);
        Entity[] cats = [Cat(Ginger, 9, 2), Cat(Ginger, 9, 4)];
        var paw = Show(StackThem).Find("Rectangle/imgCatHand")!;
        Vector2 Place(Entity cat) => GameHelp.WorldPointToScreenPoint(cat.At);
        board.Game.Drag(Place(cats[0]), GameHelp.WorldPointToScreenPoint(AreaManager.instance.GetLandWorldPosition(Land(11, 5))));
        board.Game.Run(0.5);
        Assert.Equal(Land(11, 5), cats[0].entityInfo.landId);

        float[] missed = [float.MaxValue, float.MaxValue];
        for (int i = 0; i < 200; i++)
        {
            board.Game.Run(0.02);
            for (int cat = 0; cat < 2; cat++) missed[cat] = Math.Min(missed[cat], Vector2.Distance(Place(cats[cat]), new(paw.Position.X, paw.Position.Y)));
        }
        Assert.All(missed, distance => Assert.InRange(distance, 0, 5));
    }

    [Fact]
    public void Gear_lesson_starts_when_the_first_piece_arrives()
    {
        board.Fight.Arrange(coins: 0);
        Levels.finishLevelId = 1103;
        Levels.Choose(new CampaignPlan(1104));
        Cat(Ginger, 9, 2);
        GameUIManager.Open(UIModule.LevelUIPannel);
        Rows.Put(new fight_quartermaster { id = 1, level = 1, reward_1 = 1, weight_1 = 1, reward_2 = 2, weight_2 = 1, reward_3 = 3, weight_3 = 1 });
        LevelManager.Instance.randomEventLogic.OnShowPannel(new(0, 1, 1));
        board.Game.Run(1);
        Assert.Null(GuideManger.Step);
        board.Game.Tap(GameUIManager.Get<RandomEvent_1>()!.FindGo("rootNode/ItemNode1"));
        board.Game.Run(2);
        Assert.Equal(LessonAct.WearGear, GuideManger.Step?.con_id);
    }

    [Fact]
    public void Leaving_a_level_closes_its_hint()
    {
        board.Fight.Arrange(coins: 0);
        board.Fight.Monster(CheeseKnight, 3, 3);
        GameUIManager.Open(UIModule.LevelUIPannel);
        Show(UseMagic);
        GameUIManager.Close(UIModule.LevelUIPannel);
        Assert.Null(GuideManger.Step);
    }

    [Fact]
    public void Stacking_by_hand_completes_the_hint_about_the_stack_button()
    {
        board.Fight.Arrange(coins: 0);
        Entity[] cats = [Cat(Ginger, 9, 2), Cat(Ginger, 9, 4)];
        Show(StackHigher);
        board.Game.Drag(GameHelp.WorldPointToScreenPoint(cats[0].At), GameHelp.WorldPointToScreenPoint(cats[1].At));
        Assert.Contains(guide.Get(StackHigher)!.guide_group, Player.completedGuideGroupList);
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(3, true)]
    public void A_hint_counts_as_learnt_only_after_time_to_read_it(int seconds, bool isLearnt)
    {
        board.Fight.Arrange(coins: 0);
        board.Fight.Monster(CheeseKnight, 3, 3);
        Cat(Ginger, 9, 2);
        GameUIManager.Open(UIModule.LevelUIPannel);
        Show(UseMagic);
        board.Game.Run(seconds);
        board.Game.Tap(GameUIManager.Get<LevelUIPannel>()!.FindGo("FightBtn"));
        Assert.Equal((WorldState.War, isLearnt), (State.worldState, Player.completedGuideGroupList.Contains(guide.Get(UseMagic)!.guide_group)));
    }

    [Fact]
    public void Hint_above_the_shelf_disappears_after_a_few_seconds()
    {
        board.Fight.Arrange();
        GameUIManager.Open(UIModule.LevelUIPannel);
        var hint = GameUIManager.Get<LevelUIPannel>()!.FindGo("drawer/sortBtn/callCatTip");
        for (int star = 1; star <= 6; star++) Cat(Ginger, 13, star, star);
        EventName.SortCombinShowTip.Raise();
        foreach (bool shown in (bool[])[true, true, false])
        {
            board.Game.Run(2);
            Assert.Equal(shown, hint.Active);
        }
    }

    [Fact]
    public void Windows_open_above_hints_but_below_lessons()
    {
        board.Fight.Arrange(coins: 0);
        board.Fight.Monster(CheeseKnight, 3, 3);
        Cat(Ginger, 9, 2);
        Cat(Ginger, 9, 4);
        int Order(SceneObject node) => node.GetInParents<Canvas>()!.Order;
        int window = Order(UIManager.instance.GetLayer(UIModule.PauseEndUI.Layer)!.GetLayerGo());
        Assert.InRange(Order(Show(UseMagic)), 0, window - 1);
        Assert.InRange(Order(Show(StackThem)), window + 1, int.MaxValue);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Hint_text_never_covers_its_monster(int row)
    {
        board.Fight.Arrange(coins: 0);
        board.Fight.Monster(CheeseKnight, row, 3);
        var hint = Show(UseMagic);
        var (words, frame) = (Rect("imgTutorial"), Rect("Rectangle/newMask"));
        Assert.True(words.Y > frame.Top || words.Top < frame.Y, $"{words} lies over {frame}");

        RectF Rect(string path)
        {
            Span<Vector2> corners = stackalloc Vector2[4];
            hint.Find(path)!.Box.WorldCorners(corners);
            return RectF.Between(corners[0], corners[2]);
        }
    }
}
