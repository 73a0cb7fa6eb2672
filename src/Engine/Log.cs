namespace Starstack.Engine;

public enum LogLevel { Error, Assert, Warning, Log, Exception }

/// <summary>
/// The program's log. Every message reaches two hooks, one on the thread that wrote it and one on the main thread, each
/// with text, stack and level.
/// </summary>
/// <param name="post">Runs an action on the main thread.</param>
public sealed class Log(Clock clock, Action<Action> post)
{
    readonly HashSet<string> said = [];
    int errors;

    public delegate void Hook(string text, string stack, LogLevel level);

    /// <summary>Raised at once, on the thread that wrote the message.</summary>
    public event Hook? Written;

    /// <summary>Raised on the main thread.</summary>
    public event Hook? WrittenOnMain;

    /// <summary>The thread that steps the game. The stage may have been created on another one.</summary>
    internal int MainThread { private get; set; } = Environment.CurrentManagedThreadId;

    /// <summary>Where messages go besides the hooks; the standard error stream unless set.</summary>
    public Action<string>? Output { get; set; } = Console.Error.WriteLine;

    /// <summary>Whether to print only warnings and errors. The hooks still get everything.</summary>
    public bool Quiet { get; set; }

    /// <summary>The number of errors and exceptions logged so far.</summary>
    public int Errors => errors;

    public void Info(string text) => Write(text, LogLevel.Log);
    public void Warn(string text) => Write(text, LogLevel.Warning);
    public void Error(string text) => Write(text, LogLevel.Error);

    /// <summary>Writes each text only once, for what would repeat every frame.</summary>
    public void WriteOnce(string text, LogLevel level, string stack = "")
    {
        lock (said)
            if (!said.Add(text)) return;
        Write(text, level, stack);
    }

    public void WarnOnce(string text) => WriteOnce(text, LogLevel.Warning);

    public void Write(Exception error, string? place = null) =>
        Write(place == null ? Describe(error) : $"{place}: {Describe(error)}", LogLevel.Exception, error.StackTrace ?? "");

    public void Write(string text, LogLevel level, string stack = "")
    {
        if (level is LogLevel.Error or LogLevel.Assert or LogLevel.Exception)
        {
            Interlocked.Increment(ref errors);
            if (stack.Length == 0) stack = Environment.StackTrace;
        }
        if (level != LogLevel.Log || !Quiet)
            Print(level is LogLevel.Log or LogLevel.Warning
                ? $"{clock.RealTime:0.00} {text}" : $"{clock.RealTime:0.00} {level}: {text}\n{stack}");
        Written?.Invoke(text, stack, level);
        if (WrittenOnMain is not { } hook) return;
        if (Environment.CurrentManagedThreadId == MainThread) hook(text, stack, level);
        else post(() => hook(text, stack, level));
    }

    /// <summary>
    /// Writes a line as it is. If it can't be written, because the disk is full or the terminal gone, it
    /// is dropped and the game goes on.
    /// </summary>
    public void Print(string line)
    {
        try
        {
            Output?.Invoke(line);
        }
        catch (Exception problem) when (problem is IOException or ObjectDisposedException) { }
    }

    static string Describe(Exception error) => $"{error.GetType().Name}: {error.Message}";
}
