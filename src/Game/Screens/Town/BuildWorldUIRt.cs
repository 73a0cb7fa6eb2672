using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Above a roof: what the house has made, and how full its store is. The seconds are counted here, the goods by the server,
/// which is asked once a minute.
/// </summary>
public sealed class BuildWorldUIRt : ScreenPart
{
    /// <summary>The bar is full this many seconds after the store.</summary>
    const int Late = 2;

    Button collectBtn = null!;
    Image storageImageSlider = null!;
    Label numText = null!;
    Group lightSliderCanvasGroup = null!;
    DelayedFloatingText gain = null!;
    ResourceBuilding works = null!;
    int id;

    /// <summary>Set when the store has been emptied, until the server has sent what is in it now.</summary>
    BuildingObj? emptied;

    BuildingObj? Building => Town.GetOneBuildObjData(id) is { } building && building != emptied ? building : null;

    int Full => works.GetCurrentCapacity() * 60 + Late;

    protected override void OnCreated()
    {
        collectBtn = FindButton("bubble");
        (storageImageSlider, numText, lightSliderCanvasGroup) =
            (FindImage("bubble/track/fill"), FindTextMeshPro("bubble/numText"), FindCanvasGroup("bubble/light"));
        gain = Find<DelayedFloatingText>("gain");
        collectBtn.Clicked.Add(CollectResources);
        HearRefused<TownUnlockBuilding>(_ => emptied = null);
    }

    public void SetHouse(town house)
    {
        id = house.id;
        works = new ResourceBuilding((ResourceType)id);
        if (house.building_output > 0) SetIcon("bubble/icon", house.building_output);
    }

    public void UpdateUI()
    {
        collectBtn.Object.Active = Building is { item_list.Count: > 0 };
        if (Building is not { item_list: [var made, ..] } building) return;
        numText.Text = made.num.ToFormattedString();
        storageImageSlider.FillAmount = (float)building.save_produce_time / Full;
        // The light doesn't wait for the bar: the server stops counting when the store is full, so its answers would put the light out.
        lightSliderCanvasGroup.Alpha = building.save_produce_time >= Full - Late ? 1 : 0;
    }

    /// <summary>Counts another second.</summary>
    public void Tick()
    {
        if (Building is not { } building || town.Get(id) is not { building_output: > 0 } || building.save_produce_time >= Full) return;
        building.save_produce_time++;
        if (building.save_produce_time % 60 == 0) Town.RefreshProduce(id);
        UpdateUI();
    }

    void CollectResources()
    {
        if (Building is not { item_list: [var made, ..] } building) return;
        emptied = building;
        UpdateUI();
        gain.PlayAnimation(made.num);
        Net.SendTownCollectProduce(id);
        EventName.BuildCollectText.Raise(id);
    }
}
