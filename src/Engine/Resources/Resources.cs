namespace Starstack.Engine;

/// <summary>
/// The game's content by path, without extension and without regard to case. A lookup that finds nothing logs that once and
/// returns null: callers test for it.
/// </summary>
public sealed class Resources(string? folder)
{
    /// <summary>The folder "assets"; if not given, found next to the program or above it.</summary>
    public string Folder { get; } = folder ?? FindAssets();

    /// <summary>Reads a text file: "config/json/item".</summary>
    public string? Text(string path)
    {
        if (FileOf(path) is { } file) return File.ReadAllText(file);
        Stage.Current.Log.WarnOnce($"no file \"{path}.json\"");
        return null;
    }

    /// <summary>Reads a file as raw bytes, for callers that report missing files themselves.</summary>
    public byte[]? Bytes(string path) => FileOf(path) is { } file ? File.ReadAllBytes(file) : null;

    string? FileOf(string path)
    {
        var file = Path.Combine(Folder, path + ".json");
        if (File.Exists(file)) return file;
        string? found = Folder;
        foreach (var part in $"{path}.json".Split('/'))
            found = !Directory.Exists(found) ? null : Directory.EnumerateFileSystemEntries(found)
                .FirstOrDefault(entry => Path.GetFileName(entry).Equals(part, StringComparison.OrdinalIgnoreCase));
        return found;
    }

    /// <summary>Finds a sprite by folder and name, or else by name alone: callers' folders needn't match those of the art.</summary>
    public Sprite? Sprite(string path) => OrWarn(FindSprite(path), "picture", path);

    public bool HasSprite(string path) => FindSprite(path) != null;

    /// <summary>Finds a sprite, but logs nothing if there is none.</summary>
    internal Sprite? FindSprite(string path) =>
        SpriteLibrary.Of(Folder).Find(path) ?? (path.Contains('/') ? SpriteLibrary.Of(Folder).Find(Path.GetFileName(path)) : null);

    /// <summary>Finds an effect for images by the last part of its path.</summary>
    public ImageEffect? Effect(string path) => OrWarn(ImageEffect.ByName(Path.GetFileName(path)), "effect", path);

    /// <summary>Finds a template; copy it to get a living object.</summary>
    public SceneObject? Template(string path) => Stage.Current.Templates.Find(path);

    /// <summary>Finds a sound by the last part of its path.</summary>
    public SoundClip? Clip(string path) => OrWarn(SoundLibrary.Of(Folder).Find(Path.GetFileName(path)), "sound", path);

    /// <summary>Finds a figure by the last part of its path, or by the number of its model.</summary>
    public SkeletonData? Skeleton(string path) => OrWarn(SkeletonLibrary.Of(Folder).Find(Path.GetFileName(path)), "figure", path);

    /// <summary>Returns what was found, and logs once if that is nothing. An empty path asks for nothing.</summary>
    static T? OrWarn<T>(T? found, string kind, string path) where T : class
    {
        if (found == null && path.Length > 0) Stage.Current.Log.WarnOnce($"no {kind} \"{path}\"");
        return found;
    }

    /// <summary>All pages of these picture folders ("icons") or sets of small figures ("heroes-small"), in this order.</summary>
    public IEnumerable<Texture> Pages(params string[] books)
    {
        Texture[] all = [.. SpriteLibrary.Of(Folder).Pages, .. SkeletonLibrary.Of(Folder).Pages];
        return books.SelectMany(book => all.Where(page => page.Name[..page.Name.LastIndexOf('-')] == book));
    }

    /// <summary>Starts reading the pages of these sprites and figures in the background: they will be drawn soon.</summary>
    public void ReadAhead(string[] sprites, string[] figures)
    {
        Task.Run(() =>
        {
            foreach (var name in sprites) FindSprite(name)?.Texture.ReadAhead();
        });
        Task.Run(() =>
        {
            foreach (var name in figures) SkeletonLibrary.Of(Folder).Find(name)?.Page?.ReadAhead();
        });
    }

    static string FindAssets()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
            if (Directory.Exists(Path.Combine(at.FullName, "assets", "config"))) return Path.Combine(at.FullName, "assets");
        throw new DirectoryNotFoundException("the game's folder \"assets\" is missing: it belongs next to the program");
    }
}
