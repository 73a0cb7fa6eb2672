using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Loads assets by key ahead of their use, twenty at a time, and hands them out at once from then on. What was requested as
/// persistent stays until the end, all else until <see cref="Clear"/>.
/// </summary>
public sealed class AddressablesLoadManager : Singleton<AddressablesLoadManager>
{
    const int MAX_CONCURRENT_LOADS = 20;

    readonly Queue<LoadRequest> _pendingLoadQueue = new();
    readonly Dictionary<string, AssetHandle> caches = [], spriteBgCaches = [];
    readonly HashSet<string> persistentPath = [], tempPaths = [];
    int loadingCount;

    sealed record LoadRequest(string assetKey, Action<object?> onComplete, bool isPersistent);

    static Log Log => Stage.Current.Log;

    /// <summary>Begins a load; tests replace it.</summary>
    public Func<string, AssetHandle> Open { get; set; } = Addressables.LoadAsync;

    /// <summary>Loads one asset; the callback gets null if that fails.</summary>
    public void LoadAsyncSingle(string key, Action<object?>? complete, bool isPersistent)
    {
        if (caches.TryGetValue(key, out var known)) complete?.Invoke(known.Result);
        else
        {
            _pendingLoadQueue.Enqueue(new LoadRequest(key, loaded => complete?.Invoke(loaded), isPersistent));
            TryStartNextLoads();
        }
    }

    /// <summary>Loads many assets and calls back once, when each has loaded or failed; never if there are none.</summary>
    public void LoadAsyncBatch(IEnumerable<string> keys, Action? complete, bool isPersistent)
    {
        var awaited = keys.ToHashSet();
        foreach (var key in awaited)
            _pendingLoadQueue.Enqueue(new LoadRequest(key, _ =>
            {
                awaited.Remove(key);
                if (awaited.Count == 0) complete?.Invoke();
            }, isPersistent));
        TryStartNextLoads();
    }

    /// <summary>What was loaded under a key, if it is of that kind.</summary>
    public T? GetObject<T>(string key) where T : class
    {
        if (caches.TryGetValue(key, out var handle) && handle.Result != null) return handle.Result as T;
        Log.Info("Error：资源句柄获取失败,请先预加载：" + key);
        return null;
    }

    public SceneObject? GetGameObject(string key) => GetObject<SceneObject>(key);
    public string? GetTextAsset(string key) => GetObject<string>(key);
    public SoundClip? GetAudioClip(string key) => GetObject<SoundClip>(key);
    public Sprite? GetBgSprite(string key) => GetObject<Sprite>(key);

    /// <summary>A picture from an atlas. If the key is that of a single picture, the name doesn't matter.</summary>
    public Sprite? GetSprite(string atlasKey, string spriteName)
    {
        switch (GetObject<object>(atlasKey))
        {
            case SpriteAtlas atlas: return atlas.GetSprite(spriteName);
            case Sprite alone: return alone;
        }
        Log.Info("Error：资源获取失败,请先预加载：" + atlasKey);
        return null;
    }

    public Sprite? GetIconSprite(string name) => GetSprite(AddressablesLoadPath.IconAtlas, name);
    public Sprite? GetSkillIconSprite(string name) => GetSprite(AddressablesLoadPath.SkillIconAtlas, name);
    public Sprite? GetComBineSprite(string name) => GetSprite(AddressablesLoadPath.ComBineAtlas, name);
    public Sprite? GetComSprite(string name) => GetSprite(AddressablesLoadPath.ComAtlas, name);
    public Sprite? GetCommonSprite(string name) => GetSprite(AddressablesLoadPath.CommonAtlas, name);
    public Sprite? GetHeroLevelUp(string name) => GetSprite(AddressablesLoadPath.HeroLevelupAtlas, name);
    public Sprite? GetEquitSprite(string name) => GetSprite(AddressablesLoadPath.EquitAtlas, name);
    public Sprite? GetLevelSprite(string name) => GetSprite(AddressablesLoadPath.LevelAtlas, name);
    public Sprite? GetNewLevelSprite(string name) => GetSprite(AddressablesLoadPath.NewLevelAtlas, name);
    public Sprite? GetTowerSprite(string name) => GetSprite(AddressablesLoadPath.TowerAtlas, name);
    public Sprite? GetGachaSprite(string name) => GetSprite(AddressablesLoadPath.GacaAtlas, name);
    public Sprite? GetCardSprite(string name) => GetSprite(AddressablesLoadPath.CardAtlas, name);
    public Sprite? GetNewCallCatSprite(string name) => GetSprite(AddressablesLoadPath.NewCallCatAtlas, name);
    public Sprite? GetCopySprite(string name) => GetSprite(AddressablesLoadPath.CopyAtlas, name);
    public Sprite? GetShenDianSprite(string name) => GetSprite(AddressablesLoadPath.ShenDianAtlas, name);

    /// <summary>Calls back with a picture of an atlas, which is loaded first if need be. Without an atlas there is no callback.</summary>
    public void LoadAsyncSprite(string atlasKey, string spriteName, Action<Sprite?>? complete, bool isPersistent) =>
        LoadAsyncSingle(atlasKey, loaded =>
        {
            if (loaded is SpriteAtlas atlas) complete?.Invoke(atlas.GetSprite(spriteName));
        }, isPersistent);

    /// <summary>Loads a picture that fills the screen. It waits for no other load, and is gone after <see cref="Clear"/>.</summary>
    public void LoadAsyncBgSprite(string key, Action<Sprite>? complete)
    {
        if (spriteBgCaches.TryGetValue(key, out var known)) complete?.Invoke((Sprite)known.Result!);
        else
            Open(key).Then(handle =>
            {
                if (handle.Result is Sprite sprite)
                {
                    spriteBgCaches[key] = handle;
                    complete?.Invoke(sprite);
                }
                else Log.Info("Erro: LoadAsyncBgSprite资源加载失败:" + key);
            });
    }

    void TryStartNextLoads()
    {
        while (loadingCount < MAX_CONCURRENT_LOADS && _pendingLoadQueue.TryDequeue(out var request)) StartLoad(request);
    }

    void StartLoad(LoadRequest request)
    {
        double began = Stage.Current.Clock.RealTime;
        loadingCount++;
        Open(request.assetKey).Then(handle =>
        {
            Log.Warn($"{handle.Key} :加载时长: {Stage.Current.Clock.RealTime - began:F3}");
            loadingCount--;
            if (handle.Result != null) Keep(handle, request.isPersistent);
            else Log.Error($"Erro: 资源加载失败: {handle.Key}, Error: {handle.Error}");
            Stage.Current.Guard(request.onComplete, handle.Result);
            TryStartNextLoads();
        });
    }

    void Keep(AssetHandle handle, bool isPersistent)
    {
        if (!caches.TryAdd(handle.Key, handle)) Log.Info("Erro: 重复缓存: " + handle.Key);
        (isPersistent ? persistentPath : tempPaths).Add(handle.Key);
    }

    /// <summary>Forgets what hasn't begun to load.</summary>
    public void CancelAllLoads() => _pendingLoadQueue.Clear();

    /// <summary>Releases all that isn't persistent.</summary>
    public void Clear()
    {
        foreach (var key in tempPaths)
            if (!persistentPath.Contains(key) && caches.Remove(key, out var handle)) handle.Release();
        tempPaths.Clear();
        Release(spriteBgCaches);
    }

    public override void Dispose()
    {
        Clear();
        Release(caches);
        persistentPath.Clear();
        CancelAllLoads();
    }

    static void Release(Dictionary<string, AssetHandle> handles)
    {
        foreach (var handle in handles.Values) handle.Release();
        handles.Clear();
    }
}
