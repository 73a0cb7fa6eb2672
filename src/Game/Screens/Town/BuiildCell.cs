using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A house of the town: its name and level, whether something can be done there, and what lies in its store.</summary>
public sealed class BuiildCell : ScreenPart
{
    const float Breath = 1.015f;
    const double Breathing = 1.7;

    static readonly Color Unbuilt = Color.Parse("#938279"), Plate = Color.Parse("#cf9052"), PalePlate = Color.Parse("#b9a99a");

    /// <summary>The building's row.</summary>
    public int resourceType = TownBuildings.CastleId;

    Image sprite = null!, plate = null!;
    SceneObject lockGo = null!, arrowLevelUpGo = null!, redPointGo = null!;
    Label levelText = null!;
    BuildWorldUIRt store = null!;
    town townData = null!;

    /// <summary>The size of the picture in the town, relative to its own.</summary>
    float scale;

    public int Id => resourceType;

    /// <summary>Where the produce waits.</summary>
    public SceneObject Store => store.Object;

    BuildingObj? Building => Town.GetOneBuildObjData(Id);

    bool AlwaysThere => townData.building_type == town.AlwaysThere;

    protected override void OnCreated()
    {
        townData = town.Get(resourceType) ?? new town { id = resourceType };
        (sprite, plate, levelText) = (FindImage("house"), FindImage("plate"), FindTextMeshPro("plate/levelText"));
        (lockGo, arrowLevelUpGo, redPointGo) = (FindGo("plate/lock"), FindGo("plate/levelText/up"), FindGo("plate/nameText/dot"));
        scale = Object.Box.Width / sprite.NativeSize.X;
        store = Find<BuildWorldUIRt>("store");
        store.SetHouse(townData);
        Press("ready", () =>
        {
            if (Id == TownBuildings.Institute) GameUIManager.Open(UIModule.ResearchTechPanel);
            else OpenPanel();
        });
        Object.GetOrAdd<Button>().Clicked.Add(OpenPanel);
    }

    protected override void OnShown() =>
        sprite.Object.ScaleTo(Breath, Breathing + Id % 7 * 0.1).Ease(Ease.InOutSine).Loop(0, backAndForth: true);

    protected override void OnHidden() => sprite.Object.KillTweens();

    public void UpdateUI()
    {
        bool open = GameHelp.IsOpenFunctionPanelConfig(townData.function_id);
        // The server first hears of the castle at the first visit, but it is shown even before the answer.
        bool stands = townData.building_type != town.BuiltByPlayer || Building != null;
        Say("plate/nameText", townData.name_id);
        levelText.Object.Active = open && Building != null;
        levelText.Text = $"Lv:{Building?.lv}";
        UIUtils.SetSprite(sprite, ConstConfig.techBuildRoot + TownBuildings.Picture(townData, Building?.lv ?? 0));
        Object.Box.Size = sprite.NativeSize * scale;
        lockGo.Active = !open;
        sprite.Color = stands ? Color.White : Unbuilt;
        plate.Color = open && stands ? Plate : PalePlate;
        arrowLevelUpGo.Active = Building is { } building && Town.CanLevelUp(townData, building.lv);
        redPointGo.Active = open && DeservesBadge();
        store.UpdateUI();
        ShowReady();
    }

    public void Tick()
    {
        store.Tick();
        ShowReady();
    }

    /// <summary>Shows whether the institute has finished its research, or cats are back from a mission.</summary>
    void ShowReady() => SetActive("ready", (ResourceType)Id switch
    {
        ResourceType.ResearchBuild => GameHelp.IsResearchComplete(),
        ResourceType.ExchangeCentre => Town.IsBountyReady,
        _ => false,
    });

    /// <summary>Whether something can be built or raised here, or a cat without a home can move in.</summary>
    bool DeservesBadge() => AlwaysThere ? Id == (int)ResourceType.Temple && GameHelp.CanUpgradeTemple()
        : Building is { } building ? Town.CanLevelUp(townData, building.lv) || Town.haveSlot(townData, building.lv)
        : Town.CanBeBuilt(townData) && Town.isCanUnLock(townData);

    void OpenPanel()
    {
        if (!Town.isCanFinger) return;
        GameHelp.OpenFunctionPanelConfig(townData.function_id, () =>
        {
            if (AlwaysThere || Building != null) Town.OpenJumpPanel(Id);
            else GameUIManager.Open(UIModule.IsCanBuildPanel, Id);
        });
    }
}
