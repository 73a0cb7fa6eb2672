namespace Starstack.Tables;

// What a column names. The validator reads these marks and checks every link; 0 and an empty text name nothing.

/// <summary>Rows of another table, by id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class RefersAttribute(Type table) : Attribute
{
    public Type Table => table;
}

/// <summary>A text of the table "language", by id.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TextAttribute : Attribute;

/// <summary>One pair of item and count, or a list of such pairs.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ItemsAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class SpriteNameAttribute : Attribute;

[AttributeUsage(AttributeTargets.Field)]
public sealed class TemplateNameAttribute : Attribute;
