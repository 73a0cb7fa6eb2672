namespace Starstack.Game;

/// <summary>What the game itself doesn't ask, for whoever adds to it.</summary>
public sealed partial class GameGlobalVar
{
    /// <summary>The program lies in the background.</summary>
    public bool ApplicationPause { get; internal set; }

    /// <summary>The tables are there, and the player is signed in.</summary>
    public bool isLoadedGameRes { get; internal set; }

    /// <summary>An advert is shown.</summary>
    public bool IsAd => SDKManager.Instance.IsAd;
}
