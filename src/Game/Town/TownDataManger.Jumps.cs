using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What has to happen around a jump from one screen to another.</summary>
public sealed partial class TownDataManger
{
    /// <summary>What stands over each tab's page and goes before a jump, by the tab's place.</summary>
    static readonly ScreenName[][] OverTabs =
    [
        [UIModule.PrivilegePanel],
        [
            UIModule.EnergUI, UIModule.HeroUpGradeUI, UIModule.HeroLevelEquipPanel, UIModule.HeroEquipmentWorkshopPanel, UIModule.HeroEquipInfoPanel, UIModule.OpenQuenePanelUI,
            UIModule.ArtifactPanel,
        ],
        [UIModule.AddBagsUI, UIModule.CallMainPanel, UIModule.ShopPanel, UIModule.HeroEquipmentWorkshopPanel],
        [UIModule.BuyPanel, UIModule.TempleBuyPannel, UIModule.LevelExpeditionBuyPannel, UIModule.TowerChalleng, UIModule.TowerPanel],
        [UIModule.AllBuildLevelUpPanel, UIModule.TechInstitutePanel, UIModule.ResearchTechPanel, UIModule.ItemBoostPanel],
    ];

    int isCanFingerTimer;

    /// <summary>A building that wants to be opened when the town shows.</summary>
    public bool isJumpPanel;
    public int isJumpPanelId;

    /// <summary>For a second the town takes no taps: the one that led there isn't meant for a building.</summary>
    public void HoldFinger()
    {
        isCanFinger = false;
        if (!GameTimerManager.instance.IsExists(isCanFingerTimer)) isCanFingerTimer = GameTimerManager.instance.DoTimer(1, LetFinger);
    }

    void LetFinger(float _) => isCanFinger = true;

    public void AskForBuilding(int buildingId)
    {
        if (AllBuildingObj.ContainsKey(buildingId) || buildingId == (int)ResourceType.ExchangeCentre) (isJumpPanel, isJumpPanelId) = (true, buildingId);
    }

    /// <summary>Closes what would lie over the place that a jump leads to.</summary>
    public void CloseJumpPanel(ui_jump? row)
    {
        if (row is null or { interface_close: 0 }) return;
        if (row.interface_close == 1) GameUIManager.Close(UIModule.TempleMainPanel, UIModule.TempleTaskPanel, UIModule.AllTaskPanelUI);
        GameUIManager.Close(UIModule.PropWherePanel);
        GameUIManager.Close(OverTabs.ElementAtOrDefault(selectPos) ?? []);
    }
}
