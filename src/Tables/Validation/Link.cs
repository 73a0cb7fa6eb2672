namespace Starstack.Tables;

/// <summary>What a row can name.</summary>
public enum LinkKind { Row, Sprite, Template, Figure, Clip, Attack }

/// <summary>Something that a column names: a row of a table, or else a file of the game's content.</summary>
/// <param name="Id">The row's id or the file's name.</param>
/// <param name="Count">How many of it, where the column says so.</param>
public readonly record struct Link(string Column, LinkKind Kind, Type? Table, object Id, int? Count = null)
{
    public static Link To<T>(string column, object id) where T : ITable => new(column, LinkKind.Row, typeof(T), id);

    public string Target => Kind == LinkKind.Row ? TableFileAttribute.NameOf(Table!) : Kind.ToString().ToLowerInvariant();

    public override string ToString() => $"{Target} {Id}";
}
