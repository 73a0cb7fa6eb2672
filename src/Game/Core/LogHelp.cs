using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Messages with a channel; "com" is the common one.</summary>
public static class LogHelp
{
    public static void Log(string text, string channel) => LogManager.Log(text, channel, LogLevel.Log);
    public static void LogError(string text, string channel) => LogManager.Log(text, channel, LogLevel.Error);
    public static void LogWarning(string text, string channel) => LogManager.Log(text, channel, LogLevel.Warning);
    public static void LogObject(object? value, string channel, LogLevel level) => LogManager.LogObject(value, channel, level);
    public static void SaveLogsManually() => LogManager.SaveLogsManually();

    public static void LogCom(string text) => Log(text, "com");
    public static void LogErrorCom(string text) => LogError(text, "com");
    public static void LogWarningCom(string text) => LogWarning(text, "com");
    public static void LogObjectWarningCom(object? value) => LogObject(value, "com", LogLevel.Warning);
}
