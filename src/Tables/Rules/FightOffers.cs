namespace Starstack.Tables;

/// <summary>What the quartermaster and the merchant offer between two rounds.</summary>
public static class FightOffers
{
    /// <summary>After this id come the quartermasters for players who were revived, one for each level of the ordinary ones.</summary>
    const int Revived = 111;

    public static int OfTheRevived(int level) => Revived + level;

    /// <summary>The groups that a quartermaster draws from. The thing that mends hearts is left out while none is lost.</summary>
    public static (int Group, int Weight)[] Groups(fight_quartermaster master, IReadOnlyList<fight_quartermaster_group> rewards,
        int mends, bool heartsWhole) =>
        [.. master.Offers.Where(offer => !heartsWhole || rewards.FirstOrDefault(row => row.group == offer.Group)?.reward.At(0) != mends)];

    /// <summary>The item that a group holds for a quartermaster's level; 0 for none.</summary>
    public static int Item(IReadOnlyList<fight_quartermaster_group> rewards, int group, int level) =>
        rewards.FirstOrDefault(row => row.group == group && row.level == level)?.reward.At(0) ?? 0;

    /// <param name="factor">1 without a discount.</param>
    public static int Price(fight_businessman_goods goods, float factor) => Goods.Rounded(factor * goods.price);
}
