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
    const int StackThem = 3103, BeatHim = 601, MergeGear = 501, BuyPlace = 4201, Caterpillar = 20131, Sword = 91101;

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
            for (int cat = 0; cat < 2; cat++)
                missed[cat] = Math.Min(missed[cat], Vector2.Distance(Place(cats[cat]), new(paw.Position.X, paw.Position.Y)));
        }
        Assert.All(missed, distance => Assert.InRange(distance, 0, 5));
    }

    [Theory]
    [InlineData(1104, LessonAct.WearGear)]
    [InlineData(1103, 0)]
    public void Gear_lesson_starts_when_the_first_piece_arrives_but_not_in_a_level_won_before(int level, int lesson)
    {
        board.Fight.Arrange(coins: 0);
        Levels.finishLevelId = 1103;
        Levels.Choose(new CampaignPlan(level));
        Cat(Ginger, 9, 2);
        GameUIManager.Open(UIModule.LevelUIPannel);
        Levels.finishRoundId = 2;
        LevelManager.Instance.randomEventLogic.OnShowPannel(new(0, 1, 4));
        board.Game.Run(1);
        Assert.Null(GuideManger.Step);
        board.Game.Tap(GameUIManager.Get<RandomEvent_1>()!.FindGo("rootNode/ItemNode1"));
        board.Game.Run(2);
        Assert.Equal(lesson, GuideManger.RequiredAct);
    }

    [Theory]
    [InlineData(5, true, 20, BuyPlace)]
    [InlineData(4, true, 20, 0)]
    [InlineData(5, false, 20, 0)]
    [InlineData(5, true, 19, 0)]
    public void Lesson_has_players_buy_a_place_only_if_they_can_and_a_cat_waits_for_it(int ready, bool waits, int coins, int lesson)
    {
        board.Fight.Arrange(coins: coins);
        for (int cat = 0; cat < ready; cat++) Cat(Ginger, 9, cat);
        if (waits) Cat(Ginger, 13, 0);
        GameUIManager.Open(UIModule.LevelUIPannel);
        Show(BuyPlace);
        board.Game.Run(2);
        Assert.Equal(lesson, Player.executeGuideId);
    }

    [Theory]
    [InlineData(12, 0, MergeGear)]
    [InlineData(13, 0, 0)]
    public void Lesson_about_merging_gear_brings_a_second_piece_only_if_the_shelf_has_room(int cats, int waiting, int lesson)
    {
        board.Fight.Arrange(coins: 0);
        for (int cat = 0; cat < cats; cat++) Cat(Ginger, 13 + cat / 7, cat % 7);
        GameEquipManager.instance.AddEquip(Sword);
        Show(MergeGear);
        board.Game.Run(2);
        Assert.Equal((waiting, lesson), (GameEquipManager.instance.GetWaiting().Count, Player.executeGuideId));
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

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    public void Lesson_text_never_covers_its_monster(int row)
    {
        board.Fight.Arrange(coins: 0);
        GameEnemyManager.instance.OnGenerate(Land(row, 3), Caterpillar, 1, equipLv: 1, equipCount: 1);
        var hint = Show(BeatHim);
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
