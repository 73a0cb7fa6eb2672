namespace Starstack.Game;

/// <summary>What the game itself doesn't ask of its connection, for whoever adds to it.</summary>
public sealed partial class GameNetWork
{
    /// <summary>Signs in by the name that a developer chose, like the loading screen.</summary>
    public void LoginAgain() => PlayerManager.instance.playerNet.OnLogin(State.AccountName ?? "");
}
