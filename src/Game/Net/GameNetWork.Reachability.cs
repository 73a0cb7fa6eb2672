using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tells the player when the machine itself has no network.</summary>
public sealed partial class GameNetWork
{
    const float PollInterval = 1;

    int checkNetworkMaxCount = 3, checkNetworkCount = 3, checkNetworkHandler = -1;

    /// <summary>Checks once a second until the network is missing this many times in a row, or just once after it was there.</summary>
    public void OnCheckNetWorkStatus(int count)
    {
        GameTimerManager.instance.Remove(checkNetworkHandler);
        checkNetworkMaxCount = checkNetworkCount = count;
        checkNetworkHandler = GameTimerManager.instance.DoTimer(PollInterval, CheckNetworkStatus, 0);
    }

    void CheckNetworkStatus(float _)
    {
        if (Stage.Current.Device.Reachability != Reachability.None)
        {
            // From now on, a single check without a network is enough.
            checkNetworkCount = 0;
            return;
        }
        if (--checkNetworkCount > 0) return;
        GameTimerManager.instance.Remove(checkNetworkHandler);
        checkNetworkHandler = -1;
        checkNetworkCount = checkNetworkMaxCount;
        // Above the start screen, too.
        GameUIManager.Open(UIModule.NetworkAnomalyPanel);
    }
}
