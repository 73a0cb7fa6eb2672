namespace Starstack.Game;

/// <summary>What the game itself doesn't ask of its connection, for whoever adds to it.</summary>
public sealed partial class GameNetWork
{
    /// <summary>Signs in anew as who the player is.</summary>
    public void LoginAgain() => netLogic.SignIn();
}
