using Starstack.Engine;

namespace Starstack.Game;

/// <summary>An asset requested by key. It is read in the background; callbacks run on the main thread.</summary>
public sealed class AssetHandle
{
    readonly Stage stage = Stage.Current;
    Action<AssetHandle>? waiting;

    /// <param name="reading">Yields null if there is no such asset.</param>
    public AssetHandle(string key, Task<object?> reading)
    {
        Key = key;
        reading.ContinueWith(read => stage.Post(() => End(read.IsFaulted ? null : read.Result, read.Exception?.InnerException)),
            CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    public string Key { get; }
    public bool IsDone { get; private set; }

    /// <summary>What was loaded; null before that, after a failure, and once it is released.</summary>
    public object? Result { get; private set; }

    /// <summary>Why there is no result.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Calls back when the load ends, or at once if it has ended.</summary>
    public void Then(Action<AssetHandle> call)
    {
        if (IsDone) call(this);
        else waiting += call;
    }

    /// <summary>Releases what was loaded. A load still under way fails, for the reason given.</summary>
    public void Release(Exception? reason = null)
    {
        End(null, reason ?? new OperationCanceledException($"{Key} was released before it was loaded"));
        Result = null;
    }

    void End(object? result, Exception? error)
    {
        if (IsDone) return;
        (IsDone, Result) = (true, result);
        if (result == null) Error = error ?? new FileNotFoundException($"there is no {Key}");
        foreach (var call in Delegate.EnumerateInvocationList(waiting)) stage.Guard(call, this);
        waiting = null;
    }
}
