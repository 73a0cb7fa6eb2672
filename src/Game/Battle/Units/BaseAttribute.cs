using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A set of attributes: those that a unit has now, or those that its gear adds up to. What buffs change from moment to
/// moment isn't in it: <see cref="EntityInfo.GetEntityAttribute"/> knows.
/// </summary>
/// <param name="owner">The cat or monster itself; nothing for gear, whose numbers have no bounds.</param>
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

    /// <summary>What a skill's shield still takes.</summary>
    public int shieldValue;

    /// <summary>Nothing hurts it while it leaps.</summary>
    public bool invincible;

    public float GetAttribute(AttributesType type) => values[(int)type];

    /// <summary>Stores a value. Chances of cats stay between their bounds, those of others below the upper one; what can only be whole loses its fraction.</summary>
    public void SetAttribute(AttributesType type, float value) => values[(int)type] = owner == null ? value : Bound(type, IsWhole(type) ? MathF.Truncate(value) : value);

    /// <summary>Never above what it can have at most, if that is known.</summary>
    public void SetHp(float value) => values[(int)AttributesType.curHp] = maxHp > 0 ? Math.Min(value, maxHp) : value;

    /// <summary>The same; below 0 nothing changes.</summary>
    public void SetMp(float value)
    {
        if (value >= 0) values[(int)AttributesType.curMp] = maxMp > 0 ? Math.Min(value, maxMp) : value;
    }

    /// <summary>Whether so much of its health is left, in hundredths of a percent, or less.</summary>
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

    /// <summary>Attributes that are counted, not measured.</summary>
    public static bool IsWhole(AttributesType type) => type is AttributesType.atk or AttributesType.ap or >= AttributesType.maxHp and <= AttributesType.magicDefense
        or AttributesType.absoluteDefense or AttributesType.curHp or AttributesType.curMp;

    /// <summary>Attributes that are a part of one already: to crit, to dodge, to drain or to throw back.</summary>
    public static bool IsChance(AttributesType type) =>
        type is >= AttributesType.critRate and <= AttributesType.magicVampireRate or >= AttributesType.reboundRate and <= AttributesType.magicReboundRate;
}
