namespace Starstack.Tables;

// What a column holds. The validator reads these marks and follows every link. 0 or an empty text means no link, which a
// needed column doesn't allow. Marks apply to every entry of a list, or of its inner lists.

/// <summary>The column must not be 0 or empty.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NeededAttribute : Attribute;

/// <summary>Its numbers lie between these two.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BetweenAttribute(int least, int most) : Attribute
{
    public int Least => least;
    public int Most => most;
}

/// <summary>Its list, or each of its inner lists, has this many entries.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class EntriesAttribute(int number) : Attribute
{
    public int Number => number;
}

/// <summary>A pair of item and count, or a list of such pairs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public class ItemsAttribute : Attribute;

/// <summary>Items that the player pays with. Each needs a text with the item's id: its name, shown to players who lack it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class PriceAttribute : ItemsAttribute;

/// <summary>A link to something by its id or name.</summary>
public abstract class LinkAttribute : Attribute
{
    /// <summary>The only entry of a list, or of its inner lists, that is a link.</summary>
    public int At { get; init; } = -1;

    /// <summary>The link only applies to rows whose column of this name is <see cref="Is"/>.</summary>
    public string? When { get; init; }

    public int Is { get; init; }
}

/// <summary>Rows of another table.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class RefersAttribute(Type table) : LinkAttribute
{
    public Type Table => table;
}

/// <summary>Texts of the table <see cref="language"/>.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextAttribute : LinkAttribute;

/// <summary>Pictures.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteAttribute(string format = "{0}") : LinkAttribute
{
    /// <summary>How the column's value makes the picture's name.</summary>
    public string Format => format;
}

/// <summary>Templates or figures.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateAttribute : LinkAttribute;

/// <summary>Figures of the cast.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FigureAttribute : LinkAttribute;

/// <summary>Sound files.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ClipAttribute : LinkAttribute;
