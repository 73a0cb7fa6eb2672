using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What responds to the pointer, and what has to happen around a jump from one screen to another.</summary>
public sealed partial class TownDataManger
{
    /// <summary>Whether the town takes taps. A jump to another screen blocks them for a second.</summary>
    public bool isCanFinger = true;
    int isCanFingerTimer;

    /// <summary>Whether a list is being dragged, or still moves.</summary>
    public bool isDragRect;

    /// <summary>Makes the town ignore taps for a second: the tap that led there isn't meant for a building.</summary>
    public void IgnoreTaps()
    {
        isCanFinger = false;
        if (!GameTimerManager.instance.IsExists(isCanFingerTimer)) isCanFingerTimer = GameTimerManager.instance.DoTimer(1, AcceptTaps);
    }

    void AcceptTaps(float _) => isCanFinger = true;

    /// <summary>
    /// Opens a building, or shows what it takes to build it. Does nothing while the town is empty: its castle is just being
    /// built.
    /// </summary>
    public void VisitBuilding(int buildingId)
    {
        if (AllBuildingObj.ContainsKey(buildingId) || buildingId == (int)ResourceType.ExchangeCentre) OpenJumpPanel(buildingId);
        else if (AllBuildingObj.Count > 0) GameUIManager.Open(UIModule.IsCanBuildPanel, buildingId);
    }

    /// <summary>Leads to what a building has made, which waits above its roof, not inside.</summary>
    public void VisitStore(int buildingId)
    {
        if (AllBuildingObj.ContainsKey(buildingId)) GameUIManager.Get<BuildTopPanel>()?.PointAtStore(buildingId);
        else VisitBuilding(buildingId);
    }

    /// <summary>Makes a button swell for a moment, to show that its request is on its way.</summary>
    public static void ScaleBtn(SceneObject button)
    {
        button.KillTweens();
        button.LocalScale = Vector3.One;
        button.ScaleTo(1.1f, 0.2).RealTime().OnDone(() => button.LocalScale = Vector3.One);
    }

    /// <summary>Closes windows that would cover the target of a jump.</summary>
    public void CloseJumpPanel(ui_jump? row)
    {
        if (row is { interface_close: not 0 }) GameUIManager.CloseWindows();
    }
}
