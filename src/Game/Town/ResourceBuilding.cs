using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A building that makes something: how much it makes, and how much it can store.</summary>
public class ResourceBuilding(ResourceType resourceType)
{
    readonly int id = (int)resourceType;

    BuildingObj Building => Town.GetOneBuildObjData(id) ?? new BuildingObj { id = id, lv = 1 };

    /// <summary>How much it can store, in minutes of output.</summary>
    public int GetCurrentCapacity() => town.Get(id) is not { } row ? 0
        : TownBuildings.Storage(row, GetAttributeValue(capacity: true).NumberValue,
            SetUpManger.instance.AddMainCityValue(PrivilegeCards.MoreStorage));

    /// <summary>What sciences add to its storage or its output. There are none for the institute itself.</summary>
    public AttributeValue GetAttributeValue(bool capacity) =>
        resourceType == ResourceType.ResearchBuild
            ? default : GameHelp.GetTechAttributeValue(capacity ? Sciences.MoreStorage : Sciences.MoreOutput, id);

    /// <summary>What it makes in a minute.</summary>
    public float CalculateProductionRate() => RateAt(Building.lv);

    /// <summary>The same at the next level; 0 above the last.</summary>
    public float NextCalculateProductionRate() => RateAt(Building.lv + 1);

    /// <summary>What it makes in a minute without any help, and what its level and its workers add to that.</summary>
    public float BaseOutput => Step?.basic_output.At(0, 1) ?? 0;
    public float LevelBonus => (Step?.building_addition ?? 0) / 10000f;
    public float WorkerBonus => Building.worker_num * WorkerRate / 10000f;

    town_building_upgrade? Step => town_building_upgrade.Get(TownBuildings.Row(id, Building.lv));

    static int WorkerRate => sundry.Number(TownBuildings.WorkerRule);

    float RateAt(int level) => town_building_upgrade.Get(TownBuildings.Row(id, level)) is not { } step ? 0
        : TownBuildings.Output(step, Building.worker_num, WorkerRate, GameHelp.GetCatResearchEfficiency(id),
            SetUpManger.instance.AddMainCityValue(PrivilegeCards.MoreOutput), GetAttributeValue(capacity: false).PercentValue);
}
