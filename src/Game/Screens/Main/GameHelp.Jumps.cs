using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The kinds of places that "go there" leads to.</summary>
public enum PanelType
{
    None, HeroListPanelType, TemplePanelType, MainCityPanelType, CallMainCityPanelType, HeroLevelUpPanelType, EnergUIPanelType,
    ShopUIPanelType, CopyUIPanelType, TowerPanel, HeroEquipmentWorkshopPanel, OfflineRewardPanel, TempleFireChallengPannel,
    LevelExpeditionReadyPannel, MainCity, CastleBuild, GoldBuild, TrainingPlantBuild, IronBuild, ResearchBuild, ExchangeCentre,
    DailySigninPanel, allTaskPanel, bagPanel, coinCopyPanel, ExpCopyPanel, DiamondShopPanel, StarterPackPanel, HeroEquipInfoPanel,
    PlayerInfoPanel, NameChangePanel, ChangeHeroIconPanel, Privilege, MainArenaPanel, NightMarketPanel,
}

/// <summary>"Go there": from items, tasks and currencies to the screen where something can be had or done.</summary>
public static partial class GameHelp
{
    /// <summary>Kinds that only open a screen. <see cref="JumpOpenPanel"/> handles the others.</summary>
    static readonly Dictionary<PanelType, (ScreenName Screen, object? Data)> Places = new()
    {
        [PanelType.TemplePanelType] = (UIModule.TempleMainPanel, null),
        [PanelType.EnergUIPanelType] = (UIModule.EnergUI, null),
        [PanelType.ShopUIPanelType] = (UIModule.ShopPanel, new ShopPanel.OpenData(1)),
        [PanelType.NightMarketPanel] = (UIModule.ShopPanel, new ShopPanel.OpenData(2)),
        [PanelType.HeroEquipmentWorkshopPanel] = (UIModule.HeroEquipmentWorkshopPanel, null),
        [PanelType.OfflineRewardPanel] = (UIModule.OfflineRewardPanel, null),
        [PanelType.TempleFireChallengPannel] = (UIModule.EnterLevelReadyPanel, LevelType.temple),
        [PanelType.LevelExpeditionReadyPannel] = (UIModule.LevelExpeditionReadyPannel, null),
        [PanelType.bagPanel] = (UIModule.AddBagsUI, null),
        [PanelType.coinCopyPanel] = (UIModule.HeroRewardCopyLevelPanelUI, CopySteps.Kind(Openings.CoinCopy)),
        [PanelType.ExpCopyPanel] = (UIModule.HeroRewardCopyLevelPanelUI, CopySteps.Kind(Openings.ExperienceCopy)),
        [PanelType.DiamondShopPanel] = (UIModule.PrivilegePanel, OpenPaneType.Shop),
        [PanelType.Privilege] = (UIModule.PrivilegePanel, OpenPaneType.Privilege),
        [PanelType.StarterPackPanel] = (UIModule.StarterPackPanel, null),
        [PanelType.PlayerInfoPanel] = (UIModule.PlayerInfoPanel, new PlayerInfoPanel.OpenData(false, false)),
        [PanelType.NameChangePanel] = (UIModule.NameChangePanel, null),
        [PanelType.ChangeHeroIconPanel] = (UIModule.ChangeHeroIconPanel, null),
        [PanelType.MainArenaPanel] = (UIModule.MainArenaPanel, null),
    };

    /// <summary>Buildings open once the town shows.</summary>
    static readonly Dictionary<PanelType, ResourceType> Buildings = new()
    {
        [PanelType.CastleBuild] = ResourceType.CastleBuild, [PanelType.GoldBuild] = ResourceType.GoldBuild,
        [PanelType.TrainingPlantBuild] = ResourceType.TrainingPlantBuild, [PanelType.IronBuild] = ResourceType.IronBuild,
        [PanelType.ResearchBuild] = ResourceType.ResearchBuild, [PanelType.ExchangeCentre] = ResourceType.ExchangeCentre,
    };

    /// <summary>Does what a "go there" button is for: opens the place, or says what it still needs.</summary>
    public static void GoThere(ui_jump place) => OpenFunctionPanelConfig(place.functionId, () =>
    {
        Town.CloseJumpPanel(place);
        JumpOpenPanel(place.id, UILayerConfig.UITaskLayer);
    });

    /// <summary>Goes where a row of ui_jump leads: to its tab, then to its screen.</summary>
    public static void JumpOpenPanel(int jumpId, string uiLayerName)
    {
        Town.IgnoreTaps();
        if (ui_jump.Get(jumpId) is not { } row) return;
        var kind = (PanelType)row.ui_type;
        int.TryParse(row.default_page, out int page);
        if (kind == PanelType.ShopUIPanelType && row.interface_close == 0)
        {
            OpenPlace(kind);
            return;
        }
        if (row.selectPos != Town.selectPos) EventName.MainTabBarSelect.Raise(row.selectPos);
        bool isJumpPanel = Buildings.TryGetValue(kind, out var isJumpPanelId);
        if (isJumpPanel && row.selectPos == Town.selectPos) Town.VisitBuilding((int)isJumpPanelId);
        switch (kind)
        {
            case PanelType.HeroListPanelType:
                if (page == 2 && GameUIManager.Get<HeroListUI>() is { isEnable: true } heroes) heroes.ShowTreasures(true);
                break;
            case PanelType.MainCityPanelType:
                if (!OpenConfigured(row, uiLayerName, LevelChoice.Chapter.chapterId)) return;
                break;
            case PanelType.CallMainCityPanelType or PanelType.TowerPanel:
                if (!OpenConfigured(row, uiLayerName, page)) return;
                break;
            case PanelType.HeroLevelUpPanelType:
                if (HeroInFront(page) is { } hero && !OpenConfigured(row, UILayerConfig.UIHeroUpGradeLayer, hero)) return;
                break;
            case PanelType.HeroEquipInfoPanel:
                OpenEquipment(State.fightCatIds, page);
                break;
            case PanelType.MainCity:
                if (page != 0 && row.selectPos == Town.selectPos) Town.VisitStore(page);
                break;
            case PanelType.DailySigninPanel:
                // Opens the gifts of the first seven days instead, until those are over.
                GiftDaysPanel.Open();
                break;
            case PanelType.allTaskPanel:
                GameUIManager.Open(UIModule.AllTaskPanelUI, (TaskTabType)page);
                break;
            default:
                OpenPlace(kind);
                break;
        }
        State.JumpPanelType = kind;
    }

    static void OpenPlace(PanelType kind)
    {
        if (Places.TryGetValue(kind, out var place)) GameUIManager.Open(place.Screen, place.Data);
    }

    static bool OpenConfigured(ui_jump row, string layer, object data)
    {
        if (!ConstConfig.PanelJumpConfig.TryGetValue(row.name, out var screen))
        {
            GameLog.Log($"Key not found. {row.name}");
            return false;
        }
        GameUIManager.Open(screen, data, layer);
        return true;
    }

    /// <summary>The hero screen with the first of the line-up; null without one.</summary>
    static HeroUpGradeUI.OpenData? HeroInFront(int page) => State.fightCatIds.Find(id => id > 0) is > 0 and var hero
        ? new HeroUpGradeUI.OpenData(hero, [.. Player.heroDatas.Keys.Select(id => cat.Get(id)).OfType<cat>()], IsPreview: false, page)
        : null;

    /// <summary>
    /// Leads to an empty slot that a spare piece fits, looking at these heroes first; or else to the front hero's weapon.
    /// </summary>
    public static void OpenEquipment(List<int> heroes, int page = 0)
    {
        if (HeroInFront(page) is not { } front) return;
        int hero = heroes.Concat(Player.heroDatas.Keys).FirstOrDefault(id => id > 0 && CanHeroEquipment(id), front.HeroId);
        var slot = Enum.GetValues<EquipmentType>().FirstOrDefault(place => CanHeroEquipment(hero, place), EquipmentType.Weapon);
        GameUIManager.Open(UIModule.HeroUpGradeUI, front with { HeroId = hero });
        UpdateHeroEquip();
        GameUIManager.Open(UIModule.HeroLevelEquipPanel,
            new HeroLevelEquipPanel.OpenData(GetHeroEquipmentUid(hero, (int)slot), hero, slot));
    }
}
