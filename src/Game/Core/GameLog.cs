using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The everyday entry to the log: silent unless the debug log is on.</summary>
public static partial class GameLog
{
    // Categories of reports to the back-office's error log.
    public const string NetWork = "NetWork", Login = "Login", switchLogin = "switchLogin", LoginRepeat = "LoginRepeat",
        Game = "Game", LoginPlatform = "LoginPlatform", version = "version";

    public static void Log(string text, LogLevel level = LogLevel.Log)
    {
        if (GameGlobalVar.instance.isDebugLog) Stage.Current.Log.Write(text, level);
    }
}
