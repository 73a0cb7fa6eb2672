using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A shorter way to a hero's attributes, by his level, his quality, one blessing and his latest talent alone.</summary>
public static partial class AttributeManager
{
    /// <summary>0 for a hero that the player doesn't own.</summary>
    public static float GetAttribute(int heroId, AttributesType attribute)
    {
        if (Player.Hero(heroId) is not { } hero || cat.Get(heroId) is not { } row) return 0;
        float value = HeroGrowth.Value(row, cat_lvup.Get(hero.lv) ?? new(), attribute)
            + HeroGrowth.Value(row, new(), attribute) * HeroGrowth.Bonus(cat_qualup.Get(hero.quality), attribute);
        float talent = GameHelp.GetHeroOutLevelBuffValue(heroId, attribute);
        var added = GameHelp.GetHeroBlessAndSkillProperties(attribute)
            + (GetBuffAttributeValue(heroId, attribute) is { Flat: false } ? new(0, talent) : new(talent, 0));
        // Fractions are those of the hero's own value, if he has any: nobody increases damage by himself.
        return added.NumberValue + (value > 0 ? value * (1 + added.PercentValue) : added.PercentValue);
    }

    /// <param name="buffType">Says whether the last value is added as it is, or is a part in ten-thousandths.</param>
    public static float GetAttributeValue(float value, float byLevel, float byQuality, float blessing, int buffType, float buffValue)
    {
        float grown = (1 + byLevel + byQuality) * value;
        return buffType == (int)BuffType.addPropertyValue ? grown * (1 + blessing) + buffValue : grown * (1 + blessing + buffValue / 10000);
    }
}
