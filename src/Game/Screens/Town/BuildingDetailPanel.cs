using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Where the output of a house comes from. It opens with the building's id.</summary>
public sealed class BuildingDetailPanel : BasePannel<int>
{
    const int BasicOutput = 7313;

    protected override void OnCreated() => Press(["cover", "Root/btnClose"], OnClose);

    public override void OnEnable()
    {
        var works = new ResourceBuilding((ResourceType)Data);
        bool studies = Data == TownBuildings.Institute;
        var house = town.Get(Data) ?? new town();
        Find<HouseView>("Root/house").UpdateUI(Data);
        Say("Root/about", house.building_desId);
        SetSprite("Root/row-value/icon", ConstConfig.iconRoot + (studies ? "hourglass-medium" : item.Get(house.building_output)?.icon));
        Say("Root/row-value/base", studies ? TownTexts.ResearchSpeed : BasicOutput);
        SetText("Root/row-value/value", studies ? Percent(0) : $"{works.BaseOutput:0.##}/{Text(TownTexts.Minute)}");

        Bonus("heroes", GameHelp.ShowCatResearchEfficiency(Data));
        Bonus("level", works.LevelBonus);
        Bonus("regulars", 0); // players can't become regular customers yet
        Bonus("card", SetUpManger.instance.AddMainCityValue(studies ? PrivilegeCards.QuickerResearch : PrivilegeCards.MoreOutput));
        Bonus("talents", works.GetAttributeValue(capacity: false).PercentValue);
        Bonus("workers", works.WorkerBonus);
        SetActive("Root/bonuses/workers", !studies);
        ShowLevels(Text(house.name_id), studies);
    }

    static string Percent(float share) => $"{GameHelp.RoundToTwoDecimals(share * 100)}%";

    void Bonus(string name, float share)
    {
        var text = FindTextMeshPro($"Root/bonuses/{name}/value");
        (text.Text, text.Color) = (Percent(share), share > 0 ? Inks.Green : Inks.Pale);
    }

    /// <summary>Lists the levels that raise <see cref="ResourceBuilding.LevelBonus"/>.</summary>
    void ShowLevels(string house, bool studies)
    {
        int level = Town.LevelOf(Data);
        var steps = Town.allBuildingDataList.GetValueOrDefault(Data, []).Where(step => step.des_id != 0);
        FindGo("Root/buildingEffect/Viewport/Content").ShowCells<TechTxtBuildingEffectItem, town_building_upgrade>(steps, (line, step) =>
        {
            object[] values = studies ? [step.level, step.building_addition / 100] : [house, step.level, step.building_addition / 100];
            line.UpdateUI(Text(step.des_id, values) + "%", level >= step.level);
        });
    }
}
