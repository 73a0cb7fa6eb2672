using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The player's finger on the board.</summary>
public sealed class FingerTests : IDisposable
{
    readonly BoardFixture board = new(seen: true);

    public FingerTests() => board.Fight.Arrange();

    PointerInput Input => board.Game.Stage.Input;

    public void Dispose() => board.Dispose();

    static Vector2 Pixel(Vector3 world) => GameHelp.WorldPointToScreenPoint(world);

    static Vector2 On(int row, int column) => Pixel(AreaManager.instance.GetLandWorldPosition(Land(row, column)));

    static string Cells(params Entity[] cats) => string.Join(" ", cats.Select(cat => $"{cat.Cell.Row},{cat.Cell.Column}"));

    void Take(Entity cat, Vector2 grip = default)
    {
        Input.Press(Pixel(cat.At) + grip);
        board.Step();
    }

    void Move(Vector2 to)
    {
        Input.Move(to);
        board.Step();
    }

    void Drop(Vector2 at)
    {
        Move(at);
        Input.Release(at);
        board.Game.Run(1);
    }

    void Drag(Entity cat, Vector2 to)
    {
        Take(cat);
        Drop(to);
    }

    void Tap(Entity cat, double wait = 0.05)
    {
        Take(cat);
        Input.Release(Input.Position);
        board.Game.Run(wait);
    }

    [Fact]
    public void A_dragged_cat_follows_even_a_slow_finger_in_the_same_frame()
    {
        var cat = Cat(SirTin, 10, 3);
        var home = Pixel(cat.At);
        Take(cat, new(20, 30));
        Move(Input.Position + new Vector2(5, 0));
        Assert.Equal(home, Pixel(cat.At));
        for (int i = 0; i < 40; i++)
        {
            Move(Input.Position + new Vector2(1, 1));
            var apart = Pixel(cat.At) - Input.Position;
            Assert.True((apart - new Vector2(-20, -30)).Length() < 0.1
                || (Input.Position - home - new Vector2(20, 30)).Length() < 6, $"{apart}");
        }
        // The cat stays in the hand while the view glides to the fight.
        CameraManager.Instance.ToWar(null, 0.1f);
        board.Game.Run(0.2);
        Assert.Equal(-20, (Pixel(cat.At) - Input.Position).X, 0.1);
        Assert.Equal(-30, (Pixel(cat.At) - Input.Position).Y, 0.1);
    }

    [Fact]
    public void A_thrown_cat_lands_where_the_finger_left_the_screen()
    {
        var cat = Cat(SirTin, 10, 3);
        void Throw(Vector2 to)
        {
            Take(cat);
            Move(Vector2.Lerp(Input.Position, to, 0.7f));
            Input.Move(Vector2.Lerp(Input.Position, to, 0.9f));
            Input.Release(to);
            board.Game.Run(1);
        }
        Throw(On(12, 6));
        Assert.Equal("12,6", Cells(cat));
        // A trembling finger doesn't throw the cat.
        Take(cat);
        Input.Release(Input.Position + new Vector2(4, 4));
        board.Game.Run(1);
        Assert.Equal(("12,6", true), (Cells(cat), GameUIManager.isVisible(UIModule.FireInfoPanel)));
    }

    [Fact]
    public void A_dropped_cat_stays_swaps_places_or_returns_home()
    {
        var (cat, other, waiting) = (Cat(SirTin, 10, 3), Cat(Ginger, 11, 5), Cat(Ginger, 13, 0, star: 2));
        string After(Vector2 to)
        {
            Drag(cat, to);
            return Cells(cat, other, waiting);
        }
        board.Fight.Obstacle(1, 12, 0);
        Assert.Equal("9,1 11,5 13,0", After(On(9, 1)));
        Assert.Equal("11,5 9,1 13,0", After(On(11, 5)));
        Assert.Equal("13,0 9,1 11,5", After(On(13, 0)));
        Assert.Equal("14,6 9,1 11,5", After(On(14, 6)));
        foreach (var nowhere in (Vector2[])[On(8, 3), On(12, 0), new(20, 1000)]) Assert.Equal("14,6 9,1 11,5", After(nowhere));
        Assert.Equal(AreaManager.instance.GetLandTilePosition(Land(14, 6)), cat.entityInfo.entityGo!.LocalPosition);
        // Each cat occupies its own tile, and no other.
        Assert.Equal(13, AreaManager.instance.GetCombineEmptyPosCount());
        Assert.Equal([(9, 1), (11, 5), (12, 0)], from row in Enumerable.Range(0, 13) from column in Enumerable.Range(0, 7)
                                                 where !MapManager.Map.IsReachable(new(row, column), 0) select (row, column));
    }

    [Fact]
    public void A_full_fight_takes_no_more_cats_but_lets_two_swap_places()
    {
        var cats = Enumerable.Range(0, 5).Select(column => Cat(Ginger, 9, column, star: 1 + column)).ToArray();
        var waiting = Cat(SirTin, 13, 0);
        Drag(waiting, On(11, 3));
        Assert.Equal("13,0", Cells(waiting));
        Drag(waiting, On(9, 4));
        Assert.Equal("9,4 13,0", Cells(waiting, cats[4]));
    }

    [Fact]
    public void Equal_cats_show_that_they_would_merge_and_do()
    {
        var (held, alike, other) = (Cat(SirTin, 10, 3), Cat(SirTin, 12, 3), Cat(SirTin, 12, 5, star: 2));
        bool[] Shining()
        {
            board.Step();
            return [.. new[] { held, alike, other }.Select(cat => cat.entityInfo.modelRender is { Rim.A: > 0 })];
        }
        Assert.Equal([true, true, false], Shining());
        Tap(held, 1);
        Assert.Equal([true, true, false], Shining());
        GameUIManager.Close(UIModule.FireInfoPanel);
        Take(held);
        Assert.Equal([false, true, false], Shining());
        Assert.Equal([true, false], new[] { alike, other }.Select(cat => cat.entityInfo.upLvlGo!.Active));
        Drop(On(12, 3));
        Assert.Equal((true, 2, false),
            (held.entityInfo.isDestroy, alike.entityInfo.baseAtrribute.starLv, alike.entityInfo.upLvlGo!.Active));
        // A gift brings a star, too.
        other.UpLevel(1);
        Assert.Equal([false, false, false], Shining());
        alike.UpLevel(1);
        Assert.Equal([false, true, true], Shining());
        Drag(alike, On(12, 5));
        Assert.Equal(4, other.entityInfo.baseAtrribute.starLv);
    }

    [Fact]
    public void Tap_shows_the_range_and_two_taps_merge()
    {
        var (cat, alike) = (Cat(SirTin, 10, 3), Cat(SirTin, 13, 0));
        int[] Lit() => [.. cat.entityInfo.showGridList];
        Tap(cat);
        var near = Lit();
        Assert.NotEmpty(near);
        Tap(cat, 1);
        Assert.Equal((true, 2), (cat.entityInfo.isDestroy, alike.entityInfo.baseAtrribute.starLv));

        // A cat that is carried shows what it would reach from there, first with its normal attack.
        var next = Cat(SirTin, 10, 3);
        Take(next);
        Move(On(11, 5));
        Assert.Contains(Land(12, 5), next.entityInfo.showGridList);
        var light = AreaManager.instance.getLandAreaTile(Land(12, 5))!.landGo.Find("landEffect")!.Get<WorldSprite>()!;
        var attack = light.Sprite;
        board.Game.Run(2.6);
        Assert.NotEqual(attack, light.Sprite);
        Assert.Contains(Land(11, 4), next.entityInfo.showGridList);
        Drop(On(11, 5));
        Assert.Empty(next.entityInfo.showGridList);
        // A cat that was only tapped keeps showing its normal attack.
        Tap(next);
        board.Game.Run(2.6);
        Assert.Equal(attack, light.Sprite);
    }

    [Fact]
    public void Cats_sent_through_the_goodbye_door_bring_coins()
    {
        var (plain, starry) = (Cat(SirTin, 13, 0, star: 4), Cat(SirTin, 13, 1, star: 7));
        var door = new Vector2(940, 140);
        int before = Coins;
        Take(plain);
        // Moving along the shelf, even between two columns, doesn't open the door.
        for (float way = 0; way <= 1; way += 0.02f)
        {
            Move(Vector2.Lerp(On(13, 0), On(13, 6), way));
            Assert.False(GameUIManager.isVisible(UIModule.LevelHeroRecyclePannel));
        }
        Drop(On(13, 0));
        Drag(plain, new(400, 20));
        Assert.Equal((false, before), (plain.entityInfo.isDestroy, Coins));
        Drag(plain, door);
        Assert.Equal((true, before + cat_merge.Get(4)!.recovery), (plain.entityInfo.isDestroy, Coins));

        // The player is asked about a cat with all stars; closing the question keeps it.
        Drag(starry, door);
        Assert.False(starry.entityInfo.entityGo!.Shown);
        GameUIManager.Close(UIModule.deleteCatTip);
        board.Game.Run(1);
        Assert.Equal((true, false, "13,1"),
            (starry.entityInfo.entityGo.Shown, GameUIManager.isVisible(UIModule.LevelHeroRecyclePannel), Cells(starry)));
        Drag(starry, door);
        board.Game.Tap(GameUIManager.Get<deleteCatTip>()!.FindGo("bg/sureButton"));
        Assert.True(starry.entityInfo.isDestroy);

        // The last cat stays if the player couldn't pay for another.
        var last = Cat(SirTin, 13, 0);
        (Player.levelInfo.inLevelCatMoney, Player.levelInfo.callCostCatMoney) = (0, 10);
        board.Game.Run(1);
        Drag(last, door);
        Assert.False(last.entityInfo.isDestroy);
        Assert.Empty(board.Game.Complaints);
    }

    [Fact]
    public void The_merging_lesson_keeps_cats_off_the_shelf_it_covers()
    {
        var (cat, alike) = (Cat(SirTin, 10, 3), Cat(SirTin, 10, 5));
        Player.executeGuideId = guide.All.First(step => step.con_id == LessonAct.MergeCats).id;
        Drag(cat, On(13, 3));
        Assert.Equal("10,3", Cells(cat));
        Drag(cat, On(11, 4));
        Assert.Equal("11,4", Cells(cat));
        // No window opens, since it couldn't be closed.
        Tap(cat, 1);
        Assert.False(GameUIManager.isVisible(UIModule.FireInfoPanel));
        Drag(cat, On(10, 5));
        Assert.Equal(2, alike.Stars);
    }

    [Fact]
    public void Fighting_cats_cannot_be_moved_or_replaced()
    {
        var (fighter, waiting) = (Cat(SirTin, 9, 3), Cat(Ginger, 13, 0));
        board.Fight.Monster(Scout, 1, 3);
        Take(waiting);
        Move(On(11, 3));
        SetUpManger.instance.isAutoAddCat = false;
        Fight.Current.SetOut();
        // The start of the fight has taken the waiting cat out of the player's hand.
        Drop(On(11, 3));
        Assert.Equal("13,0", Cells(waiting));
        board.Game.Run(1);
        Assert.NotEqual("9,3", Cells(fighter));
        Drag(waiting, On(9, 3));
        Drag(fighter, On(12, 3));
        Assert.Equal("13,0", Cells(waiting));
        Assert.NotEqual("12,3", Cells(fighter));
    }

    [Fact]
    public void A_tap_just_before_a_fight_opens_nothing_over_it()
    {
        var cat = Cat(SirTin, 9, 3);
        Cat(SirTin, 9, 4);
        board.Fight.Monster(Scout, 1, 3);
        Tap(cat);
        Fight.Current.SetOut();
        board.Game.Run(1);
        Assert.False(GameUIManager.isVisible(UIModule.FireInfoPanel));
    }

    [Fact]
    public void Swiping_moves_the_view_between_the_fight_and_the_shelf()
    {
        new WarBgNode().OnStart();
        EventName.AddEntityInputEvent.Raise();
        EventName.UIStartCombine.Raise();
        board.Game.Run(0.5);
        float After(float way)
        {
            Input.Press(new(40, 1000));
            board.Step();
            Drop(new(40, 1000 + way));
            return CameraManager.Instance.GetOffsetY();
        }
        const float shelf = CameraManager.combineY - CameraManager.warY, fight = 0;
        Assert.Equal([shelf, fight, fight, shelf], new[] { After(-50), After(-60), After(-200), After(60) });
        // Without cats, the player is led to the shelf, where cats are called.
        Assert.Equal(fight, After(-60));
        Assert.True(GameCatManager.instance.CheckCatEmpty());
        board.Game.Run(0.5);
        Assert.Equal(shelf, CameraManager.Instance.GetOffsetY());
        // Carrying a cat is no swipe.
        var cat = Cat(SirTin, 10, 3);
        Drag(cat, On(12, 3));
        Assert.Equal(shelf, CameraManager.Instance.GetOffsetY());
        // Sliding off a button is no swipe, either.
        GameUIManager.Open(UIModule.LevelUIPannel);
        board.Step();
        Input.Press(GameStage.Middle(GameUIManager.Get<LevelUIPannel>()!.FindGo("drawer/callBtn")));
        board.Step();
        Drop(new(40, 800));
        Assert.Equal(shelf, CameraManager.Instance.GetOffsetY());
        // While a lesson asks for something else, swipes do nothing.
        Player.executeGuideId = guide.All.First(step => step.gui_type == 1).id;
        Assert.Equal(shelf, After(-200));
    }
}
