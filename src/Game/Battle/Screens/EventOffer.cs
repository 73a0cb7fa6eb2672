using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An item that the quartermaster or the merchant offers between rounds.</summary>
/// <param name="Price">In cat coins; the quartermaster asks for none.</param>
/// <param name="EquipSkillIds">The line that gear has rolled, if its level has one.</param>
public sealed record EventOffer(item Item, int Price, List<int> EquipSkillIds)
{
    const int Cards = 3, MendsHearts = 121;

    /// <summary>The <c>use_effect</c> of items that add a place in the fight.</summary>
    const int AddsPlace = 55;

    /// <summary>What a quartermaster offers this time.</summary>
    /// <param name="heartsWhole">Whether no heart needs mending.</param>
    public static List<EventOffer> FromQuartermaster(int id, bool heartsWhole)
    {
        if (fight_quartermaster.Get(id) is not { } master) return [];
        var rewards = fight_quartermaster_group.All;
        var groups = FightOffers.Groups(master, rewards, sundry.Number(MendsHearts), heartsWhole);
        List<EventOffer> offers = [];
        foreach (int group in Draw(groups.Where(offer => IsOfUse(Thing(offer.Group)))))
            if (item.Get(Thing(group)) is { } thing) offers.Add(new(thing, 0, SkillHelp.RollEquipSkill(thing.id)));
            else GameLog.Log($"=======groupId:{group},tmpLevel:{master.level}");
        return offers;

        int Thing(int group) => FightOffers.Item(rewards, group, master.level);
    }

    /// <summary>What a merchant offers this time.</summary>
    /// <param name="factor">What all prices are multiplied by; 1 without a discount.</param>
    /// <param name="sold">Items already bought. They count as useful, so that an offer drawn again after an interruption has the
    /// same items.</param>
    public static List<EventOffer> FromMerchant(int id, float factor, params int[] sold)
    {
        var offers = (fight_businessman.Get(id)?.Offers ?? [])
            .Where(offer => IsOffered(fight_businessman_goods.Get(offer.Goods)?.item_id ?? 0));
        return [.. from drawn in Draw(offers)
            let goods = fight_businessman_goods.Get(drawn)
            let thing = item.Get(goods?.item_id ?? 0)
            where thing != null
            select new EventOffer(thing, FightOffers.Price(goods, factor), SkillHelp.RollEquipSkill(thing.id))];

        bool IsOffered(int thing) => sold.Contains(thing) || IsOfUse(thing);
    }

    /// <summary>
    /// Whether an item is of use. Gear has to help a hero of the line-up, and a new place is useless to players who have all.
    /// Where no cats are called, only gear and items that raise a cat at once are of use.
    /// </summary>
    static bool IsOfUse(int thing)
    {
        if (equip.Get(thing) is { } piece) return Levels.catList.Select(cat.Get).OfType<cat>().Any(hero => SkillHelp.IsOfUse(piece, hero));
        int? effect = item.Get(thing)?.use_effect;
        return Levels.plan.HasShelf
            ? effect != AddsPlace || cat_tofight.Get(Levels.CatCountLevel + 1) != null
            : effect == GameEquipManager.RaisesACat;
    }

    /// <summary>Draws one card after the other by weight, none twice.</summary>
    static List<int> Draw(IEnumerable<(int Id, int Weight)> offers)
    {
        var (left, drawn, manager) = (offers.ToList(), new List<int>(), GameWeightManager.instance);
        while (drawn.Count < Cards && left.Count > 0)
        {
            int weights = manager.CreateWeight([.. left.Select(offer => offer.Weight)]);
            int id = left[manager.GetWeightIndex(weights)].Id;
            manager.RemoveWeight(weights);
            left.RemoveAll(offer => offer.Id == id);
            drawn.Add(id);
        }
        return drawn;
    }
}
