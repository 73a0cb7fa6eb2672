namespace Starstack.Game;

public enum AttributesType
{
    none = 0, atk = 1, ap = 2, atkSpeed = 3, moveSpeed = 4, maxHp = 5, maxMp = 6, initMp = 7, defense = 8, physicalDefense = 9, magicDefense = 10,
    critRate = 11, physicalCritRate = 12, magicCritRate = 13, evasionRate = 14, vampireRate = 15, physicalVampireRate = 16, magicVampireRate = 17,
    absoluteDefense = 18, curHp = 21, curMp = 22, reboundRate = 24, physicalReboundRate = 25, magicReboundRate = 26,
    damageIncrease = 34, physicalDamageIncrease = 35, magicDamageIncrease = 36, damageReduction = 37, physicalDamageReduction = 38, magicDamageReduction = 39,
}

/// <summary>What something adds to an attribute: a number, and a fraction.</summary>
public record struct AttributeValue(float NumberValue, float PercentValue)
{
    public static AttributeValue operator +(AttributeValue a, AttributeValue b) => new(a.NumberValue + b.NumberValue, a.PercentValue + b.PercentValue);
}

/// <summary>What something adds to every attribute.</summary>
public sealed class AttributeMap
{
    const int Number = 1, TenThousandths = 2;

    readonly AttributeValue[] values = new AttributeValue[(int)AttributesType.magicDamageReduction + 1];

    public AttributeValue this[AttributesType attribute] => values[(int)attribute];

    public void Add(int attribute, AttributeValue value)
    {
        if (attribute >= 0 && attribute < values.Length) values[attribute] += value;
    }

    /// <summary>Adds a value of the tables, which name its format beside it.</summary>
    public void Add(int attribute, float value, int format) =>
        Add(attribute, format switch { Number => new(value, 0), TenThousandths => new(0, value / 10000), _ => default });

    public static AttributeMap operator +(AttributeMap a, AttributeMap b)
    {
        var sum = new AttributeMap();
        for (int i = 0; i < sum.values.Length; i++) sum.values[i] = a.values[i] + b.values[i];
        return sum;
    }
}
