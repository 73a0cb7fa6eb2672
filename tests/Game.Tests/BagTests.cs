using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>Putting the bag in order and taking things apart.</summary>
public sealed class BagTests : IDisposable
{
    const int Bread = 1, Sword = 41, Feather = 51, Paper = 61, Crumb = 62, Dust = 63;

    readonly GameStage game = new();
    readonly BagManger bag = BagManger.Instance;

    public BagTests()
    {
        Rows.Put(
            new item { id = Bread, max_stack = 99, quality = 3, decomposition_type = 1, decomposition_obtain = [[Crumb, 2]] },
            new item { id = Sword, quality = 4, decomposition_type = 1, decomposition_obtain = [[Crumb, 5]] },
            new item { id = Feather, quality = 5, decomposition_type = 1, decomposition_obtain = [[Dust, 1]] },
            new item { id = Paper, max_stack = 99, quality = 3 },
            new item { id = Crumb, max_stack = 99 });
        Rows.Put(new equipment { id = Sword, group = 1 });
        Rows.Put([.. Enumerable.Range(1, 9)
            .Select(level => new equipment_strengthen { id = 1000 + level, group = 1, paper_consume = [[Paper, level]] })]);
        Rows.Put([.. Enumerable.Range(1, 3).Select(level => new artifact_strengthen { id = level, item_consume = [[Dust, level]] })]);
        Rows.Put(new sundry { id = 234, parameter = [5000] });
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list =
            [
                new() { uid = 1, id = Sword, lv = 1 }, new() { uid = 2, id = Sword, lv = 4 },
                new() { uid = 3, id = Sword, lv = 9, is_locked = true }, new() { uid = 4, id = Sword, hero_id = 7 },
            ],
        });
        Player.GetArtifactInfo(new ArtifactInfo
        {
            artifact_obj_list = [new() { uid = 5, id = Feather, lv = 3 }, new() { uid = 6, id = Feather, lv = 1 }],
            artifact_formation_list = [new() { key = 1, value = 6 }],
        });
    }

    public void Dispose() => game.Dispose();

    static void Change(int id, int by) =>
        Deliver(Protocol.Bag.ToChangeItemId(), new ChangeNetBagBaseInfo { change_item_list = [new iikv(by, id)] });

    void Show(BagType tab, params long[] uids)
    {
        bag.currentBagTypes = tab;
        bag.Bag = bag.ListOf(tab);
        foreach (long uid in uids) bag.BagCanAddItem(tab, item.Get(tab == BagType.equitBagType ? Sword : Feather)!, uid);
    }

    /// <summary>The server answers while the player is still choosing, or has already gone back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Items_taken_apart_leave_the_bag_once(bool back)
    {
        Deliver(Protocol.Bag.TobagBaseInfoId(), new NetBagBaseInfo { item_list = [new iikv(10, Bread), new iikv(4, Paper)] });
        Show(BagType.propBagType);
        bag.SeleteDeleteItem();
        Assert.Equal([Bread], bag.Bag.Select(cell => cell.item.id)); // paper can't be taken apart
        bag.Bag[0].delectCount = 3;
        bag.DeleteItem();
        if (back) bag.FenJieSwitch();
        Change(Bread, -3);
        if (!back) bag.FenJieSwitch();
        Assert.Equal([(Paper, 4), (Bread, 7)], bag.Bag.Select(cell => (cell.item.id, cell.count)));
    }

    [Fact]
    public void Taking_gear_apart_refunds_levels()
    {
        Show(BagType.equitBagType, 1, 2, 3, 4);
        bag.SeleteDeleteItem();
        Assert.Equal([1, 2], bag.Bag.Select(cell => cell.uid)); // one is locked, one is worn
        bag.Bag.ForEach(cell => cell.delectCount = 1);
        bag.ShowDeleteItem();
        Assert.Equal([(Crumb, 10), (Paper, 1 + 2 + 3)], bag.openData.Select(gain => (gain.id, gain.num)));
        bag.FenJieSwitch();

        Show(BagType.shenQiBagType, 5, 6);
        bag.SeleteDeleteItem();
        Assert.Equal([5], bag.Bag.Select(cell => cell.uid)); // one is in use
        bag.Bag.ForEach(cell => cell.delectCount = 1);
        bag.ShowDeleteItem();
        // its worth, and half of the 3 spent on it, rounded
        Assert.Equal([(Dust, 1 + 2)], bag.openData.Select(gain => (gain.id, gain.num)));
    }

    [Theory]
    [InlineData(BagType.propBagType, 0, "32 31 13 12")]
    [InlineData(BagType.propBagType, 1, "13 32 31 12")]
    [InlineData(BagType.propBagType, 2, "13 31 32 12")]
    [InlineData(BagType.suiPianType, 1, "12 13 31 32")]
    [InlineData(BagType.shenQiBagType, 0, "32 31 13 12")]
    [InlineData(BagType.shenQiBagType, 1, "13 12 31 32")]
    [InlineData(BagType.equitBagType, 0, "31 32 13 12")]
    [InlineData(BagType.equitBagType, 1, "12 13 31 32")]
    public void Bag_tabs_sort_as_chosen(BagType tab, int order, string cells)
    {
        bag.currentBagTypes = tab;
        // 31 and 32 are of quality 3, then come 13 and 12.
        bag.Bag =
        [
            new(new item { id = 12, quality = 1, subclass = 1, type = 1 }, 5),
            new(new item { id = 31, quality = 3, subclass = 2, type = 2 }, 1),
            new(new item { id = 13, quality = 2, subclass = 1, type = 3 }, 1),
            new(new item { id = 32, quality = 3, subclass = 3, type = 2 }, 9),
        ];
        bag.Sort(order);
        Assert.Equal(cells, string.Join(' ', bag.Bag.Select(cell => cell.item.id)));
    }
}
