using System.Globalization;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Remembers the messages logged through it, and all errors. A developer build writes them to a file when the program ends;
/// the three newest files stay. Other threads log, too, so one lock guards the memory.
/// </summary>
public static class LogManager
{
    /// <summary>Messages kept at most; the oldest go first.</summary>
    const int Remembered = 4000;

    const int FilesKept = 3;
    const string logFileNameFormat = "yyyy-MM-dd_HH-mm-ss";

    sealed class Memory
    {
        public readonly Queue<(LogLevel Level, string Text)> Entries = new();
        public string? Folder;
        public Action<string>? ErrorCallback;
    }

    static readonly PerRun<Memory> memory = new(() => new Memory());

    /// <summary>Called with every captured error and exception.</summary>
    public static Action<string>? sysErrorCallback
    {
        get => memory.Value.ErrorCallback;
        set => memory.Value.ErrorCallback = value;
    }

    public static void InitializeLogSystem(string? dataFolder)
    {
        memory.Value.Folder = dataFolder == null ? null : Path.Combine(dataFolder, "Logs");
        Stage.Current.Log.WrittenOnMain += HandleLog;
    }

    /// <summary>Remembers a message, and prints it when its channel is switched on.</summary>
    public static void Log(string message, string channel, LogLevel level)
    {
        AddCache(message, level);
        if (LogConfig.Prints(channel)) Print($"[{channel}] {message}", level);
    }

    public static void LogObject(object? value, string channel, LogLevel level)
    {
        var text = ObjectDump.FormatObjectForLog(value);
        AddCache(text, level);
        if (LogConfig.Prints(channel)) Print(text, level);
    }

    /// <summary>Prints a message; failed assertions are printed like exceptions.</summary>
    static void Print(string text, LogLevel level) => Stage.Current.Log.Write(text, level == LogLevel.Assert ? LogLevel.Exception : level);

    public static void AddCache(string text, LogLevel level)
    {
        var entries = memory.Value.Entries;
        lock (entries)
        {
            entries.Enqueue((level, text));
            if (entries.Count > Remembered) entries.Dequeue();
        }
    }

    /// <summary>The remembered messages that contain a text.</summary>
    public static string FindLog(string text) => Lines(entry => entry.Text.Contains(text));

    public static string GetLogType(LogLevel level) => Lines(entry => entry.Level == level);

    public static void OnClearLog()
    {
        lock (memory.Value.Entries) memory.Value.Entries.Clear();
    }

    public static void OnApplicationQuit()
    {
        SaveLogsManually();
        Stage.Current.Log.WrittenOnMain -= HandleLog;
    }

    public static void SaveLogsManually()
    {
        if (State.isRelease || memory.Value.Folder is not { } folder) return;
        var lines = Lines(_ => true);
        if (lines.Length == 0) return;
        try
        {
            var file = Path.Combine(folder,
                Stage.Current.Clock.Now.ToLocalTime().ToString(logFileNameFormat, CultureInfo.InvariantCulture) + ".log");
            WholeFile.Write(file, File.Exists(file) ? File.ReadAllText(file) + lines : lines);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Stage.Current.Log.Error("Failed to save logs: " + error.Message);
        }
        OnClearLog();
        DeleteOldFiles(folder);
    }

    static void DeleteOldFiles(string folder)
    {
        if (!Directory.Exists(folder)) return;
        var files = new DirectoryInfo(folder).GetFiles("*.log").OrderByDescending(f => f.LastWriteTimeUtc).ThenByDescending(f => f.Name);
        // One try each: a file that can't be deleted now may go the next time.
        foreach (var file in files.Skip(FilesKept))
            try
            {
                file.Delete();
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Stage.Current.Log.Error("Failed to delete log file: " + error.Message);
            }
    }

    static void HandleLog(string message, string stack, LogLevel level)
    {
        if (level is not (LogLevel.Error or LogLevel.Exception)) return;
        var text = $"[{Stage.Current.Clock.Now.ToLocalTime().ToString("HH:mm:ss", CultureInfo.InvariantCulture)}] [{level}] {message}\nStack Trace:\n{stack}\n";
        AddCache(text, level);
        sysErrorCallback?.Invoke(text);
    }

    static string Lines(Func<(LogLevel Level, string Text), bool> wanted)
    {
        var entries = memory.Value.Entries;
        lock (entries) return string.Concat(entries.Where(wanted).Select(entry => entry.Text + "\n"));
    }
}
