using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A set of attributes: a unit's own, or what its gear adds up to. Buffs that come and go update only maximum health here;
/// <see cref="EntityInfo.GetEntityAttribute"/> has all as it is now.
/// </summary>
/// <param name="owner">The cat or monster; null for gear, whose numbers have no bounds.</param>
public sealed class BaseAttribute(EntityInfo? owner = null)
{
    readonly float[] values = new float[(int)AttributesType.magicDamageReduction + 1];

    public float hp => GetAttribute(AttributesType.curHp);
    public float mp => GetAttribute(AttributesType.curMp);
    public float maxHp => GetAttribute(AttributesType.maxHp);
    public float maxMp => GetAttribute(AttributesType.maxMp);

    /// <summary>Rage; it has no upper bound.</summary>
    public float sp;
    public int starLv;

    /// <summary>The damage that a skill's shield can still take.</summary>
    public int shieldValue;

    /// <summary>Whether all blows miss it, because it leaps. Buffs still hurt it.</summary>
    public bool invincible;

    public float GetAttribute(AttributesType type) => values[(int)type];

    /// <summary>Stores a value: chances stay within their bounds, and whole numbers lose their fraction.</summary>
    public void SetAttribute(AttributesType type, float value) =>
        values[(int)type] = owner == null ? value : Bound(type, IsWhole(type) ? MathF.Truncate(value) : value);

    /// <summary>Sets health, but never above its maximum if that is known.</summary>
    public void SetHp(float value) => values[(int)AttributesType.curHp] = maxHp > 0 ? Math.Min(value, maxHp) : value;

    /// <summary>The same for mana; negative values are ignored.</summary>
    public void SetMp(float value)
    {
        if (value >= 0) values[(int)AttributesType.curMp] = maxMp > 0 ? Math.Min(value, maxMp) : value;
    }

    /// <summary>Whether at most this much of its health is left, in hundredths of a percent.</summary>
    public bool IsWeak(int limit) => hp * 10000 <= maxHp * limit;

    public void OnClear() => Array.Clear(values);

    /// <summary>Keeps a chance within what the tables allow.</summary>
    public float Bound(AttributesType type, float value)
    {
        bool isCat = owner?.type == ObjectType.hero;
        return type switch
        {
            AttributesType.critRate => Math.Max(Math.Min(value, State.LevelCritMax), isCat ? State.levelCritMin : float.MinValue),
            AttributesType.physicalCritRate or AttributesType.magicCritRate => Math.Min(value, State.LevelCritMax),
            AttributesType.evasionRate when isCat => Math.Min(Math.Max(value, State.levelDodgeMin), State.levelDodgeMax),
            _ => value,
        };
    }

    /// <summary>Whether an attribute is counted, not measured.</summary>
    public static bool IsWhole(AttributesType type) =>
        type is AttributesType.atk or AttributesType.ap or >= AttributesType.maxHp and <= AttributesType.magicDefense
        or AttributesType.absoluteDefense or AttributesType.curHp or AttributesType.curMp;

    /// <summary>
    /// Whether an attribute is itself a fraction, so that buffs add to it instead of multiplying it: crit, evasion, life steal
    /// and thorns.
    /// </summary>
    public static bool IsChance(AttributesType type) =>
        type is >= AttributesType.critRate and <= AttributesType.magicVampireRate
            or >= AttributesType.reboundRate and <= AttributesType.magicReboundRate;
}
