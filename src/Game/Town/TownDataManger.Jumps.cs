using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What has to happen around a jump from one screen to another.</summary>
public sealed partial class TownDataManger
{
    /// <summary>What stands over each tab's page and goes before a jump, by the tab's place.</summary>
    static readonly string[][] OverTabs =
    [
        [UIModule.PrivilegePanelClass],
        [UIModule.EnergUIClass, UIModule.HeroUpGradeUI, UIModule.HeroLevelEquipPanelClass, UIModule.HeroEquipmentWorkshopPanelClass, UIModule.HeroEquipInfoPanelClass, UIModule.OpenQuenePanelClass],
        [UIModule.AddBagsUIClass, UIModule.CallMainPanelClass, UIModule.ShopPanelClass],
        [UIModule.BuyPanelClass, UIModule.TempleBuyPannelClass, UIModule.LevelExpeditionBuyClass, UIModule.TowerChallengClass, UIModule.TowerPanelClass],
        [UIModule.AllBuildLevelUpPanelClass, UIModule.TechInstitutePanelClass, UIModule.ResearchTechPanelClass, UIModule.ItemBoostPanelClass],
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
        if (AllBuildingObj.ContainsKey(buildingId)) (isJumpPanel, isJumpPanelId) = (true, buildingId);
    }

    /// <summary>Closes what would lie over the place that a jump leads to.</summary>
    public void CloseJumpPanel(ui_jump? row)
    {
        if (row is null or { interface_close: 0 }) return;
        if (row.interface_close == 1) Close(UIModule.TempleMainPanelClass, UIModule.TempleAllTaskPanelClass);
        Close(UIModule.PropWherePanelClass);
        Close(OverTabs.ElementAtOrDefault(selectPos) ?? []);
    }

    static void Close(params string[] screens)
    {
        foreach (var screen in screens) GameUIManager.Instance.OnCloseModulePannel(screen);
    }
}
