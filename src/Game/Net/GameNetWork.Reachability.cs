using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Tells the player when the machine itself has no network.</summary>
public sealed partial class GameNetWork
{
    const float PollInterval = 1;

    int checkNetworkMaxCount = 3, checkNetworkCount = 3, checkNetworkHandler = -1;

    /// <summary>
    /// Checks the network once a second, and reports it as missing after this many failures in a row. Once a check has
    /// succeeded, a single failure is enough.
    /// </summary>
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
        // This shows above the start screen, too.
        GameUIManager.Open(UIModule.NetworkAnomalyPanel);
    }
}
