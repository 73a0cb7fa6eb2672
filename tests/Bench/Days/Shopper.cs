using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Bench.Days;

/// <summary>
/// Doors and shops. Tickets are used at once. Diamonds are saved for ten knocks as long as cats are missing, and then buy the team's
/// souls; after a defeat, they buy time.
/// </summary>
sealed class Shopper(Account account, Trainer trainer, Diary diary)
{
    const int BlueDoor = 11, RedDoor = 12, WishingDoor = 13, TreasureBox = 21;
    const int Offers = 1, Shelf = 2, RingShop = 5, HoursOfGold = 1001, HoursOfExperience = 1002, Tries = 60;

    /// <summary>Diamonds to keep when buying time or souls.</summary>
    const int Savings = 300;

    /// <summary>Stones of a camp to keep at hand.</summary>
    const int EnoughStones = 40;

    static readonly int[] RingGoods = [5002, 5004, 5003, 5001], CampStones = [5005, 5006, 5007, 5008];

    TableSet Tables => account.Tables;
    int Diamonds => account.Owned(Goods.Diamonds);

    public void Visit()
    {
        if (account.IsOpen(Openings.Summons)) Knock();
        if (account.IsOpen(Openings.Shop)) BuyForTeam();
        if (account.IsOpen(Openings.Arena)) SpendMedals();
    }

    bool HasAllCats => Tables.All<cat>().All(row => row.no_ontology == 1 || account.Get<Heroes>().Has(row.id));

    void Knock()
    {
        int[] before = [.. account.Get<Heroes>().owned.Select(hero => hero.id)];
        bool wishes = account.IsOpen(Openings.Wishes);
        if (wishes) Wish();
        foreach (int door in (int[])[BlueDoor, wishes ? WishingDoor : RedDoor, TreasureBox])
            for (int i = 0; i < Tries && Draw(door, several: false); i++) { }
        if (!HasAllCats && Diamonds >= Tables.Get<recruit_type>(RedDoor)!.several_spend[0][1])
            Draw(wishes ? WishingDoor : RedDoor, several: true);
        foreach (var hero in account.Get<Heroes>().owned.Where(hero => !before.Contains(hero.id))) diary.New(account.Name(hero.id));
    }

    bool Draw(int id, bool several)
    {
        var door = Tables.Get<recruit_type>(id)!;
        var told = account.Get<Summons>().doors.Find(told => told.recruit_type == id)!;
        if (Draws.Opening(door) is not { } opening || !account.IsOpen(opening) || !Draws.HasRoom(door, told, several)) return false;
        var (by, price) = Draws.Price(door, told, several, account.Owned(door.one_item[0][0]));
        if (by == DrawPayment.Currency && !several || price != null && account.Owned(price.id) < price.num) return false;
        account.Ask(net => net.SendRecruitDraw(id, by, several));
        return true;
    }

    /// <summary>Wishes for the rarest missing cats; once one has arrived, the next takes its place.</summary>
    void Wish()
    {
        var door = Tables.Get<recruit_type>(WishingDoor)!;
        List<int> wishes = [.. Tables.All<recruit_reward>().Where(reward => reward.recruit_type == door.id && reward.wish_choose == 1)
            .OrderBy(reward => account.Get<Heroes>().Has(reward.reward[0]))
            .ThenByDescending(reward => Tables.Get<cat>(reward.reward[0])!.quality).Take(door.wish_number).Select(reward => reward.id)];
        if (!account.Get<Summons>().doors.Find(told => told.recruit_type == door.id)!.wish_reward_id_list.SequenceEqual(wishes))
            account.Ask(net => net.SendRecruitSetWish(door.id, wishes));
    }

    /// <summary>
    /// Buys from today's shelf: gear and scrolls for gold that the heroes don't need, and the team's souls once all cats are
    /// here.
    /// </summary>
    void BuyForTeam()
    {
        account.Ask(net => net.SendGetShopInfo(Shelf));
        int[] souls = [.. trainer.Team.Select(id => Tables.Get<cat>(id)!.soul_item)];
        foreach (int goods in account.Get<Shops>().shelves[Shelf].goods.ToArray())
        {
            var row = Tables.Get<shop_goods>(goods)!;
            bool wanted = ShopOffers.Price(row) is { id: Goods.Gold } price ? account.Owned(Goods.Gold) > price.num + 2 * trainer.Reserve
                : HasAllCats && Diamonds > Savings && souls.Contains(row.goods_content[0][0]);
            if (wanted) Buy(Shelf, goods);
        }
    }

    void SpendMedals()
    {
        if (account.Owned(Goods.RingMedals) < CampStones.Min(id => Tables.Get<shop_goods>(id)!.price[0][1])) return;
        account.Ask(net => net.SendGetShopInfo(RingShop));
        foreach (int goods in RingGoods)
            while (Buy(RingShop, goods)) { }
        while (CampStones.OrderBy(Stones).Any(goods => Stones(goods) < EnoughStones && Buy(RingShop, goods))) { }

        int Stones(int goods) => account.Owned(Tables.Get<shop_goods>(goods)!.goods_content[0][0]);
    }

    /// <summary>After a defeat, buys the idle chest's quick collections, then hours of gold or experience while heroes lack them.</summary>
    public void BuyTime()
    {
        if (!account.IsOpen(Openings.Shop)) return;
        while (account.Get<IdleChest>().leftForDiamonds > 0 && Diamonds > Savings)
        {
            account.Ask(net => net.SendAfkBuyQuickTimes(BuyWith.Diamonds));
            account.Ask(net => net.SendAfkQuickCollecteward());
        }
        account.Ask(net => net.SendGetShopInfo(Offers));
        do trainer.Train();
        while (Diamonds > Savings && trainer.Missing is Goods.Gold or Goods.HeroExperience
            && Buy(Offers, trainer.Missing == Goods.Gold ? HoursOfGold : HoursOfExperience));
    }

    bool Buy(int shop, int goods)
    {
        var row = Tables.Get<shop_goods>(goods)!;
        var price = ShopOffers.Price(row);
        if (ShopOffers.IsSoldOut(row, account.Get<Shops>().taken.GetValueOrDefault(goods)) || account.Owned(price.id) < price.num)
            return false;
        account.Ask(net => net.SendBuyShopInfo(shop, goods, 1));
        return true;
    }
}
