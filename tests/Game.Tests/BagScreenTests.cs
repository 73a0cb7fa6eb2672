using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>What taps do in the bag, and in the window that sells stamina.</summary>
public sealed class BagScreenTests : IDisposable
{
    const int Shard = 1, Sun = 2, Crumb = 3;

    readonly GameStage game = new();

    public BagScreenTests()
    {
        ConfigManager.instance.OnInit();
        Rows.Put(
            new item
            {
                id = Shard, icon = "gold", quality = 3, max_stack = 99, bag_paging = 11,
                synthetize_type = 1, synthetize_num = 10, synthetize_get = [[Sun, 1]],
            },
            new item { id = Sun, icon = "gold", quality = 5 },
            new item
            {
                id = Crumb, icon = "gold", quality = 2, max_stack = 99, bag_paging = 1,
                decomposition_type = 1, decomposition_obtain = [[Sun, 1]],
            });
    }

    public void Dispose() => game.Dispose();

    SceneObject Open(string tab, params iikv[] held)
    {
        BagManger.Instance.OnInit();
        Deliver(Protocol.Bag.TobagBaseInfoId(), new NetBagBaseInfo { item_list = [.. held] });
        GameUIManager.Open(UIModule.AddBagsUI);
        var node = GameUIManager.Get<AddBagsUI>()!.pannelNode;
        game.Run(0.5);
        game.Tap(node.Find($"Panel/tabs/{tab}")!);
        return node;
    }

    static SceneObject Cell(SceneObject bag, int place) => bag.Find("Panel/cells")!.Get<UICircularScrollView>()!.CellOf(place)!;

    [Theory]
    [InlineData(25, true, "2")]
    [InlineData(9, false, "0")]
    public void Only_full_sets_of_shards_combine(int pieces, bool waits, string most)
    {
        var bag = Open("tab2", new iikv(pieces, Shard));
        var cell = Cell(bag, 1);
        Assert.Equal(waits, cell.Find("dot")!.Active);
        game.Tap(cell);
        var window = bag.Find("blackPanel/bg")!;
        for (int i = 0; i < 3; i++) game.Tap(window.Find("choice/more")!);
        Assert.Equal(most, window.TextAt("choice/count"));
        game.Tap(window.Find("useBtn")!);
        Assert.Equal(waits ? [new backpack_use_item(Shard, 2)] : [], GameNetWork.instance.Notes.Pending<backpack_use_item>());
    }

    [Fact]
    public void Players_choose_how_much_of_a_stack_to_take_apart()
    {
        var bag = Open("tab0", new iikv(5, Crumb), new iikv(1, Sun));
        game.Tap(bag.Find("Panel/FenJie/fenjieBtn")!);
        game.Tap(Cell(bag, 1));
        game.Tap(bag.Find("blackPanel/bg/choice/more")!);
        game.Tap(bag.Find("blackPanel/bg/useBtn")!);
        Assert.Equal((2, 1), (BagManger.Instance.SelectDeleteAllCount, BagManger.Instance.Bag.Count));
        game.Tap(Cell(bag, 1)); // and back
        Assert.Equal(0, BagManger.Instance.SelectDeleteAllCount);
        game.Tap(bag.Find("Panel/isFenJieDestoryGo/quXiaoBtn")!);
        Assert.Equal(2, BagManger.Instance.Bag.Count);
    }

    /// <summary>Neither a second press nor a refusal costs one of the day's tries.</summary>
    [Fact]
    public void Buying_stamina_counts_only_after_the_server_confirms()
    {
        PlayerManager.instance.OnInit();
        Deliver(Protocol.Role.ToRoleInfoId(), new NetRoleBaseInfo { lv = 1, diamond = 1000 });
        var (notes, tries) = (GameNetWork.instance.Notes, StaminaSystem.Instance.diamondEnergLimitCount);
        GameUIManager.Open(UIModule.EnergUI);
        game.Run(0.5);
        var buy = GameUIManager.Get<EnergUI>()!.FindGo("bg/diamonds/buyBtn");
        game.Tap(buy);
        game.Tap(buy);
        Assert.Single(notes.Pending<NetHeroBuyStamin>());
        notes.RefuseAll();
        game.Run(0.1);
        Assert.Equal(tries, StaminaSystem.Instance.diamondEnergLimitCount);
        game.Tap(buy);
        int last = Enumerable.Range(1, 9).Last(id => notes.Of<NetHeroBuyStamin>(new() { ["reqId"] = id }) != null);
        Deliver(Protocol.Role.ToRoleInfoBuyStamina(), new EmptyRequest(), request: last);
        Assert.Equal(tries - 1, StaminaSystem.Instance.diamondEnergLimitCount);
        Assert.True(buy.Get<Button>()!.Interactable);
    }
}
