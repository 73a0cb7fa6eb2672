namespace Starstack.Engine;

/// <summary>The layers of objects, which rays and pointers tell apart. Their bits make up a ray's mask.</summary>
public static class ObjectLayers
{
    public const int Default = 0, UI = 5, Units = 6, Tiles = 7, Equipment = 8, City = 9, SceneUnit = 10;

    static readonly Dictionary<string, int> Named = new()
    {
        ["units"] = Units, ["tiles"] = Tiles, ["equipment"] = Equipment, ["city"] = City,
    };

    /// <summary>Finds a layer by its name in templates.</summary>
    public static int ByName(string name) =>
        Named.TryGetValue(name, out int layer)
            ? layer : throw new FormatException($"no layer \"{name}\"; there are {string.Join(", ", Named.Keys)}");
}
