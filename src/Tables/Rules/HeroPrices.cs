namespace Starstack.Tables;

/// <summary>What heroes cost on their way up.</summary>
public static class HeroPrices
{
    /// <summary>Souls that a duplicate hero brings.</summary>
    public const int SoulsOfDouble = 10;

    /// <summary>
    /// The price of a step to the next level. Ordinary steps also use up the hero's own experience
    /// (<see cref="cat_lvup.exp_number"/>).
    /// </summary>
    public static List<itemInfo> Level(cat hero, cat_lvup step) =>
        Goods.Merged([.. Goods.Of(step.item_consume), new(hero.soul_item, step.soul_number)]);

    public static List<itemInfo> Quality(cat hero, cat_camp camp, cat_qualup step) =>
        Goods.Merged([new(hero.soul_item, step.soul_number), new(camp.camp_soul, step.camp_stone), .. Goods.Of(step.item_consume)]);
}
