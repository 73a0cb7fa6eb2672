using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Keeps loaded assets of one kind for its owner, until they are released.</summary>
public sealed class AddressablesCache<T> where T : class
{
    readonly Dictionary<string, AssetHandle> caches = [];

    static Log Log => Stage.Current.Log;

    public T? GetCache(string key)
    {
        if (caches.TryGetValue(key, out var handle)) return handle.Result as T;
        Log.Info("Erro: 获取缓存为空: " + key);
        return null;
    }

    public void Add(string key, AssetHandle handle)
    {
        if (!caches.TryAdd(key, handle)) Log.Info("Erro: 重复添加缓存: " + key);
    }

    /// <summary>Calls back with the asset, or with null if loading fails; at once if it is already loaded.</summary>
    public void LoadAsync(string key, Action<T?>? complete = null)
    {
        if (caches.TryGetValue(key, out var known)) complete?.Invoke(known.Result as T);
        else
            Addressables.LoadAsync(key).Then(handle =>
            {
                var loaded = handle.Result as T;
                if (loaded == null) Log.Info("Erro: 加载资源失败 : " + key);
                complete?.Invoke(loaded);
                if (loaded != null) caches[key] = handle;
            });
    }

    public void Release(string key)
    {
        if (caches.Remove(key, out var handle)) handle.Release();
        else Log.Info("Erro: 删除预设失败 : " + key);
    }

    public void Clear()
    {
        foreach (var handle in caches.Values) handle.Release();
        caches.Clear();
    }
}
