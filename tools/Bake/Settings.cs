namespace Starstack.Bake;

/// <summary>Lines of "name = value". Names that are never read are reported as mistakes.</summary>
sealed class Settings(string place, Settings? basis = null)
{
    readonly Dictionary<string, string> values = basis == null ? [] : new(basis.values);
    readonly HashSet<string> own = [], asked = [];

    public string Place => place;

    /// <summary>Adds a line. Repeating a name continues its earlier line.</summary>
    public void Add(string name, string value) => values[name] = own.Add(name) ? value : $"{values[name]} {value}";

    public string Text(string name, string otherwise)
    {
        asked.Add(name);
        return values.GetValueOrDefault(name, otherwise);
    }

    public string[] List(string name, string otherwise = "") => Text(name, otherwise).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public double Number(string name, double otherwise) => Text(name, "") is { Length: > 0 } text ? Curve.Read(text) : otherwise;

    public Curve? CurveOf(string name) => Text(name, "") is { Length: > 0 } text ? new Curve(text) : null;

    public void RefuseOthers()
    {
        if (values.Keys.Except(asked).ToArray() is { Length: > 0 } strange)
            throw new InvalidDataException($"{place}: unknown settings: {string.Join(", ", strange)}");
    }
}
