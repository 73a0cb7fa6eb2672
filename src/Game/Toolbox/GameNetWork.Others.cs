namespace Starstack.Game;

/// <summary>What the game itself doesn't ask of its connection, for whoever adds to it.</summary>
public sealed partial class GameNetWork
{
    /// <summary>Signs in by the name that a developer chose.</summary>
    public void LoginAgain() => netLogic.SendLogin(State.AccountName ?? "");

    /// <summary>The next loss of the connection is the player's to decide about.</summary>
    public bool IsMaxConnect() => connectCount >= connectMaxCount;
}
