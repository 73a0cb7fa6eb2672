using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the town's research gives, and how long it takes.</summary>
public static partial class GameHelp
{
    /// <summary>The sciences in one layer of a tree.</summary>
    public static List<town_institute_science>? GetUpgradeData(int techGroupId, int layer) =>
        State.TownInstituteTableDictionary.GetValueOrDefault(techGroupId)?.GetValueOrDefault(layer);

    /// <summary>The sum of what all sciences with the same effect add to one thing, such as an item.</summary>
    public static AttributeValue GetTechAttributeValue(int type, int effectParameter)
    {
        var sum = new AttributeValue();
        foreach (var tech in Player.mainCityTechAttributes.Values.Where(tech =>
            tech.TechEffectType == type && tech.EffectParameter.At(0) == effectParameter)) sum += tech.Added;
        return sum;
    }

    /// <summary>The seconds that a science's next level takes.</summary>
    public static float GetTechResearchTime(int techId)
    {
        if (town_institute_science.Get(techId) is not { } row) return 0;
        int group = row.group is >= 1 and <= 3 ? row.group : 0;
        float efficiency = GetBuildingResearchEfficiency(TownBuildings.Institute, false) + GetCatResearchEfficiency(TownBuildings.Institute)
            + Sum(Sciences.QuickerResearch)
            + SetUpManger.instance.AddMainCityValue(PrivilegeCards.QuickerResearch);
        return Sciences.Time(row, Player.TechLevel(techId), efficiency, Sum(Sciences.ShorterResearch));

        float Sum(int type)
        {
            var all = GetTechAttributeValue(type, group);
            return all.NumberValue + all.PercentValue;
        }
    }

    /// <summary>What a building adds at its level, or at the next one.</summary>
    public static float GetBuildingResearchEfficiency(int buildingId, bool isUplevel)
    {
        if (Town.GetOneBuildObjData(buildingId) is not { } building) return 0;
        return (town_building_upgrade.Get(TownBuildings.Row(buildingId, building.lv + (isUplevel ? 1 : 0)))?.building_addition ?? 0)
            / 10000f;
    }

    /// <summary>What the cats at work add.</summary>
    public static float GetCatResearchEfficiency(int buildingId) => TownBuildings.HeroesHelp(
        (Town.GetHeroUpBuildSlots(buildingId) ?? []).Select(slot => AttributeManager.GetHeroCombatPower(slot.hero_id)),
        sundry.Get(TownBuildings.HeroRule)?.parameter);

    /// <summary>What the cats at work add, for display only.</summary>
    public static float ShowCatResearchEfficiency(int buildingId) => GetCatResearchEfficiency(buildingId);

    public static float GetSingleCatResearchEfficiency(int heroId) =>
        TownBuildings.HeroHelp(AttributeManager.GetHeroCombatPower(heroId), sundry.Get(TownBuildings.HeroRule)?.parameter);

    public static bool IsResearchComplete() => Player.techInProgressId != 0 && Player.GetTechTimeLeft(Player.techInProgressId) == 0;
}
