using Starstack.Engine;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The shop: a shelf behind each tab, and goods that are bought by the piece.</summary>
public sealed class ShopScreenTests : IDisposable
{
    const int Groceries = 1, Market = 2, Ticket = 1003, PriceOfTicket = 105;

    readonly GameStage game = new();
    readonly ShopPanel screen;

    public ShopScreenTests()
    {
        PlayerManager.instance.OnInit();
        ConfigManager.instance.OnInit();
        Player.roleInfo.diamond = 3 * PriceOfTicket;
        GameUIManager.Open(UIModule.ShopPanel, new ShopPanel.OpenData(Groceries));
        screen = GameUIManager.Get<ShopPanel>()!;
        game.Run(0.5);
    }

    IEnumerable<ShopPropItem> Shelf => screen.Object.GetAllInChildren<ShopPropItem>().Where(goods => goods.Object.Shown);

    public void Dispose() => game.Dispose();

    void DeliverGoods(int shop, params int[] goods)
    {
        Wire.Deliver(Protocol.Shop.GetShopInfo(), new ShopChangeInfo
        {
            shop_obj = new()
            {
                shop_id = shop, left_refresh_time = 100,
                goods_obj_list = [.. goods.Select(id => new ShopGoodsInfo { goods_id = id, max_buy_times = 2, left_buy_times = 2 })],
            },
        });
        game.Run(0.1);
    }

    /// <summary>Otherwise, players would pay for goods of another shop.</summary>
    [Fact]
    public void Goods_of_another_shop_tab_never_fill_the_shelf()
    {
        Choose(Market);
        Assert.Equal([Groceries, Market], GameNetWork.instance.Notes.Pending<ShopGetInfo>().Select(asked => asked.shop_id));
        DeliverGoods(Groceries, Ticket);
        Assert.Empty(Shelf);
        DeliverGoods(Market, [.. shop_goods.All.Where(row => row.shop_id == Market).Take(2).Select(row => row.id)]);
        Assert.Equal(2, Shelf.Count());
        // The shelf isn't emptied before the new goods arrive.
        Choose(Groceries);
        Assert.Equal(2, Shelf.Count());

        void Choose(int shop) => game.Tap(screen.Object.GetAllInChildren<ShopTabItem>().Single(tab => tab.Shop?.id == shop).Object);
    }

    /// <summary>Players who return see the countdown before the server has answered again.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_shelf_countdown_runs_while_the_machine_sleeps(bool closed)
    {
        DeliverGoods(Groceries, Ticket);
        if (closed) GameUIManager.Close(UIModule.ShopPanel);
        game.Stage.Clock.Miss(60);
        if (closed) GameUIManager.Open(UIModule.ShopPanel, new ShopPanel.OpenData(Groceries));
        game.Run(1);
        Assert.InRange(TimeSpan.Parse(screen.FindTextMeshPro("things/across/txtTime").Text).TotalSeconds, 35, 40);
    }

    /// <summary>A new day brings free changes of goods, and new limits.</summary>
    [Fact]
    public void The_shop_shelf_is_requested_again_when_a_day_begins()
    {
        DeliverGoods(Groceries, Ticket);
        GameNetWork.instance.Notes.RefuseAll();
        Wire.Deliver(Protocol.Shop.GetShopBaseInfo(), new ShopBaseInfo());
        Assert.Equal(Groceries, Assert.Single(GameNetWork.instance.Notes.Pending<ShopGetInfo>()).shop_id);
    }

    [Fact]
    public void Buying_two_pieces_costs_twice_the_price()
    {
        DeliverGoods(Groceries, Ticket);
        game.Run(Attention.Noticing);
        game.Tap(Shelf.Single().FindGo("canBuy/btnBuy"));
        game.Run(0.5);
        var question = GameUIManager.Get<ShopConfirmPurchasePanel>()!;
        // The purse would do for three, the shelf has two.
        for (int i = 0; i < 2; i++) game.Tap(question.FindGo("Mid/count/more"));
        Assert.Contains($"{2 * PriceOfTicket}", question.FindGo("Mid/btnBuy/price").GetAllInChildren<Label>().Select(label => label.Text));
        game.Tap(question.FindGo("Mid/btnBuy"));
        Assert.Equal([new ShopBuyGoods(Ticket, Groceries, 2)], GameNetWork.instance.Notes.Pending<ShopBuyGoods>());
    }

    /// <summary>Gear and treasures are kept piece by piece, not in the bag.</summary>
    [Theory, InlineData(41002), InlineData(50103)]
    public void Players_read_how_many_pieces_they_have(int kind)
    {
        for (long uid = 1; uid <= 2; uid++)
        {
            if (equipment.Get(kind) != null) Player.equipmentInfo.equipment_obj_list[uid] = new() { uid = uid, id = kind };
            else Player.artifactInfo.artifact_obj_list[uid] = new() { uid = uid, id = kind };
        }
        Assert.EndsWith("2", ItemNotes.Owned(kind));
    }
}
