using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What has to happen around a jump from one screen to another.</summary>
public sealed partial class TownDataManger
{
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

    /// <summary>Has a building open when the town shows; false if there is none.</summary>
    public bool AskForBuilding(int buildingId)
    {
        bool stands = AllBuildingObj.ContainsKey(buildingId) || buildingId == (int)ResourceType.ExchangeCentre;
        if (stands) (isJumpPanel, isJumpPanelId) = (true, buildingId);
        return stands;
    }

    /// <summary>Opens the building that a jump has asked for, now that the town shows.</summary>
    public void OpenAskedBuilding()
    {
        if (!isJumpPanel) return;
        isJumpPanel = false;
        OpenJumpPanel(isJumpPanelId);
    }

    /// <summary>Closes what would lie over the place that a jump leads to.</summary>
    public void CloseJumpPanel(ui_jump? row)
    {
        if (row is { interface_close: not 0 }) GameUIManager.CloseWindows();
    }
}
