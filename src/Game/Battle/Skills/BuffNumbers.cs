using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Reads a buff's size, kind of damage and duration from its row. Some kinds of buffs read their values in their own way.
/// </summary>
public static class BuffNumbers
{
    /// <summary>How large a buff is: a plain number, or a part of an attribute. Null when the row has no such value.</summary>
    /// <param name="share">Turns a part of an attribute into an amount, for the unit with the buff.</param>
    public static float? CountValue(buff row, Func<AttributesType, float, float> share) => row.buff_value.FirstOrDefault() switch
    {
        [var amount] => (IsRatio(row) ? amount * ConstConfig.oneTenThousandth : amount) + row.buff_value_2,
        [var attribute, var amount, ..] => (IsRatio(row) ? FormatType.ratio : GetFormatType(attribute)) switch
        {
            FormatType.ratio => share((AttributesType)attribute, amount * ConstConfig.oneTenThousandth) + row.buff_value_2,
            FormatType.numerical => amount + row.buff_value_2,
            _ => null,
        },
        _ => null,
    };

    /// <summary>
    /// The kind of a buff's damage: as its row says, or else that of its attribute. Plain numbers have a kind of their own.
    /// </summary>
    public static DamageType GetDamageType(buff row) => row.buff_value.FirstOrDefault() switch
    {
        not [_, _, ..] => DamageType.buff,
        _ when row.damage_type > 0 => (DamageType)row.damage_type,
        [(int)AttributesType.ap or (int)AttributesType.magicDefense or (int)AttributesType.magicCritRate
            or (int)AttributesType.magicVampireRate, ..] => DamageType.magic,
        _ => DamageType.physical,
    };

    /// <summary>Seconds that a buff lasts on a unit; 0 or -1 for none, see <see cref="BuffBase"/>.</summary>
    public static float Duration(buff row, int starSteps) => row.duration.AtStep(starSteps) is >= 0 and var time ? time / 1000f : -1;

    static FormatType GetFormatType(int attribute) => (FormatType)(attribute_type.Get(attribute)?.format ?? 0);

    /// <summary>Whether a buff is of a kind whose values are always fractions.</summary>
    static bool IsRatio(buff row) =>
        (BuffType)row.buff_type
            is BuffType.addDamagePercent or BuffType.addPropertyPercent or BuffType.addHealingRate1 or BuffType.addHealingRate2
        or BuffType.addHealingEffect1 or BuffType.addHealingEffect2 or BuffType.addMpPercent or BuffType.addPropertyTo;
}
