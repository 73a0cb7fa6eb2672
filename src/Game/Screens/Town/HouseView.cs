using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A house on its lawn, with its cats in front of the door: the word "house-view" of the templates.</summary>
public sealed class HouseView : ScreenPart
{
    const int Cats = 3, MainHouse = 7301, Workshop = 7302, House = 7303;
    const float Highest = 450;

    /// <summary>The house and level shown last. If the house has grown since, it pops.</summary>
    int shownHouse, shownLevel;

    public void UpdateUI(int buildingId)
    {
        if (town.Get(buildingId) is not { } house) return;
        Say("titleText", house.name_id);
        Say("level/kind", house.building_type switch { town.Castle => MainHouse, town.BuiltByPlayer => Workshop, _ => House });
        int level = Town.LevelOf(buildingId);
        SetText("level/text", LangageContent.Level(level));
        var building = FindImage("ground/building");
        UIUtils.SetSprite(building, ConstConfig.techBuildRoot + TownBuildings.Picture(house, level), isNativeSize: true);
        // The largest houses have to stay below the ribbon.
        building.Object.Box.Size *= Math.Min(1, Highest / building.Object.Box.Height);
        if (buildingId == shownHouse && level > shownLevel) building.Object.Celebrate();
        (shownHouse, shownLevel) = (buildingId, level);
        for (int place = 1; place <= Cats; place++)
        {
            var tenant = Town.PostAt(buildingId, place);
            SetActive($"cat{place}", tenant != null);
            if (tenant != null) Find<ScreenSkeleton>($"cat{place}/figure").Data = HeroFigures.Of(tenant.hero_id);
        }
    }
}
