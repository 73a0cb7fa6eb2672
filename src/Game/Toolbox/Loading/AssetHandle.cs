using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Something of the game's content, asked for by key and on its way. It is read beside the running frame; whoever waits is
/// told on the main thread.
/// </summary>
public sealed class AssetHandle
{
    readonly Stage stage = Stage.Current;
    Action<AssetHandle>? waiting;

    /// <param name="reading">Ends with nothing where there is no such thing.</param>
    public AssetHandle(string key, Task<object?> reading)
    {
        Key = key;
        reading.ContinueWith(read => stage.Post(() => End(read.IsFaulted ? null : read.Result, read.Exception?.InnerException)),
            CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
    }

    public string Key { get; }
    public bool IsDone { get; private set; }

    /// <summary>What was loaded; nothing before that, after a failure, and once it is released.</summary>
    public object? Result { get; private set; }

    /// <summary>Why there is no result.</summary>
    public Exception? Error { get; private set; }

    /// <summary>Calls once the load has ended, at once where it has already.</summary>
    public void Then(Action<AssetHandle> call)
    {
        if (IsDone) call(this);
        else waiting += call;
    }

    /// <summary>Lets go of what was loaded. A load that is still on its way fails, for the reason given.</summary>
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
