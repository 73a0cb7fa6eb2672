using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>The player's cats between the rounds: how they come, merge and stand in order.</summary>
public sealed class CatTests : IDisposable
{
    readonly BoardFixture board = new();

    public CatTests() => board.Fight.Arrange();

    static GameCatManager Cats => GameCatManager.instance;

    public void Dispose() => board.Dispose();

    static Entity OnShelf(int id, int star = 1) =>
        Cats.CreateCat(AreaManager.instance.GetCombineEmptyPosIndex(false), id, star, isShowAni: false)!;

    /// <summary>The cat in each place of the shelf, in the order that sorting fills it: kind and stars.</summary>
    static string Shelf() =>
        string.Join(" ", AreaManager.instance.GetCombinePosList().Select(Cats.GetByLandIdCat).Select(cat =>
            cat == null ? "-"
            : $"{(cat.entityInfo.resConfigId == Ginger ? 'G' : cat.entityInfo.resConfigId == Bucket ? 'B' : 'T')}{cat.entityInfo.baseAtrribute.starLv}"))
            .TrimEnd('-', ' ');

    static string Ready() => string.Join(" ", Cats.GetReadyAreaCats().Select(cat => cat.entityInfo.baseAtrribute.starLv));

    static void Press(string button) => EventManager.Dispatch(button);

    [Fact]
    public void Called_cats_get_ready_until_the_fight_is_full_and_then_fill_the_shelf()
    {
        Levels.finishLevelId = 0;
        int[] first = sundry.Get(141)!.parameter;
        int coins = Coins, price = sundry.Get(101)!.parameter[0];
        for (int i = 0; i < 20; i++) Press(EventName.CreateRandEntity);
        var all = Cats.GetAllEntities();
        Assert.Equal((5, 19, 0), (Cats.GetReadyAreaCats().Count, all.Count, AreaManager.instance.GetCombineEmptyPosCount()));
        Assert.Equal(first, all.Take(first.Length).Select(cat => cat.entityInfo.resConfigId));
        Assert.Equal(coins - 19 * price, Coins);
    }

    [Fact]
    public void Slow_starters_are_never_among_the_first_four_cats()
    {
        var late = cat.All.First(row => row.is_late == 1);
        Levels.catList.Clear();
        Levels.catList.AddRange([late.id, late.id, late.id, Ginger]);
        for (int i = 0; i < 40; i++) Press(EventName.CreateRandEntity);
        var order = Cats.GetAllEntities().Select(cat => cat.entityInfo.resConfigId).ToArray();
        Assert.Equal([Ginger, Ginger, Ginger, Ginger], order[..4]);
        Assert.Contains(late.id, order);
    }

    [Fact]
    public void Won_cats_wait_for_room_in_their_order()
    {
        for (int i = 0; i < 19; i++) Press(EventName.CreateRandEntity);
        foreach (int star in (int[])[3, 4, 5]) Cats.OnDropCat(SirTin, star);
        Assert.Equal(19, Cats.GetAllEntities().Count);
        foreach (var cat in Cats.GetAllEntities().Where(cat => cat.entityInfo.IsOnShelf).Take(2).ToArray()) Cats.RemoveEntity(cat);
        board.Game.Run(1);
        Assert.Equal([3, 4], Cats.GetAllEntities().Skip(17).Select(cat => cat.entityInfo.baseAtrribute.starLv));
        // Cats still waiting when the level is left don't come to the next one.
        Cats.Dispose();
        board.Game.Run(1);
        Assert.Empty(Cats.GetAllEntities());
    }

    [Fact]
    public void A_new_fight_place_goes_to_the_cat_waiting_longest()
    {
        for (int i = 0; i < 19; i++) Press(EventName.CreateRandEntity);
        foreach (int star in (int[])[3, 4]) Cats.OnDropCat(SirTin, star);
        board.Game.Run(1);
        Assert.Equal(Text(2032), GameUIManager.Get<ShowTextPanel>()!.pannelNode.Find("parent")!.GetInChildren<Label>()!.Text);
        // A knock in the same moment brings no other cat, and costs nothing.
        LevelManager.Instance.lvlLogic.OnExtendsHandler();
        int coins = Coins;
        Press(EventName.CreateRandEntity);
        Assert.Equal((20, coins), (Cats.GetAllEntities().Count, Coins));
        // A cat that got ready is sent home.
        Cats.RemoveEntity(Cats.GetReadyAreaCats()[0]);
        board.Game.Run(1);
        Assert.Equal([3, 4], Cats.GetReadyAreaCats().Select(cat => cat.Stars).Where(star => star > 1));
        // Setting out at once takes the new cat along.
        Cats.OnDropCat(SirTin, 5);
        LevelManager.Instance.lvlLogic.OnExtendsHandler();
        Fight.Current.SetOut();
        Assert.Equal([5, 4, 3], Cats.GetWarAreaCats().Select(cat => cat.Stars).Where(star => star > 1));
    }

    [Fact]
    public void Promised_stars_and_blessings_raise_new_cats()
    {
        int Star(int star) => OnShelf(SirTin, star).entityInfo.baseAtrribute.starLv;
        EventName.CallCatLvlUseNum.Raise(2);
        Assert.Equal([3, 2, 2, 1], new[] { Star(3), Star(1), Star(1), Star(1) });
        AttributeManager.AddBless(BlessType.SummonUpgradeChance, 1);
        Assert.Equal([2, 7, 7], new[] { Star(1), Star(6), Star(7) });
        // When a level is resumed, cats return with the stars they had.
        State.SetIsResumeLevel(true);
        Assert.Equal(3, Star(3));
    }

    [Theory]
    // Pairs merge, then the pairs that result, up to star 4.
    [InlineData("", "G1 G1 G1 G1", "", "G3")]
    [InlineData("", "G4 G4 B3 B3 T1", "", "G4 G4 B4 T1")]
    // Ready cats stay, and two of them are left alone: the player reads how to merge them by hand.
    [InlineData("G2", "G2", "3", "")]
    [InlineData("G2 G2", "", "2 2", "", 2041)]
    [InlineData("G2 G2", "G2", "3 2", "")]
    [InlineData("G2", "G1", "2", "G1", 2042)]
    public void Merge_button_joins_equal_cats(string ready, string shelf, string thenReady, string thenShelf, int said = 0)
    {
        Place(ready, (id, star) => Cats.CreateCat(-1, id, star, isShowAni: false)!);
        Place(shelf, OnShelf);
        Press(EventName.AutoCombine);
        Assert.Equal((thenReady, thenShelf), (Ready(), Shelf()));
        Assert.Equal(said == 0 ? null : Text(said),
            GameUIManager.Get<ShowTextPanel>()?.pannelNode.Find("parent")!.GetInChildren<Label>()?.Text);
    }

    [Theory]
    // Kinds with more cats come first, then higher stars.
    [InlineData("G1 B4 G3 B4 G2", "G3 G2 G1 B4 B4")]
    [InlineData("T1 B2 G3 B1", "B2 B1 G3 T1")]
    public void The_shelf_is_put_in_order(string shelf, string sorted)
    {
        Place(shelf, OnShelf);
        Press(EventName.SortEntity);
        Assert.Equal(sorted, Shelf());
        int count = shelf.Split(' ').Length;
        Assert.Equal(14 - count, AreaManager.instance.GetCombineEmptyPosCount());
        var next = OnShelf(SirTin, 5);
        Assert.Equal(count + 1, Cats.GetAllEntities().Select(cat => cat.entityInfo.landId).Distinct().Count());
    }

    static void Place(string cats, Func<int, int, Entity> create)
    {
        foreach (var entry in cats.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            create(entry[0] switch { 'G' => Ginger, 'B' => Bucket, _ => SirTin }, entry[1] - '0');
    }

    [Fact]
    public void A_blessed_merge_gives_two_stars_but_never_more_than_there_are()
    {
        AttributeManager.AddBless(BlessType.CombineUpgradeChance, 1);
        int Merged(int star)
        {
            var (staying, merged) = (OnShelf(SirTin, star), OnShelf(SirTin, star));
            Cats.OnEndDragEntity(merged, staying.entityInfo.landId);
            board.Game.Run(1);
            Assert.True(merged.entityInfo.isDestroy);
            return staying.entityInfo.baseAtrribute.starLv;
        }
        Assert.Equal([3, 7], new[] { Merged(1), Merged(6) });
    }

    [Fact]
    public void Cats_with_all_stars_swap_and_never_merge()
    {
        var (cat, other) = (OnShelf(SirTin, 7), OnShelf(SirTin, 7));
        var (from, to) = (cat.entityInfo.landId, other.entityInfo.landId);
        Cats.OnEndDragEntity(cat, to);
        board.Game.Run(1);
        Assert.Equal((to, from, null), (cat.entityInfo.landId, other.entityInfo.landId, Cats.FindPair()));
        Assert.Equal(2, Cats.GetAllEntities().Count);
    }

    /// <summary>The first place costs 20 coins, the other six 400 together.</summary>
    [Fact]
    public void Buying_places_in_the_fight_can_take_the_last_coin_and_ends_at_a_limit()
    {
        var level = LevelManager.Instance.lvlLogic;
        (int, int) Buy(int coins, int times = 1)
        {
            Player.UpdateCatMoney(coins);
            for (; times > 0; times--) level.OnExtendsHandler();
            return (level.GetCatLimitCount(), Coins);
        }
        Assert.Equal((5, 19), Buy(19 - Coins));
        Assert.Equal((6, 0), Buy(1));
        Assert.Equal((12, 50), Buy(450, times: 9));
        // Places given for free end at the same limit.
        level.OnAddCatLimitCount(3);
        Assert.Equal(12, level.GetCatLimitCount());
    }

    [Fact]
    public void Merging_cats_cannot_be_merged_with_a_third_one()
    {
        Entity[] cats = [OnShelf(SirTin), OnShelf(SirTin), OnShelf(SirTin)];
        Cats.OnEndDragEntity(cats[1], cats[0].entityInfo.landId);
        Cats.TwoClickAutoCombine(cats[2]);
        Cats.OnEndDragEntity(cats[2], cats[0].entityInfo.landId);
        board.Game.Run(1);
        Assert.Equal([2, 1], Cats.GetAllEntities().Select(cat => cat.entityInfo.baseAtrribute.starLv));
    }

    [Theory]
    [InlineData(nameof(EventName.SortEntity))]
    [InlineData(nameof(EventName.AutoCombine))]
    public void Shelf_buttons_do_not_cut_short_a_leap_in_the_fight(string button)
    {
        var fighter = Cats.CreateCat(-1, SirTin, 1, isShowAni: false)!;
        board.Fight.Start();
        var node = fighter.entityInfo.entityGo!;
        var goal = node.Position + Vector3.UnitY;
        node.MoveTo(goal, 1);
        Press(button);
        Assert.NotEqual(goal, node.Position);
    }

    [Fact]
    public void A_double_tapped_cat_merges_with_a_ready_one()
    {
        var (first, ready, last) = (OnShelf(SirTin), Cats.CreateCat(-1, SirTin, 1)!, OnShelf(SirTin));
        board.Game.Run(0.2);
        Cats.TwoClickAutoCombine(first);
        board.Game.Run(1);
        Assert.Equal((2, 1, true),
            (ready.entityInfo.baseAtrribute.starLv, last.entityInfo.baseAtrribute.starLv, first.entityInfo.isDestroy));
    }
}
