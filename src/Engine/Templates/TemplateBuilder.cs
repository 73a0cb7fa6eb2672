using System.Collections.Concurrent;
using System.Reflection;

namespace Starstack.Engine;

/// <summary>Builds one template's sleeping tree from its elements.</summary>
sealed class TemplateBuilder(Stage stage, Words words)
{
    static readonly ConcurrentDictionary<string, Type?> Classes = new();

    readonly List<Action> links = [];

    public SceneObject? Build(Element element)
    {
        var screen = new SceneObject("screen", null, asleep: true) { Layer = ObjectLayers.UI };
        screen.Box.Size = Camera.Frame;
        if (Expand(element) is not { } expanded) return null;
        var root = Build(expanded, screen);
        // A field may refer to something further down in the file.
        foreach (var link in links) link();
        return root;
    }

    SceneObject Build(Element element, SceneObject parent)
    {
        var node = new SceneObject(element.Attributes["name"], parent, asleep: true);
        if (parent.Parent == null && element.Tag == "object") node.Layer = ObjectLayers.Default;
        foreach (var name in element.Attributes.GetValueOrDefault("with", "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
            AddComponent(node, name, element);
        foreach (var part in element.Children.Where(IsComponent))
            if (AddComponent(node, part.Tag, part) is { } component)
                foreach (var (name, text) in part.Attributes) SetField([component], name, text, part);
        foreach (var (name, text) in element.Attributes)
            if (!Placing.Knows(name)) SetField(node.Components, name, text, element);
        Try(element, () => Placing.Apply(node, element));
        foreach (var child in element.Children.Where(child => !IsComponent(child)))
        {
            int times = 1;
            Try(child, () => times = int.Parse(child.Attributes.GetValueOrDefault("repeat", "1")));
            for (int i = 0; i < times; i++)
                if (Expand(times == 1 ? child : child.Numbered(i)) is { } expanded) Build(expanded, node);
        }
        return node;
    }

    /// <summary>Components are capitalised, nodes aren't.</summary>
    static bool IsComponent(Element element) => char.IsUpper(element.Tag[0]);

    /// <summary>Expands words until a plain "node" or "object" is left.</summary>
    Element? Expand(Element element)
    {
        var name = element.Tag;
        for (int depth = 0; element.Tag is not ("node" or "object"); depth++)
        {
            if (depth > 20 || (words.Find(element.Tag) ?? Picture(element.Tag)) is not { } word)
            {
                Report(element,
                    depth > 20 ? $"the word \"{name}\" is defined by itself" : $"\"{element.Tag}\" is neither a word nor a picture");
                return null;
            }
            element = word.ExpandFor(element);
        }
        element.Attributes.TryAdd("name", name);
        return element;
    }

    /// <summary>Makes an element for a picture of the art folder: each can be used by its own name.</summary>
    Element? Picture(string name) => !stage.Resources.HasSprite(name) ? null
        : new Element(name, "") { Attributes = { ["is"] = "image", ["sprite"] = name } };

    Component? AddComponent(SceneObject node, string name, Element element)
    {
        var type = Classes.GetOrAdd(name, FindClass);
        if (type != null) return node.Add(type);
        Classes.TryRemove(name, out _);
        Report(element, $"no component \"{name}\"");
        return null;
    }

    static Type? FindClass(string name) => AppDomain.CurrentDomain.GetAssemblies()
        .Where(assembly => assembly.GetName().Name!.StartsWith("Starstack", StringComparison.Ordinal))
        .SelectMany(assembly => assembly.GetTypes())
        .FirstOrDefault(type => type.Name == name && type.IsSubclassOf(typeof(Component)) && !type.IsAbstract);

    void SetField(IReadOnlyList<Component> components, string name, string text, Element element)
    {
        if (name == "text" && text.StartsWith('#') && int.TryParse(text.AsSpan(1), out int id)
            && components is [{ Object: var labelled }, ..])
        {
            ((Phrase)labelled.Add(typeof(Phrase))).Id = id;
            return;
        }
        // In templates, "size" is the node's size and "font" that of its text.
        if (name == "font") name = "size";
        foreach (var component in components)
        {
            if (ComponentFields.Of(component.GetType()).Find(name) is not { } field) continue;
            void Set() =>
                Try(element, () =>
                    field.Set(component, FieldText.Read(text, field.Type, (path, type) => Resolve(component, path, type, element))));
            if (RefersToNodes(field.Type)) links.Add(Set);
            else Set();
            return;
        }
        Report(element, $"no component here has a field \"{name}\"");
    }

    static bool RefersToNodes(Type type)
    {
        if (type.IsArray) type = type.GetElementType()!;
        else if (type.IsGenericType) type = type.GenericTypeArguments[0];
        return type == typeof(SceneObject) || type.IsAssignableTo(typeof(Component));
    }

    /// <summary>Finds what the text of a field refers to: content by its path, nodes from the component's own node upwards.</summary>
    object? Resolve(Component component, string path, Type type, Element element)
    {
        if (path.Length == 0) return null;
        var resources = stage.Resources;
        if (type == typeof(Sprite))
        {
            if (resources.Sprite(path) is { } sprite) return sprite;
            Report(element, $"no sprite \"{path}\"");
            return component is Image ? StandIn.Sprite : null;
        }
        if (type == typeof(SoundClip)) return resources.Clip(path);
        if (type == typeof(SkeletonData)) return resources.Skeleton(path);
        if (type == typeof(ImageEffect)) return resources.Effect(path) ?? throw new FormatException($"no effect \"{path}\"");
        if (!RefersToNodes(type)) throw new FormatException($"a field of type {type.Name} can't be set in a template");
        var node = Nearest(component.Object, path) ?? throw new FormatException($"no node \"{path}\"");
        if (type == typeof(SceneObject)) return node;
        return node.Components.FirstOrDefault(type.IsInstanceOfType)
            ?? throw new FormatException($"the node \"{path}\" has no {type.Name}");
    }

    /// <summary>Finds a node by its path below another one, or below the nearest of its parents that has such a path.</summary>
    static SceneObject? Nearest(SceneObject from, string path)
    {
        for (var above = from; above != null; above = above.Parent)
            if (above.Find(path) is { } found) return found;
        return null;
    }

    void Try(Element element, Action step)
    {
        try
        {
            step();
        }
        catch (Exception error) when (error
            is FormatException or ArgumentException or IndexOutOfRangeException or InvalidCastException or OverflowException)
        {
            Report(element, error.Message);
        }
        catch (TargetInvocationException refusal)
        {
            // The component's own code has refused the value.
            Report(element, refusal.InnerException!.Message);
        }
    }

    void Report(Element element, string fault) => stage.Log.Write($"{element.Place}: {fault}", LogLevel.Error, element.Place);
}
