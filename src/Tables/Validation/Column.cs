using System.Collections.Concurrent;
using System.Globalization;
using System.Reflection;

namespace Starstack.Tables;

/// <summary>One column of a record, with its marks.</summary>
sealed class Column
{
    static readonly ConcurrentDictionary<Type, Column[]> known = new();

    readonly FieldInfo info;
    readonly LinkAttribute[] links;

    Column(FieldInfo info)
    {
        this.info = info;
        links = [.. info.GetCustomAttributes<LinkAttribute>()];
        Needed = info.IsDefined(typeof(NeededAttribute));
        Items = info.IsDefined(typeof(ItemsAttribute));
        Price = info.IsDefined(typeof(PriceAttribute));
        Entries = info.GetCustomAttribute<EntriesAttribute>()?.Number;
        Between = info.GetCustomAttribute<BetweenAttribute>();
        var entry = info.FieldType;
        while (entry.IsArray) entry = entry.GetElementType()!;
        HasText = entry == typeof(string);
    }

    public string Name => info.Name;
    public bool Needed { get; }
    public bool Items { get; }
    public bool Price { get; }
    public int? Entries { get; }
    public bool HasText { get; }
    public BetweenAttribute? Between { get; }

    public static Column[] Of(Type record) => known.GetOrAdd(record, type =>
        [.. type.GetFields(BindingFlags.Public | BindingFlags.Instance).OrderBy(f => f.DeclaringType == type).Select(f => new Column(f))]);

    public object? Value(object row) => info.GetValue(row);

    /// <summary>The single values of the column, each with its place in its innermost list.</summary>
    public IEnumerable<(object Value, int At)> Values(object row) => Flat(info.GetValue(row), -1);

    /// <summary>The lists of single values that the column holds: itself, or its inner lists.</summary>
    public IEnumerable<Array> Lists(object row) => info.GetValue(row) switch
    {
        Array { Length: > 0 } list when list.GetValue(0) is Array => list.Cast<Array>(),
        Array { Length: > 0 } list => [list],
        _ => [],
    };

    /// <summary>What the column refers to, by its marks. Empty entries are left out, except those of a needed list.</summary>
    public IEnumerable<Link> Links(object row)
    {
        if (Items)
            foreach (var pair in Lists(row).Cast<int[]>().Where(pair => pair.Length > 0))
                yield return new Link(Name, LinkKind.Row, typeof(item), pair[0], pair.ElementAtOrDefault(1));
        foreach (var mark in links)
        {
            if (mark.When != null && !mark.Is.Equals(row.GetType().GetField(mark.When)!.GetValue(row))) continue;
            foreach (var (value, at) in Values(row))
                if ((mark.At < 0 || mark.At == at) && (Needed && at >= 0 || value is not (0 or 0f or ""))) yield return Named(mark, value);
        }
        // Records within the row have marks of their own.
        if (info.GetValue(row) is LevelGridInfo[] cells)
            foreach (var link in cells.SelectMany(cell => Of(typeof(LevelGridInfo)).SelectMany(c => c.Links(cell))))
                yield return link with { Column = Name };
    }

    Link Named(LinkAttribute mark, object value) => mark switch
    {
        RefersAttribute refers => new(Name, LinkKind.Row, refers.Table, value is float number ? (int)number : value),
        TextAttribute => new(Name, LinkKind.Row, typeof(language), value is string digits && int.TryParse(digits, out int id) ? id : value),
        SpriteAttribute sprite => new(Name, LinkKind.Sprite, null, string.Format(CultureInfo.InvariantCulture, sprite.Format, value)),
        TemplateAttribute => new(Name, LinkKind.Template, null, value),
        FigureAttribute => new(Name, LinkKind.Figure, null, value.ToString()!),
        ClipAttribute => new(Name, LinkKind.Clip, null, value),
        _ => throw new NotSupportedException(mark.GetType().Name),
    };

    static IEnumerable<(object, int)> Flat(object? value, int at) => value switch
    {
        null => [],
        Array list => list.Cast<object?>().SelectMany((entry, i) => Flat(entry, i)),
        _ => [(value, at)],
    };
}
