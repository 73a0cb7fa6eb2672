using System.Xml;

namespace Starstack.Engine;

/// <summary>
/// The trees of scene objects that the game's content describes in XML, each file one template. Read once, kept asleep and copied
/// at each use. An error in a file is reported once, with its line, and affects only the part it is in,
/// unless the XML itself is broken.
/// </summary>
public sealed class Templates(Stage stage)
{
    readonly Dictionary<string, SceneObject?> known = new(StringComparer.OrdinalIgnoreCase);
    Dictionary<string, string>? files;
    Words? words;

    /// <summary>Finds a sleeping template by its path in the content folder, or by its file name alone; null if there is none.</summary>
    public SceneObject? Find(string path)
    {
        if (known.TryGetValue(path, out var template)) return template;
        if (!Files.TryGetValue(path, out var file)) stage.Log.Warn($"no template \"{path}\"");
        else
            try
            {
                template = Load(file);
            }
            catch (Exception error)
            {
                stage.Log.Write(error, Shown(file));
            }
        return known[path] = template;
    }

    /// <summary>All templates by path, except the theme's files.</summary>
    public IEnumerable<string> All => Files.Keys.Where(key => key.Contains('/'));

    Dictionary<string, string> Files => files ??= ListFiles();

    Dictionary<string, string> ListFiles()
    {
        var found = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var folder = Path.Combine(stage.Resources.Folder, "prefab");
        if (!Directory.Exists(folder)) return found;
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = Path.ChangeExtension(Shown(file), null);
            if (path.StartsWith("prefab/theme/", StringComparison.Ordinal)) continue;
            found[path] = file;
            found.TryAdd(Path.GetFileName(path), file);
        }
        return found;
    }

    SceneObject? Load(string file)
    {
        if (Read(file) is not { } root) return null;
        words ??= LoadTheme();
        var own = new Words(words);
        foreach (var list in root.Children.FindAll(child => child.Tag == "words"))
        {
            root.Children.Remove(list);
            own.Add(list);
        }
        root.Attributes.TryAdd("name", Path.GetFileNameWithoutExtension(file));
        return new TemplateBuilder(stage, own).Build(root);
    }

    Words LoadTheme()
    {
        var theme = new Words(null);
        var folder = Path.Combine(stage.Resources.Folder, "prefab", "theme");
        if (!Directory.Exists(folder)) return theme;
        foreach (var file in Directory.EnumerateFiles(folder, "*.xml").Order(StringComparer.Ordinal))
            if (Read(file) is { } list) theme.Add(list);
        return theme;
    }

    Element? Read(string file)
    {
        try
        {
            return Element.Read(file, Shown(file));
        }
        catch (XmlException error)
        {
            stage.Log.Write($"{Shown(file)}:{error.LineNumber}: {error.Message}", LogLevel.Error, Shown(file));
            return null;
        }
    }

    string Shown(string file) => Path.GetRelativePath(stage.Resources.Folder, file).Replace('\\', '/');
}

/// <summary>Element names defined by content files, each with the element it stands for.</summary>
sealed class Words(Words? theme)
{
    readonly Dictionary<string, Element> own = [];

    public void Add(Element list)
    {
        foreach (var word in list.Children) own[word.Tag] = word;
    }

    public Element? Find(string name) => own.GetValueOrDefault(name) ?? theme?.Find(name);
}
