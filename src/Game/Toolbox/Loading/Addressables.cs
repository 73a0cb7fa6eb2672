using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Loads assets by key: the path of a resource, with or without <see cref="AddressablesLoadPath.LoadPathHead"/> in
/// front and an extension at the end. The first folders of the path tell what kind of asset it is.
/// </summary>
public static class Addressables
{
    public static AssetHandle LoadAsync(string key)
    {
        var path = key.StartsWith(AddressablesLoadPath.LoadPathHead, StringComparison.Ordinal)
            ? key[AddressablesLoadPath.LoadPathHead.Length..] : key;
        path = Path.ChangeExtension(path, null);
        var stage = Stage.Current;
        var reading = new Task<object?>(() => Read(stage.Resources, path));
        // Templates are scene objects, which only the main thread may make.
        if (IsTemplate(path)) stage.Post(reading.RunSynchronously);
        else reading.Start(TaskScheduler.Default);
        return new AssetHandle(key, reading);
    }

    static bool IsTemplate(string path) => path.StartsWith("prefab/", StringComparison.Ordinal) && !IsSkeleton(path);

    static bool IsSkeleton(string path) => path.Contains("SpineAni/");

    static object? Read(Resources resources, string path) => path.Split('/')[0] switch
    {
        _ when IsTemplate(path) => resources.Template(path),
        _ when IsSkeleton(path) => resources.Skeleton(path),
        "atlas_ui" => new SpriteAtlas(resources),
        "config" => resources.Text(path),
        "sound" => resources.Clip(path),
        _ => resources.Sprite(path),
    };
}
