using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the town's research gives, and how long it takes.</summary>
public static partial class GameHelp
{
    /// <summary>The sciences that stand beside each other in a layer of a tree.</summary>
    public static List<town_institute_science>? GetUpgradeData(int techGroupId, int layer) =>
        State.TownInstituteTableDictionary.GetValueOrDefault(techGroupId)?.GetValueOrDefault(layer);

    /// <summary>All that sciences of an effect add for one thing.</summary>
    public static AttributeValue GetTechAttributeValue(int type, int effectParameter)
    {
        var sum = new AttributeValue();
        foreach (var tech in Player.mainCityTechAttributes.Values.Where(tech => tech.TechEffectType == type && tech.EffectParameter.At(0) == effectParameter)) sum += tech.Added;
        return sum;
    }

    /// <summary>The seconds that a science's next level takes.</summary>
    public static float GetTechResearchTime(int techId)
    {
        if (town_institute_science.Get(techId) is not { } row) return 0;
        int group = row.group is >= 1 and <= 3 ? row.group : 0;
        float efficiency = GetBuildingResearchEfficiency(TownBuildings.Institute, false) + GetCatResearchEfficiency(TownBuildings.Institute) + Sum(Sciences.QuickerResearch)
            + SetUpManger.instance.AddMainCityValue(PrivilegeCards.QuickerResearch);
        return Sciences.Time(row, Player.mainCityTechData.GetValueOrDefault(techId)?.Level ?? 0, efficiency, Sum(Sciences.ShorterResearch));

        float Sum(int type)
        {
            var all = GetTechAttributeValue(type, group);
            return all.NumberValue + all.PercentValue;
        }
    }

    /// <summary>What a building adds at its level, or at the next one.</summary>
    public static float GetBuildingResearchEfficiency(int buildingId, bool isUplevel)
    {
        if (TownDataManger.Instance.GetOneBuildObjData(buildingId) is not { } building) return 0;
        return (town_building_upgrade.Get(TownBuildings.Row(buildingId, building.lv + (isUplevel ? 1 : 0)))?.building_addition ?? 0) / 10000f;
    }

    /// <summary>What the cats at work add.</summary>
    public static float GetCatResearchEfficiency(int buildingId) => TownBuildings.HeroesHelp(
        (TownDataManger.Instance.GetHeroUpBuildSlots(buildingId) ?? []).Select(slot => AttributeManager.GetHeroCombatPower(slot.hero_id)), sundry.Get(TownBuildings.HeroRule)?.parameter);

    /// <summary>The same, for those who only show it.</summary>
    public static float ShowCatResearchEfficiency(int buildingId) => GetCatResearchEfficiency(buildingId);

    public static float GetSingleCatResearchEfficiency(int heroId) =>
        TownBuildings.HeroHelp(AttributeManager.GetHeroCombatPower(heroId), sundry.Get(TownBuildings.HeroRule)?.parameter);

    /// <summary>The seconds that a science's research still takes.</summary>
    public static int GetTechTimeLeft(int techId) => Player.mainCityTechData.GetValueOrDefault(techId) is not { NeedTime: > 0 } tech ? 0
        : Math.Max(0, (int)MathF.Ceiling(tech.NeedTime - ((float)Stage.Current.Clock.RealTime - Player.techResearchTime)));

    public static bool IsResearchComplete() => Player.techInProgressId != 0 && GetTechTimeLeft(Player.techInProgressId) == 0;

    /// <summary>Whether a science can rise, or has risen as far as it goes.</summary>
    public static bool IsTechOpen(town_institute_science row)
    {
        int level = LevelOf(row.id);
        return level >= row.level_max || Sciences.IsOpen(row, level, LevelOf, building => TownDataManger.Instance.GetOneBuildObjData(building)?.lv ?? 0);

        static int LevelOf(int science) => Player.mainCityTechData.GetValueOrDefault(science)?.Level ?? 0;
    }

    public static string GetTechName(town_institute_science row) => $"{LangageContent.GetLangage(effect_type.Get(row.effect_type)?.name_id ?? 0)} {row.name_suffix}".TrimEnd();

    /// <summary>What a science does at a level, in a sentence.</summary>
    public static string GetTechEffect(town_institute_science row, int level) => effect_type.Get(row.effect_type) is not { } effect ? ""
        : LangageContent.GetLangage(effect.des_id, GetTechValue(row, level));

    /// <summary>The sentence's number alone.</summary>
    public static string GetTechValue(town_institute_science row, int level) => effect_type.Get(row.effect_type) is not { } effect ? "" : Sciences.Text(row, effect, level).InGreen();

    /// <summary>The same sentence with what the next level makes of it.</summary>
    public static string GetTechGain(town_institute_science row, int level) => effect_type.Get(row.effect_type) is not { } effect ? ""
        : LangageContent.GetLangage(effect.des_id, $"{Sciences.Text(row, effect, level)} <sprite=step-arrow> {Sciences.Text(row, effect, level + 1).InGreen()}");
}
