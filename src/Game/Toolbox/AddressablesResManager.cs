using System.Collections;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Loads assets by key, urgent ones first, and gives up on what takes too long. It counts who uses what: assets that aren't
/// persistent are unloaded after their last use, or when memory runs short. One lock guards it; callbacks may run inside it.
/// </summary>
public sealed class AddressablesResManager : MonoSingleton<AddressablesResManager>
{
    const int MAX_CONCURRENT_LOADS = 20;
    const float DEFAULT_TIMEOUT = 10;

    /// <summary>In MiB. Passing it starts one cleanup; there is no other until memory has fallen well below.</summary>
    const double WARNING_MEMORY_THRESHOLD = 80, CalmMemory = WARNING_MEMORY_THRESHOLD * 0.7;

    public enum LoadPriority { High, Normal, Low }

    readonly Lock _lock = new();
    readonly PriorityQueue<LoadRequest> _pendingLoadQueue = new((a, b) => a.priority - b.priority);
    readonly Dictionary<string, AssetHandle> _caches = [];
    readonly Dictionary<AssetHandle, LoadRequest> _handleToRequestMap = [];
    readonly Dictionary<string, int> _referenceCount = [];
    readonly HashSet<string> _tempAssets = [];
    int _loadingCount;
    bool _memoryWarning;

    /// <param name="onEnd">Gets the asset, or what went wrong.</param>
    /// <param name="startTime">Time in the queue counts, too.</param>
    sealed record LoadRequest(string assetKey, Action<AssetHandle> onEnd, bool isBatch, bool isPersistent, LoadPriority priority,
        float timeout, double startTime);

    Log Log => Object.Stage.Log;
    double Now => Object.Stage.Clock.RealTime;

    // Tests replace both.
    public Func<string, AssetHandle> Open { get; set; } = Addressables.LoadAsync;
    public Func<long> HeapSize { get; set; } = () => GC.GetTotalMemory(false);

    /// <summary>Starts watching load times and memory.</summary>
    public void OnInit()
    {
        Run(MemoryMonitor());
        Run(TimeoutCheck());
    }

    /// <summary>
    /// Loads one asset; the callback gets null if that fails or has failed before. The progress goes from 0 to 1. A request
    /// for what is already loading waits for that load, whose timeout counts for both.
    /// </summary>
    public void LoadAsyncSingle(string key, Action<object?>? complete = null, Action<float>? progress = null, bool isPersistent = false,
        LoadPriority priority = LoadPriority.Normal, float timeout = DEFAULT_TIMEOUT)
    {
        if (string.IsNullOrEmpty(key))
        {
            Log.Error("Asset key cannot be null or empty");
            complete?.Invoke(null);
            return;
        }
        progress?.Invoke(0);
        Load(new LoadRequest(key, handle =>
        {
            complete?.Invoke(handle.Result);
            progress?.Invoke(1);
        }, false, isPersistent, priority, timeout, Now));
    }

    /// <summary>Loads many assets and calls back once, with what was loaded and what failed.</summary>
    public void LoadAsyncBatch(IEnumerable<string> keys, Action<Dictionary<string, object>, Dictionary<string, Exception>>? complete,
        Action<float>? progress = null, bool isPersistent = false, LoadPriority priority = LoadPriority.Normal,
        float timeout = DEFAULT_TIMEOUT)
    {
        var wanted = keys.Distinct().ToArray();
        var loadedAssets = new Dictionary<string, object>();
        var loadErrors = new Dictionary<string, Exception>();
        if (wanted.Length == 0) complete?.Invoke(loadedAssets, loadErrors);
        foreach (var key in wanted) Load(new LoadRequest(key, EndOne, true, isPersistent, priority, timeout, Now));

        void EndOne(AssetHandle handle)
        {
            if (handle.Result != null) loadedAssets[handle.Key] = handle.Result;
            else loadErrors[handle.Key] = handle.Error!;
            int completedCount = loadedAssets.Count + loadErrors.Count;
            if (completedCount == wanted.Length) complete?.Invoke(loadedAssets, loadErrors);
            progress?.Invoke(completedCount / (float)wanted.Length);
        }
    }

    void Load(LoadRequest request)
    {
        lock (_lock)
        {
            if (_caches.TryGetValue(request.assetKey, out var known)) known.Then(request.onEnd);
            else
            {
                _pendingLoadQueue.Enqueue(request);
                TryStartNextLoads();
            }
        }
    }

    void TryStartNextLoads()
    {
        while (_loadingCount < MAX_CONCURRENT_LOADS && _pendingLoadQueue.TryDequeue(out var request))
            // Another request may have begun the same load meanwhile.
            if (_caches.TryGetValue(request.assetKey, out var known)) known.Then(request.onEnd);
            else StartLoad(request);
    }

    void StartLoad(LoadRequest request)
    {
        var handle = Open(request.assetKey);
        _loadingCount++;
        _caches[request.assetKey] = handle;
        _handleToRequestMap[handle] = request;
        handle.Then(OnLoadCompleted);
    }

    void OnLoadCompleted(AssetHandle handle)
    {
        lock (_lock)
        {
            _loadingCount--;
            // A cancelled load has no request left.
            if (_handleToRequestMap.Remove(handle, out var request))
            {
                if (handle.Result == null) Log.Error($"Load failed: {handle.Key}. Error: {handle.Error}");
                else
                {
                    if (!request.isPersistent) _tempAssets.Add(handle.Key);
                    AddReference(handle.Key);
                }
                Object.Stage.Guard(request.onEnd, handle);
            }
            TryStartNextLoads();
        }
    }

    void AddReference(string key) => _referenceCount[key] = _referenceCount.GetValueOrDefault(key) + 1;

    /// <summary>
    /// What was loaded under a key, if it is of that kind. The caller counts as a user until <see cref="ReleaseReference"/>.
    /// </summary>
    public T? GetObject<T>(string key) where T : class
    {
        lock (_lock)
        {
            if (_caches.TryGetValue(key, out var handle) && handle.Result != null)
            {
                AddReference(key);
                return handle.Result as T;
            }
        }
        Log.Error("资源未加载或加载失败: " + key);
        return null;
    }

    public void ReleaseReference(string key)
    {
        lock (_lock)
            if (_referenceCount.TryGetValue(key, out int users))
            {
                _referenceCount[key] = users - 1;
                if (users <= 1 && _tempAssets.Contains(key)) Unload(key);
            }
    }

    /// <summary>Cancels a load under way; false if there is none. Its caller isn't called back, but a batch goes on without it.</summary>
    public bool CancelLoad(string key)
    {
        lock (_lock)
        {
            if (!_caches.TryGetValue(key, out var handle) || handle.IsDone) return false;
            _handleToRequestMap.Remove(handle, out var request);
            Unload(key);
            if (request is { isBatch: true }) request.onEnd(handle);
            return true;
        }
    }

    void Unload(string key)
    {
        _referenceCount.Remove(key);
        _tempAssets.Remove(key);
        if (_caches.Remove(key, out var handle)) handle.Release();
    }

    /// <summary>Unloads a share, from 0 to 1, of what isn't persistent, the least used first.</summary>
    public void CleanupCache(float share)
    {
        if (share <= 0) return;
        lock (_lock)
        {
            var least = _tempAssets.OrderBy(key => _referenceCount.GetValueOrDefault(key))
                .Take((int)(MathF.Min(share, 1) * _tempAssets.Count)).ToArray();
            foreach (var key in least) Unload(key);
            Log.Info($"Cache cleanup completed. Removed {least.Length} assets.");
        }
    }

    IEnumerator MemoryMonitor()
    {
        while (true)
        {
            yield return Wait.Seconds(5);
            double used = HeapSize() / 1024.0 / 1024.0;
            if (used > WARNING_MEMORY_THRESHOLD && !_memoryWarning)
            {
                _memoryWarning = true;
                Log.Warn($"Memory warning: {used:0.#}% used. Starting cache cleanup...");
                CleanupCache(0.3f);
            }
            else if (used < CalmMemory) _memoryWarning = false;
        }
    }

    IEnumerator TimeoutCheck()
    {
        while (true)
        {
            yield return Wait.Seconds(5);
            lock (_lock)
                foreach (var (handle, request) in _handleToRequestMap.Where(load =>
                    Now - load.Value.startTime > load.Value.timeout).ToArray())
                {
                    // The next request may try again.
                    _caches.Remove(request.assetKey);
                    handle.Release(new TimeoutException($"Load timed out after {request.timeout} seconds"));
                }
        }
    }

    /// <summary>Releases everything.</summary>
    public override void OnDispose()
    {
        StopRoutines();
        lock (_lock)
        {
            _handleToRequestMap.Clear();
            _pendingLoadQueue.Clear();
            foreach (var handle in _caches.Values.ToArray()) handle.Release();
            _caches.Clear();
            _tempAssets.Clear();
            _referenceCount.Clear();
        }
    }
}
