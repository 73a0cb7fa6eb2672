using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Messages with a channel; "com" is everybody's.</summary>
public static class LogHelp
{
    public static void LogCom(string text) => LogManager.Log(text, "com", LogLevel.Log);
    public static void LogErrorCom(string text) => LogManager.Log(text, "com", LogLevel.Error);
    public static void LogWarningCom(string text) => LogManager.Log(text, "com", LogLevel.Warning);
    public static void LogObjectWarningCom(object? value) => LogManager.LogObject(value, "com", LogLevel.Warning);
}
