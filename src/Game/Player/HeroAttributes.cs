using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// A hero outside fights. All that makes it strong is gathered once, for all of its attributes, and is as old as this
/// object: who asks later makes a new one.
/// </summary>
public sealed class HeroAttributes
{
    /// <summary>The two defences, then the rates.</summary>
    static readonly AttributesType[] Detailed =
    [
        AttributesType.physicalDefense, AttributesType.magicDefense, AttributesType.physicalCritRate, AttributesType.magicCritRate,
        AttributesType.physicalVampireRate, AttributesType.magicVampireRate, AttributesType.physicalReboundRate, AttributesType.magicReboundRate,
        AttributesType.physicalDamageIncrease, AttributesType.magicDamageIncrease, AttributesType.physicalDamageReduction, AttributesType.magicDamageReduction,
    ];

    /// <summary>Each of these counts for several detailed ones.</summary>
    static readonly AttributesType[] General =
        [AttributesType.defense, AttributesType.critRate, AttributesType.vampireRate, AttributesType.reboundRate, AttributesType.damageIncrease, AttributesType.damageReduction];

    readonly int heroId;

    /// <summary>What the hero and its companions can do, and what the player has and knows.</summary>
    readonly AttributeMap talents, possessions;

    /// <param name="heroId">0 stands for no hero, who wears nothing.</param>
    public HeroAttributes(int heroId)
    {
        this.heroId = heroId;
        talents = AttributeManager.GetCatSelfBuffBonus(heroId) + AttributeManager.GetCatFormationBuffBonus(heroId);
        possessions = AttributeManager.GetAllTechAttributeValue();
        if (heroId != 0)
            possessions += AttributeManager.GetEquipmentBaseAttributeValue(heroId) + AttributeManager.GetEquipmentSkillAndBuffAttributeValue(heroId) + AttributeManager.GetArtifactAttributeValue();
    }

    /// <summary>The final value of an attribute.</summary>
    public float this[AttributesType attribute]
    {
        get
        {
            float value = GameHelp.GetHeroInitialProperties(heroId, attribute);
            if (attribute is AttributesType.atk or AttributesType.ap or AttributesType.maxHp)
                return Raised(MathF.Round(value, MidpointRounding.AwayFromZero), attribute, GameHelp.GetOutOfCombatCatQualityBonus(heroId, attribute));
            var (talent, possession, blessing) = (talents[attribute], possessions[attribute], GameHelp.GetHeroBless(attribute));
            // Speed has all its numbers in ten-thousandths, others only those of talents.
            bool speed = attribute == AttributesType.atkSpeed;
            value += speed || attribute_type.Get((int)attribute)?.format == (int)FormatType.ratio ? talent.NumberValue / 10000 : talent.NumberValue;
            value += speed ? possession.NumberValue / 10000 : possession.NumberValue;
            return value + blessing.NumberValue + talent.PercentValue + possession.PercentValue + blessing.PercentValue;
        }
    }

    /// <summary>All numbers added to a value, times all fractions.</summary>
    public float Raised(float value, AttributesType attribute, float quality)
    {
        var add = possessions[attribute] + GameHelp.GetHeroBless(attribute) + talents[attribute];
        return (value + add.NumberValue) * (1 + add.PercentValue + quality);
    }

    /// <summary>One number for the hero's strength.</summary>
    public float CombatPower
    {
        get
        {
            float[] details = [.. Detailed.Select(detail => this[detail])];
            foreach (var general in General)
                foreach (int detail in attribute_type.Get((int)general)?.convert_attr ?? [])
                    if (Array.IndexOf(Detailed, (AttributesType)detail) is >= 0 and var at) details[at] += this[general];
            static float Shield(float defense) => 0.5f * defense / (defense + 900);
            return Weighted(MathF.Round(this[AttributesType.atk]), MathF.Round(this[AttributesType.ap]), MathF.Round(this[AttributesType.maxHp]))
                * (this[AttributesType.atkSpeed] + this[AttributesType.evasionRate] + Shield(details[0]) + Shield(details[1]) + 0.5f * details.Skip(2).Sum());
        }
    }

    /// <summary>What attack, spells and life count in a hero's power.</summary>
    public static float Weighted(float atk, float ap, float hp)
    {
        var weights = sundry.Get(422)?.parameter;
        return atk * weights.At(0) + ap * weights.At(1) + hp * (weights.At(2) / 10f);
    }
}
