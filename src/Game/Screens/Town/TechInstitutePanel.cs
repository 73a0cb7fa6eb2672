using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The research institute: its level, what it studies, and who lives there.</summary>
public sealed class TechInstitutePanel : BasePannel
{
    const int Id = TownBuildings.Institute;
    const int Idle = 7369, PickSomething = 7379, Researching = 7366, HaveALook = 7368, AllLearnt = 3433;

    BuildHeroPanelContent posts = null!;

    static town House => town.Get(Id) ?? new town();
    static int Level => Town.GetOneBuildObjData(Id)?.lv ?? 1;
    static itemInfo? Price => (town_building_upgrade.Get(TownBuildings.Row(Id, Level))?.upgrade_consume).Items().FirstOrDefault();

    protected override void OnCreated()
    {
        Press(["cover", "Root/btnClose"], OnClose);
        Press("Root/techResearch/btnResearch", () => GameUIManager.Open(UIModule.ResearchTechPanel));
        Press("Root/techEfficiency/btnDetail", () => GameUIManager.Open(UIModule.BuildingDetailPanel, Id));
        Press("Root/btnLevelUp", AddLevel);
        posts = Find<BuildHeroPanelContent>("Root/heroContent");
        posts.Chosen = place => GameUIManager.Open(UIModule.BuildHeroPanel, new OpenBuildData(Id, place));
        Hear([EventName.CloseResearchTechPanel, EventName.ReshBuildHeroPanelList, EventName.BuildingUpgrade, EventName.BuildingNumAdd,
            EventName.CoinChange], Refresh);
        HearRefused<TownUnlockBuilding>(_ => Refresh());
        Every(1, ShowResearch);
    }

    public override void OnEnable()
    {
        Find<Purse>("purse").Show(Goods.Gold, Price?.id ?? Goods.Iron, Goods.Diamonds);
        Refresh();
    }

    void Refresh()
    {
        Find<HouseView>("Root/house").UpdateUI(Id);
        posts.UpdateUI(Id);
        float speed = GameHelp.GetBuildingResearchEfficiency(Id, false) + GameHelp.GetCatResearchEfficiency(Id)
            + SetUpManger.instance.AddMainCityValue(PrivilegeCards.QuickerResearch);
        SetText("Root/techEfficiency/text", $"{speed * 100:F2}%");
        bool top = Town.isMaxBuildLevel(House, Level);
        SetActive("Root/btnLevelUp", !top);
        SetActive("Root/maxText", top);
        SetText("Root/limitText", !top && Town.islimitSecondBuild(House, Level) ? TownTexts.CastleAt(Level + 1) : "");
        FindButton("Root/btnLevelUp").Interactable = true;
        if (Price is { } price) Find<CostCell>("Root/btnLevelUp/price").Show(price);
        ShowResearch();
    }

    void ShowResearch()
    {
        var studied = town_institute_science.Get(Player.techInProgressId);
        var left = town_institute_science.All.Where(row => Player.TechLevel(row.id) < row.level_max);
        bool done = GameHelp.IsResearchComplete();
        SetSprite("Root/techResearch/frame/icon", ConstConfig.TechIconRoot + (studied?.icon_res ?? "search"));
        SetText("Root/techResearch/txtName", studied == null ? Text(Idle) : TechTexts.Name(studied));
        SetText("Root/techResearch/txtState", studied == null ? Text(left.Any() ? PickSomething : AllLearnt) : done ? Text(HaveALook)
            : $"{Text(Researching)} {GameHelp.FormatSecondsToHMSRounded(Player.GetTechTimeLeft(studied.id))}");
        SetActive("Root/techResearch/btnResearch/dot", done || studied == null && left.Any(Player.IsTechOpen));
    }

    void AddLevel()
    {
        if (Town.islimitSecondBuild(House, Level)) GameHelp.ShowTip(TownTexts.CastleFirst);
        else if (!Town.isEoughLevelUpMaterial(House, Level)) GameHelp.ShowPropLanguageTip(Price!.id);
        else
        {
            FindButton("Root/btnLevelUp").Interactable = false;
            TownDataManger.ScaleBtn(FindGo("Root/btnLevelUp"));
            Net.SendTownUpgradeBuilding(Id);
            float gain = GameHelp.GetBuildingResearchEfficiency(Id, true) - GameHelp.GetBuildingResearchEfficiency(Id, false);
            Find<DelayedFloatingText>("Root/EffectText").PlayAnimation($"{Text(TownTexts.ResearchSpeed)}+{gain * 100:F1}");
        }
    }
}
