using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;

namespace Starstack.Game.Tests;

/// <summary>What the player is offered between the rounds of a fight.</summary>
public sealed class OfferTests : IDisposable
{
    const int Quartermaster = 1, Door = 2, Merchant = 4;

    readonly BoardFixture board = new(seen: true);

    public OfferTests()
    {
        board.Fight.Arrange(coins: 100);
        Town.privilege_card_obj_list.privilege_card_obj_list.Add(new() { id = PrivilegeCards.NoAdverts });
    }

    static LevelRandomEventLogic Offers => LevelManager.Instance.randomEventLogic;

    public void Dispose()
    {
        Assert.Empty(board.Game.Complaints);
        board.Dispose();
    }

    T Open<T>(int kind, int row) where T : RandomEventPanel
    {
        Offers.OnShowPannel(new(0, kind, row));
        board.Game.Run(0.5);
        return GameUIManager.Get<T>()!;
    }

    void Tap(BasePannel panel, string node)
    {
        board.Game.Tap(panel.FindGo(node));
        board.Game.Run(0.6);
    }

    static string Text(BasePannel panel, string node) => panel.FindGo(node).Get<Label>()!.Text;

    static string[] Names(BasePannel panel, string node = "nameTxt") =>
        [.. Enumerable.Range(1, 3).Select(i => Text(panel, $"rootNode/ItemNode{i}/{node}"))];

    [Fact]
    public void The_quartermaster_gives_one_of_three_things_and_the_next_offer_waits_for_that()
    {
        Rows.Put(new fight_quartermaster
        {
            id = 1, level = 2, reward_1 = 1, weight_1 = 10, reward_2 = 2, weight_2 = 10, reward_3 = 3, weight_3 = 10,
        });
        var panel = Open<RandomEvent_1>(Quartermaster, 1);
        Offers.OnShowPannel(new(0, Door, 2));
        var names = Names(panel);
        Assert.Equal((3, false), (names.Distinct().Count(), panel.FindGo("rootNode/changeBtn").Active));
        var told = Text(panel, "rootNode/ItemNode1/desc_2");
        board.Game.Tap(panel.FindGo("rootNode/ItemNode1"));
        board.Game.Tap(panel.FindGo("rootNode/ItemNode2"));
        board.Game.Run(1);
        // The player gets what the card promised.
        var gear = Assert.Single(GameEquipManager.instance.GetCombineEquips()).equipInfo;
        Assert.EndsWith(GameHelp.GetItemName(gear.itemInfo.id), names[0]);
        Assert.Equal(told, SkillHelp.GetWeapenDes(gear.equipSkillIds, gear.info!).TrimEnd());
        Assert.Equal((false, true), (panel.isEnable, GameUIManager.isVisible(UIModule.RandomEvent_2)));
        // Leaving the level ends the offers.
        Offers.OnShowPannel(new(0, Merchant, 1));
        Offers.OnCloseAll();
        board.Game.Run(1);
        Assert.False(GameUIManager.isVisible(UIModule.RandomEvent_2) || GameUIManager.isVisible(UIModule.RandomEvent_4));
    }

    [Fact]
    public void After_a_revival_the_quartermaster_offers_the_usual_goods_of_the_level()
    {
        foreach (var row in level.All)
            foreach (var offer in row.fight_random.Where(offer => offer[1] == Quartermaster))
                Assert.Equal(fight_quartermaster.Get(offer[2])!.level, new CampaignPlan(row.id).Supplies);
    }

    [Fact]
    public void A_blessing_lets_players_ask_for_other_gifts()
    {
        AttributeManager.AddBless(BlessType.ArmyReplacementChance, 2);
        var panel = Open<RandomEvent_1>(Quartermaster, 1);
        var seen = new HashSet<string>(Names(panel));
        foreach (int left in (int[])[2, 1])
        {
            Assert.Contains($"{left}", Text(panel, "rootNode/descTxt2"));
            Tap(panel, "rootNode/changeBtn");
            seen.UnionWith(Names(panel));
        }
        Assert.True(seen.Count > 3);
        Assert.False(panel.FindGo("rootNode/changeBtn").Active);
    }

    [Theory]
    [InlineData(1, 3)]
    [InlineData(8, 2)]
    // Players who bought the last place find it among the same goods when they return.
    [InlineData(8, 3, 92015)]
    public void Merchants_sell_no_place_above_the_limit(int places, int goods, params int[] sold)
    {
        const int sword = 11, shield = 21, chair = 52;
        Rows.Put(new fight_businessman
        {
            id = 1, goods_1 = sword, weight_1 = 1, goods_2 = shield, weight_2 = 1, goods_3 = chair, weight_3 = 1,
        });
        Levels.CatCountLevel = places;
        Assert.Equal(goods, EventOffer.FromMerchant(1, 1, sold).Count);
    }

    [Fact]
    public void The_door_offers_three_cats_of_the_line_up_and_the_chosen_one_joins()
    {
        Levels.finishRoundId = 5;
        var panel = Open<RandomEvent_2>(Door, 3);
        Assert.Equal(3, Names(panel, "cat/nameTxt").Distinct().Count());
        string Stars() =>
            string.Join(" ",
                Enumerable.Range(1, 3).Select(i => panel.FindGo($"rootNode/ItemNode{i}/cat/start").Get<Image>()!.Sprite!.Name[^1]).Order());
        Assert.Equal("3 3 3", Stars());
        Tap(panel, "rootNode/changeBtn");
        Assert.Equal(("3 3 4", false), (Stars(), panel.FindGo("rootNode/changeBtn").Active));
        var name = Names(panel, "cat/nameTxt")[1];
        Tap(panel, "rootNode/ItemNode2");
        var won = Assert.Single(GameCatManager.instance.GetAllEntities());
        Assert.Equal(name, GameHelp.GetItemName(won.entityInfo.resConfigId));
        Assert.InRange(won.entityInfo.baseAtrribute.starLv, 3, 4);
    }

    [Fact]
    public void The_merchant_sells_each_thing_once_and_leaves_when_sold_out()
    {
        AttributeManager.AddBless(BlessType.ItemDiscount, 0.2f);
        var panel = Open<RandomEvent_4>(Merchant, 1);
        int[] prices = [.. Names(panel, "btn/price/price/desc_2").Select(int.Parse)];
        // Gear costs 25 in this row, the other things 35, 15 and 25.
        Assert.All(prices, price => Assert.Contains(price, new[] { 20, 12, 28 }));
        Player.UpdateCatMoney(prices[0] - Coins);
        Tap(panel, "rootNode/ItemNode1");
        Assert.Equal((0, true), (Coins, panel.FindGo("rootNode/ItemNode1/sold").Active));
        var price = panel.FindGo("rootNode/ItemNode2/btn/price/price/desc_2").Get<Label>()!;
        Assert.NotEqual(Color.White, price.Color);
        Tap(panel, "rootNode/ItemNode2");
        Assert.Equal((0, false), (Coins, panel.FindGo("rootNode/ItemNode2/sold").Active));

        Player.UpdateCatMoney(100);
        Assert.Equal(Color.White, price.Color);
        Tap(panel, "rootNode/ItemNode1");
        Tap(panel, "rootNode/ItemNode2");
        Assert.True(panel.isEnable);
        Tap(panel, "rootNode/ItemNode3");
        Assert.Equal((100 - prices[1] - prices[2], false), (Coins, panel.isEnable));
    }

    [Fact]
    public void The_fight_can_begin_after_the_last_thing_is_sold()
    {
        const int LuckyYarn = 92013;
        Rows.Put(new fight_businessman { id = 1, goods_1 = 1, weight_1 = 1 });
        Rows.Put(new fight_businessman_goods { id = 1, item_id = LuckyYarn, price = 1 });
        var panel = Open<RandomEvent_4>(Merchant, 1);
        Tap(panel, "rootNode/ItemNode1");
        Assert.False(TowerData.Instance.isCanClickStart);
        board.Game.Run(2);
        Assert.Equal((false, true), (panel.isEnable, TowerData.Instance.isCanClickStart));
    }

    [Fact]
    public void Holding_the_look_button_shows_the_board()
    {
        var panel = Open<RandomEvent_4>(Merchant, 1);
        (float, float) Window() => (panel.FindGo("rootNode").LocalScale.X, panel.FindGo("clickBg").Get<Image>()!.Color.A);
        board.Game.Hold(panel.FindGo("returnBtn"), 0.6, () => Assert.Equal((0f, 0f), Window()));
        board.Game.Run(0.6);
        Assert.Equal((1f, 1f), Window());
    }
}
