using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The everyday entry to the log: silent unless the debug log is on.</summary>
public static class GameLog
{
    // Categories of reports to the back-office's error log.
    public const string NetWork = "NetWork", Login = "Login", switchLogin = "switchLogin", LoginRepeat = "LoginRepeat",
        Game = "Game", LoginPlatform = "LoginPlatform", version = "version";

    /// <summary>When the first timed message came.</summary>
    static readonly PerRun<Lazy<double>> lastTime = new(() => new(() => Stage.Current.Clock.RealTime));

    /// <summary>Remembers a message; plain ones are printed with the seconds since the first. Any thread may call it.</summary>
    public static void Log(string text, LogLevel level = LogLevel.Log)
    {
        if (!State.isDebugLog) return;
        LogManager.Log(text, "", level);
        if (level == LogLevel.Log) OnLogTime(text);
    }

    /// <summary>The same for a text with values in it: with the debug log off it isn't even put together.</summary>
    public static void Log(DebugText text, LogLevel level = LogLevel.Log)
    {
        if (State.isDebugLog) Log(text.ToString(), level);
    }

    /// <summary>Remembers exceptions from any thread as errors, too. Called at each sign-in, but listens only once.</summary>
    public static void OnInit()
    {
        Stage.Current.Log.Written -= GlobalHandleLog;
        Stage.Current.Log.Written += GlobalHandleLog;
    }

    static void OnLogTime(string text) =>
        Stage.Current.Log.Info($"{text} 耗时: {Stage.Current.Clock.RealTime - lastTime.Value.Value:0.###}s");

    static void GlobalHandleLog(string message, string stack, LogLevel level)
    {
        if (level != LogLevel.Exception) return;
        var text = $"全局异常捕获: {message}\n{stack}";
        Stage.Current.Log.Error(text);
        LogManager.Log(text, "", LogLevel.Error);
    }
}
