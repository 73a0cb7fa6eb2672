using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Where all game code gets templates, pictures, sounds and skeletons, by path without extension. They are read when needed.
/// To have them loaded ahead, use <see cref="AddressablesLoadManager"/>, set <see cref="GameGlobalVar.isAsync"/> and call
/// <see cref="InitRes"/>; the game doesn't.
/// </summary>
public sealed partial class ResManager : MonoSingleton<ResManager>
{
    /// <summary>What callers want a copy for; all kinds are loaded alike.</summary>
    public enum PoolType { None, Model, Effect, Bullet }

    readonly Dictionary<string, SceneObject?> _goPools = [];
    bool _isAsynch;

    Resources Resources => Object.Stage.Resources;

    /// <summary>
    /// Decides by <see cref="GameGlobalVar.isAsync"/> whether things come from what was loaded ahead, or are read when needed.
    /// </summary>
    public void InitRes() => _isAsynch = State.isAsync;

    /// <summary>A new copy of a template, from the object pool if wanted; nothing if there is no such template.</summary>
    public SceneObject? LoadRes(string path, bool isPool = false, PoolType type = PoolType.None)
    {
        if (_isAsynch) return InstanceGameObject(Loader.GetGameObject(AddressablesLoadPath.GetPrefabPath(path)), path, isPool);
        if (!isPool) return Resources.Template(path)?.Copy();
        if (!_goPools.TryGetValue(path, out var template)) _goPools[path] = template = Resources.Template(path);
        return InstanceGameObject(template, path, true);
    }

    public SceneObject? InstanceGameObject(SceneObject? template, string path, bool isPool) =>
        isPool ? PoolManager.Instance.CreateGo(PoolManager.PoolResType.Model, path, template) : template?.Copy();

    /// <summary>Forgets a pooled template, or that it was missing.</summary>
    public void RemoveRes(string path) => _goPools.Remove(path);

    public Sprite? LoadSprite(string path) => _isAsynch
        ? Loader.GetSprite(AddressablesLoadPath.GetSpriteatlasPath(path), AddressablesLoadPath.GetSpritName(path))
        : Resources.Sprite(path);

    /// <summary>A picture that fills the screen.</summary>
    public Sprite? LoadBgSprite(string path) =>
        _isAsynch ? Loader.GetBgSprite(AddressablesLoadPath.GetJPGPath(path)) : Resources.Sprite(path);

    public SoundClip? LoadSound(string path) =>
        _isAsynch ? Loader.GetAudioClip(AddressablesLoadPath.GetSoundPath(path)) : Resources.Clip(path);

    /// <summary>An effect for images.</summary>
    public ImageEffect? LoadMaterial(string path) => Resources.Effect(path);

    public SkeletonData? LoadSkeletonDataAsset(string path)
    {
        GameLog.Log(path);
        var found = Resources.Skeleton(path);
        if (found == null) Object.Stage.Log.Error($"no figure \"{path}\"");
        return found;
    }

    /// <summary>A picture that exists once for each language.</summary>
    public Sprite? LoadLanguageSprite(string name) => LoadSprite(State.langType switch
    {
        langageType.tw => ConstConfig.TwLanguageRoot,
        langageType.en => ConstConfig.EnglishLanguageRoot,
        _ => ConstConfig.ChinaLanguageRoot,
    } + name);

    // Whether a picture must be changed to show the sprite of that name.
    public bool CheckLoadImage(Image? image, string name) => image.Alive() && image.Sprite?.Name != name;
    public bool CheckLoadSprite(WorldSprite? renderer, string name) => renderer.Alive() && renderer.Sprite?.Name != name;

    // Takes a picture away. Pictures no longer shown leave the graphics memory by themselves.
    public void UnLoadImage(Image? image)
    {
        if (image.Alive()) image.Sprite = null;
    }

    public void UnLoadSprite(WorldSprite? renderer)
    {
        if (renderer.Alive()) renderer.Sprite = null;
    }
}
