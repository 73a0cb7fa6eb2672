using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A simpler calculation of a hero's attributes: it counts only level, quality, the latest talent and one blessing.</summary>
public static partial class AttributeManager
{
    /// <summary>An attribute of a hero; 0 if the player doesn't own it.</summary>
    public static float GetAttribute(int heroId, AttributesType attribute)
    {
        if (Player.Hero(heroId) is not { } hero || cat.Get(heroId) is not { } row) return 0;
        var (level, quality) = (cat_lvup.Get(hero.lv) ?? new(), cat_qualup.Get(hero.quality) ?? new());
        (float value, float byLevel, float byQuality, BlessType blessing) = attribute switch
        {
            AttributesType.atk => (row.atk, level.atk, quality.atk, BlessType.AttackBonus),
            AttributesType.ap => (row.ap, level.ap, quality.ap, BlessType.SpellPowerBonus),
            AttributesType.atkSpeed => (row.atk_speed, level.atk_speed, quality.atk_speed, BlessType.None),
            AttributesType.moveSpeed => (row.speed, 0, 0, BlessType.None),
            AttributesType.maxMp => (row.max_mp, 0, 0, BlessType.LifeBonus),
            AttributesType.curHp => (row.max_hp, level.hp, quality.hp, BlessType.LifeBonus),
            _ => (0f, 0f, 0f, BlessType.None),
        };
        var buff = GetBuffAttributeValue(heroId, attribute);
        float added = buff?.BuffAddAttributeValue ?? 0;
        // Heroes' speeds are in hundredths, what talents add to them in ten-thousandths.
        if (attribute == AttributesType.atkSpeed && buff is { Flat: true }) added /= 100;
        return GetAttributeValue(value, byLevel, byQuality, GetBless(blessing), buff?.BuffType ?? (int)BuffType.addPropertyValue, added);
    }

    /// <param name="buffType">Says whether the last value is added as it is, or is a part in ten-thousandths.</param>
    public static float GetAttributeValue(float value, float byLevel, float byQuality, float blessing, int buffType, float buffValue)
    {
        float grown = (1 + byLevel + byQuality) * value;
        return buffType == (int)BuffType.addPropertyValue ? grown * (1 + blessing) + buffValue : grown * (1 + blessing + buffValue / 10000);
    }
}
