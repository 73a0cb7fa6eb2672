namespace Starstack.Tables;

/// <summary>
/// A hero outside fights: a sum over its level and quality, its own talents and those of its companions, equipment,
/// artifacts, research and blessings. Most of that is gathered when the object is made: make a new one for current values.
/// </summary>
public sealed class HeroAttributes
{
    // A row of sundry
    const int PowerWeights = 422;

    /// <summary>The two defences, then the rates.</summary>
    static readonly AttributesType[] Detailed =
    [
        AttributesType.physicalDefense, AttributesType.magicDefense, AttributesType.physicalCritRate, AttributesType.magicCritRate,
        AttributesType.physicalVampireRate, AttributesType.magicVampireRate, AttributesType.physicalReboundRate,
        AttributesType.magicReboundRate, AttributesType.physicalDamageIncrease, AttributesType.magicDamageIncrease,
        AttributesType.physicalDamageReduction, AttributesType.magicDamageReduction,
    ];

    /// <summary>Each of these counts for several detailed ones.</summary>
    static readonly AttributesType[] General =
        [AttributesType.defense, AttributesType.critRate, AttributesType.vampireRate, AttributesType.reboundRate,
            AttributesType.damageIncrease, AttributesType.damageReduction];

    readonly IHeroOwner owner;
    readonly cat? row;

    /// <summary>Its level and quality; null if its owner doesn't have it.</summary>
    public NetHeroBaseInfo? Hero { get; }

    /// <summary>What talents add, the hero's own and its companions'; and what research, equipment and artifacts add.</summary>
    readonly AttributeMap talents, possessions;

    /// <param name="heroId">A hero that the player doesn't have counts as one of level 1. 0 is no hero, and wears nothing.</param>
    public HeroAttributes(IHeroOwner owner, int heroId)
    {
        this.owner = owner;
        (row, Hero) = (Tables.Get<cat>(heroId), owner.Hero(heroId));
        talents = HeroTalents.Own(owner, heroId) + HeroTalents.OfOthers(owner, heroId);
        possessions = owner.Research;
        if (heroId != 0)
            possessions += EquipmentPieces.Attributes(Tables, owner.Worn(heroId))
                + EquipmentPieces.LineAttributes(Tables, owner.Worn(heroId))
                + ArtifactPieces.Attributes(Tables, owner.Artifacts, owner.Bonds);
    }

    TableSet Tables => owner.Tables;

    /// <summary>One number for a hero's strength. For one that the player doesn't have it is estimated from the tables.</summary>
    public static float Power(IHeroOwner owner, int heroId)
    {
        if (owner.Hero(heroId) != null) return new HeroAttributes(owner, heroId).CombatPower;
        return owner.Tables.Get<cat>(heroId) is { } row && owner.Tables.Get<cat_qualup>(row.quality_level) is { } step
            ? row.atk_speed / 100f * (1 + step.atk_speed)
                * Weighted(owner.Tables, (1 + step.atk) * row.atk, (1 + step.ap) * row.ap, (1 + step.hp) * row.max_hp)
            : 0;
    }

    /// <summary>The final value of an attribute.</summary>
    public float this[AttributesType attribute]
    {
        get
        {
            float value = row == null ? 0 : HeroGrowth.Value(row, Level(Hero?.lv ?? 1), attribute);
            if (attribute is AttributesType.atk or AttributesType.ap or AttributesType.maxHp)
                return Raised(MathF.Round(value, MidpointRounding.AwayFromZero), attribute, Hero?.quality ?? 0);
            var (talent, possession, blessing) = (talents[attribute], possessions[attribute], Blessings.On(owner, attribute));
            // Numbers added to attack speed are in ten-thousandths. For other attributes that are fractions, only those from talents are.
            bool speed = attribute == AttributesType.atkSpeed;
            value += speed || Tables.Get<attribute_type>((int)attribute)?.format == (int)FormatType.ratio
                ? talent.NumberValue / 10000 : talent.NumberValue;
            value += speed ? possession.NumberValue / 10000 : possession.NumberValue;
            return value + blessing.NumberValue + talent.PercentValue + possession.PercentValue + blessing.PercentValue;
        }
    }

    /// <summary>
    /// The whole number that hero screens show for a level and a quality, also for ones not reached yet. Attack speed is the
    /// current one, in percent.
    /// </summary>
    public int At(int level, int quality, AttributesType attribute) =>
        Goods.Rounded(attribute == AttributesType.atkSpeed ? this[attribute] * 100
        : row == null ? 0 : Raised(HeroGrowth.Value(row, Level(level), attribute), attribute, quality));

    /// <summary>One number for the strength of a hero that the player has.</summary>
    public float CombatPower
    {
        get
        {
            float[] details = [.. Detailed.Select(detail => this[detail])];
            foreach (var general in General)
                foreach (int detail in Tables.Get<attribute_type>((int)general)?.convert_attr ?? [])
                    if (Array.IndexOf(Detailed, (AttributesType)detail) is >= 0 and var at) details[at] += this[general];
            static float Shield(float defense) => 0.5f * defense / (defense + 900);
            return Weighted(Tables, MathF.Round(this[AttributesType.atk]), MathF.Round(this[AttributesType.ap]),
                MathF.Round(this[AttributesType.maxHp]))
                * (this[AttributesType.atkSpeed] + this[AttributesType.evasionRate] + Shield(details[0]) + Shield(details[1])
                    + 0.5f * details.Skip(2).Sum());
        }
    }

    /// <summary>Adds all numbers to a value, then raises it by the sum of all fractions.</summary>
    float Raised(float value, AttributesType attribute, int quality)
    {
        var add = possessions[attribute] + Blessings.On(owner, attribute) + talents[attribute];
        return (value + add.NumberValue) * (1 + add.PercentValue + HeroGrowth.Bonus(Tables.Get<cat_qualup>(quality), attribute));
    }

    cat_lvup Level(int level) => Tables.Get<cat_lvup>(level) ?? new();

    /// <summary>How attack, magic and health count toward a hero's power.</summary>
    static float Weighted(TableSet tables, float atk, float ap, float hp)
    {
        var weights = tables.Get<sundry>(PowerWeights)?.parameter;
        return atk * weights.At(0) + ap * weights.At(1) + hp * (weights.At(2) / 10f);
    }
}
