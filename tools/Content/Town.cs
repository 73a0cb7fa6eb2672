using Starstack.Tables;
using static Starstack.Tables.Goods;

namespace Starstack.Content;

/// <summary>The levels of the town's buildings.</summary>
static class Town
{
    const int Castle = 11, ResearchText = 34601, OutputText = 34602;

    /// <summary>What a building makes, and the one material it costs: screens show a single price.</summary>
    static readonly (int Building, int Product, int Material)[] Buildings =
        [(Castle, Stone, Stone), (21, Gold, Wood), (22, Wood, Wood), (23, Iron, Iron), (TownBuildings.Institute, 0, Iron)];

    public static IEnumerable<town_building_upgrade> Levels() =>
        from building in Buildings
        from level in Enumerable.Range(1, Curves.TownLevels)
        select new town_building_upgrade
        {
            id = TownBuildings.Row(building.Building, level), building_id = building.Building, level = level,
            des_id = level % 5 > 0 ? 0 : building.Building == TownBuildings.Institute ? ResearchText : OutputText,
            building_addition = level / 5 * 500,
            upgrade_consume = [[building.Material,
                Curves.TownPrice(building.Material, level, Buildings.Count(other => other.Material == building.Material))]],
            basic_output = building.Product == 0 ? [] : [[building.Product, Curves.TownOutput(building.Product, level)]],
            worker_number = 1 + level / 2, other_building_level = building.Building == Castle ? level - 1 : 0,
        };
}
