using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shortcuts for sign-in and connection: <see cref="SignInCourse"/> does the work.</summary>
public static partial class GameHelp
{
    /// <summary>Whether the first level is still to be won.</summary>
    public static bool isNewPlayer() => level.All is [var first, ..] && Levels.finishLevelId < first.id;

    public static void EnterGame() => SignInCourse.EnterGame();
    public static void ClearGameGlobalData() => SignInCourse.ClearGameGlobalData();
    public static void OnLoginAgain() => SignInCourse.OnLoginAgain();
    public static void ExitGame(bool isExit) => SignInCourse.ExitGame(isExit);
    public static void OpenNetConnectPanel() => SignInCourse.OpenNetConnectPanel();
    public static void CloseNetConnectPanel() => SignInCourse.CloseNetConnectPanel();
    public static void OpenNetworkErrorPanel(LoginStateType state, bool isOnline, string? why = null) =>
        SignInCourse.OpenNetworkErrorPanel(state, isOnline, why);
    public static void CloseNetworkErrorPanel() => SignInCourse.CloseNetworkErrorPanel();
}
