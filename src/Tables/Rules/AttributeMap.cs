namespace Starstack.Tables;

/// <summary>What something adds to an attribute: a number, and a fraction.</summary>
public record struct AttributeValue(float NumberValue, float PercentValue)
{
    /// <summary>Takes a value that is ready for calculations: fractions are no longer in ten-thousandths.</summary>
    public static AttributeValue Of(float value, int format) => format == (int)FormatType.numerical ? new(value, 0) : new(0, value);

    public static AttributeValue operator +(AttributeValue a, AttributeValue b) =>
        new(a.NumberValue + b.NumberValue, a.PercentValue + b.PercentValue);
}

/// <summary>What something adds to every attribute.</summary>
public sealed class AttributeMap
{
    readonly AttributeValue[] values = new AttributeValue[(int)AttributesType.magicDamageReduction + 1];

    public AttributeValue this[AttributesType attribute] => values[(int)attribute];

    public void Add(int attribute, AttributeValue value)
    {
        if (attribute >= 0 && attribute < values.Length) values[attribute] += value;
    }

    /// <summary>Adds a value from the tables, which say its format next to it.</summary>
    public void Add(int attribute, float value, int format) =>
        Add(attribute,
            (FormatType)format switch { FormatType.numerical => new(value, 0), FormatType.ratio => new(0, value / 10000), _ => default });

    public static AttributeMap operator +(AttributeMap a, AttributeMap b)
    {
        var sum = new AttributeMap();
        for (int i = 0; i < sum.values.Length; i++) sum.values[i] = a.values[i] + b.values[i];
        return sum;
    }
}
