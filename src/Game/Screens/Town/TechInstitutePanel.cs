using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The research institute: its level, what it studies, and who lives there.</summary>
public sealed class TechInstitutePanel : BasePannel
{
    const int Id = TownBuildings.Institute;

    BuildHeroPanelContent posts = null!;

    static TownDataManger Town => TownDataManger.Instance;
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
        Hear([EventName.CloseResearchTechPanel, EventName.ReshBuildHeroPanelList, EventName.BuildingUpgrade, EventName.BuildingNumAdd, EventName.CoinChange], Refresh);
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
        float speed = GameHelp.GetBuildingResearchEfficiency(Id, false) + GameHelp.GetCatResearchEfficiency(Id) + SetUpManger.instance.AddMainCityValue(PrivilegeCards.QuickerResearch);
        SetText("Root/techEfficiency/text", $"{speed * 100:F2}%");
        bool top = Town.isMaxBuildLevel(House, Level);
        SetActive("Root/btnLevelUp", !top);
        SetActive("Root/maxText", top);
        SetText("Root/limitText", !top && Town.islimitSecondBuild(House, Level) ? LangageContent.GetLangage(7375, LangageContent.GetLangage(7321), Level + 1) : "");
        FindButton("Root/btnLevelUp").Interactable = true;
        if (Price is { } price) Find<CostCell>("Root/btnLevelUp/price").Show(price, tellsOwned: GameHelp.GetPropNum(price.id) < price.num);
        ShowResearch();
    }

    void ShowResearch()
    {
        var studied = town_institute_science.Get(PlayerManager.instance.SelfPlayer.techInProgressId);
        bool done = GameHelp.IsResearchComplete();
        UIUtils.SetSprite(FindImage("Root/techResearch/frame/icon"), ConstConfig.TechIconRoot + (studied?.icon_res ?? "search"));
        SetText("Root/techResearch/txtName", studied == null ? LangageContent.GetLangage(7369) : TechTexts.Name(studied));
        SetText("Root/techResearch/txtState", studied == null ? LangageContent.GetLangage(7379) : done ? LangageContent.GetLangage(7368)
            : $"{LangageContent.GetLangage(7366)} {GameHelp.FormatSecondsToHMSRounded(PlayerManager.instance.SelfPlayer.GetTechTimeLeft(studied.id))}");
        SetActive("Root/techResearch/btnResearch/dot", studied == null || done);
    }

    void AddLevel()
    {
        if (Town.islimitSecondBuild(House, Level)) GameHelp.ShowTip(7421);
        else if (!Town.isEoughLevelUpMaterial(House, Level)) GameHelp.ShowPropLanguageTip(Price!.id);
        else
        {
            FindButton("Root/btnLevelUp").Interactable = false;
            GameNetWork.instance.netLogic.SendTownUpgradeBuilding(Id);
            float gain = GameHelp.GetBuildingResearchEfficiency(Id, true) - GameHelp.GetBuildingResearchEfficiency(Id, false);
            Find<DelayedFloatingText>("Root/EffectText").PlayAnimation($"{LangageContent.GetLangage(7314)}+{gain * 100:F1}");
        }
    }
}
