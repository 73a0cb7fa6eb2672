namespace Starstack.Game;

/// <summary>Unused by the game itself; for code that extends it.</summary>
public sealed partial class GameNetWork
{
    /// <summary>Signs the player in again.</summary>
    public void LoginAgain() => netLogic.SignIn();
}
