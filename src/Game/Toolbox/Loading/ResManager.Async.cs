using Starstack.Engine;

namespace Starstack.Game;

// Loads that call back, with null if there is no such asset.
public sealed partial class ResManager
{
    static AddressablesLoadManager Loader => AddressablesLoadManager.instance;

    /// <summary>
    /// Calls back with a new copy of a template; a pooled one goes back to the same pool as those of <see cref="LoadRes"/>.
    /// </summary>
    public void LoadAsyncRes(string path, bool isPool, Action<SceneObject?>? complete, bool isPersistent = false) =>
        Load<SceneObject>(AddressablesLoadPath.GetPrefabPath(path), template =>
            complete?.Invoke(InstanceGameObject(template, path, isPool)), isPersistent);

    /// <summary>Calls back with one picture of an atlas.</summary>
    public void LoadAsyncSprite(string atlasKey, string spriteName, Action<Sprite?>? complete, bool isPersistent = false) =>
        Load<SpriteAtlas>(atlasKey, atlas => complete?.Invoke(atlas?.GetSprite(spriteName)), isPersistent);

    public void LoadAsyncBgSprite(string key, Action<Sprite?>? complete, bool isPersistent = false) => Load(key, complete, isPersistent);
    public void LoadAsyncSound(string key, Action<SoundClip?>? complete, bool isPersistent = false) => Load(key, complete, isPersistent);
    public void LoadAsyncSkeletonDataAsset(string key, Action<SkeletonData?>? complete, bool isPersistent = false) =>
        Load(key, complete, isPersistent);

    static void Load<T>(string key, Action<T?>? complete, bool isPersistent) where T : class =>
        Loader.LoadAsyncSingle(key, loaded => complete?.Invoke(loaded as T), isPersistent);
}
