using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

public enum AttributesType
{
    none = 0, atk = 1, ap = 2, atkSpeed = 3, moveSpeed = 4, maxHp = 5, maxMp = 6, initMp = 7, defense = 8, physicalDefense = 9, magicDefense = 10,
    critRate = 11, physicalCritRate = 12, magicCritRate = 13, evasionRate = 14, vampireRate = 15, physicalVampireRate = 16, magicVampireRate = 17,
    absoluteDefense = 18, curHp = 21, curMp = 22, reboundRate = 24, physicalReboundRate = 25, magicReboundRate = 26,
    damageIncrease = 34, physicalDamageIncrease = 35, magicDamageIncrease = 36, damageReduction = 37, physicalDamageReduction = 38, magicDamageReduction = 39,
}

/// <summary>What something adds to an attribute: a number, and a fraction.</summary>
public sealed class AttributeValue
{
    public float NumberValue, PercentValue;
}

/// <summary>
/// What makes a hero strong outside fights, worked out anew on every question: level and quality, blessings, its own talents
/// and those of its companions, equipment, artifacts and the town's research.
/// </summary>
public static class AttributeManager
{
    /// <summary>Blessings are numbered from here on.</summary>
    public const int FirstBlessing = 1000;

    /// <summary>The parts, in the order in which they add up.</summary>
    enum Part { Equipment, EquipmentSkills, Blessing, Artifacts, Self, Formation, Tech }

    static readonly PerRun<Dictionary<int, List<float>>> blessings = new(() => []);

    static playerModel Player => PlayerManager.instance.SelfPlayer;

    // Blessings of the temple, by kind. Most have one value, some a list.
    public static void AddBless(int kind, float value) => blessings.Value[kind] = [value];
    public static void AddBless(int kind, List<float> values) => blessings.Value[kind] = values;
    public static float GetBless(int kind) => GetBlessList(kind).FirstOrDefault();
    public static List<float> GetBlessList(int kind) => blessings.Value.GetValueOrDefault(kind, []);
    public static bool HasBless(int kind) => blessings.Value.ContainsKey(kind);
    public static void ClearBless() => blessings.Value.Clear();
    public static void ClearData() => blessings.Value.Clear();

    /// <summary>A hero's final value of an attribute.</summary>
    public static float GetHeroAllAttribute(int heroId, AttributesType attribute) => attribute switch
    {
        AttributesType.atk or AttributesType.ap or AttributesType.maxHp => GetCatAttribute(heroId, attribute),
        AttributesType.atkSpeed => GetCatAttackSpeedAttribute(heroId),
        _ => GetCatOtherAttribute(heroId, attribute),
    };

    /// <summary>Numbers add to the base; all fractions multiply their sum.</summary>
    public static float GetCatAttribute(int heroId, AttributesType attribute)
    {
        float value = MathF.Round(GameHelp.GetHeroInitialProperties(heroId, attribute), MidpointRounding.AwayFromZero);
        return Multiplied(value, heroId, attribute, GameHelp.GetOutOfCombatCatQualityBonus(heroId, attribute));
    }

    /// <summary>Attack speed takes fractions as they are, and quality has no part in it.</summary>
    public static float GetCatAttackSpeedAttribute(int heroId)
    {
        float value = GameHelp.GetHeroInitialProperties(heroId, AttributesType.atkSpeed), percent = 0;
        foreach (var (part, add) in Parts(heroId, AttributesType.atkSpeed))
        {
            value += part == Part.Blessing ? add.NumberValue : add.NumberValue / 10000;
            percent += add.PercentValue;
        }
        return value + percent;
    }

    public static float GetCatOtherAttribute(int heroId, AttributesType attribute)
    {
        float value = GameHelp.GetHeroInitialProperties(heroId, attribute), percent = 0;
        bool tenThousandths = attribute_type.Get((int)attribute)?.format == 2;
        foreach (var (part, add) in Parts(heroId, attribute))
        {
            value += part is Part.Self or Part.Formation && tenThousandths ? add.NumberValue / 10000 : add.NumberValue;
            percent += add.PercentValue;
        }
        return value + percent;
    }

    /// <summary>The numbers of all parts added to a value, times all their fractions.</summary>
    internal static float Multiplied(float value, int heroId, AttributesType attribute, float quality)
    {
        float percent = 1;
        foreach (var (part, add) in Parts(heroId, attribute))
        {
            // Quality stands between the artifacts and the talents.
            if (part == Part.Self) percent += quality;
            value += add.NumberValue;
            percent += add.PercentValue;
        }
        return value * percent;
    }

    static IEnumerable<(Part, AttributeValue)> Parts(int heroId, AttributesType attribute)
    {
        // Hero 0 stands for none: things worn don't count then.
        bool hero = heroId != 0;
        yield return (Part.Equipment, hero ? Of(GetEquipmentBaseAttributeValue(heroId), attribute) : new());
        yield return (Part.EquipmentSkills, hero ? Of(GetEquipmentSkillAndBuffAttributeValue(heroId), attribute) : new());
        yield return (Part.Blessing, Of(GameHelp.GetHeroBless(attribute), attribute));
        yield return (Part.Artifacts, hero ? Of(GetArtifactAttributeValue(), attribute) : new());
        yield return (Part.Self, Of(GetCatSelfBuffBonus(heroId), attribute));
        yield return (Part.Formation, Of(GetCatFormationBuffBonus(heroId), attribute));
        yield return (Part.Tech, Of(GetAllTechAttributeValue(), attribute));
    }

    static AttributeValue Of(Dictionary<int, AttributeValue> parts, AttributesType attribute) => parts.GetValueOrDefault((int)attribute) ?? new AttributeValue();

    static AttributeValue Entry(Dictionary<int, AttributeValue> parts, int attribute)
    {
        if (!parts.TryGetValue(attribute, out var value)) parts[attribute] = value = new AttributeValue();
        return value;
    }

    /// <summary>Adds a value of the tables: as it is in format 1, in ten-thousandths in format 2.</summary>
    static void AddAttributeValue(Dictionary<int, AttributeValue> parts, int attribute, float value, int format)
    {
        var entry = Entry(parts, attribute);
        if (format == 1) entry.NumberValue += value;
        else if (format == 2) entry.PercentValue += value / 10000;
    }

    static void AddBuff(Dictionary<int, AttributeValue> parts, AttributeBuffData buff) =>
        AddAttributeValue(parts, buff.BuffAttributeType, buff.BuffAddAttributeValue, buff.Flat ? 1 : 2);

    // Talents
    public static Dictionary<int, AttributeValue> GetCatSelfBuffBonus(int heroId)
    {
        Dictionary<int, AttributeValue> parts = [];
        foreach (var buff in BestTalent(heroId).Where(buff => buff.Unconditional)) AddBuff(parts, buff);
        return parts;
    }

    /// <summary>What the others of the line-up do for a hero.</summary>
    public static Dictionary<int, AttributeValue> GetCatFormationBuffBonus(int heroId)
    {
        Dictionary<int, AttributeValue> parts = [];
        foreach (int other in GameGlobalVar.instance.fightCatIds.Where(id => id != heroId))
            foreach (var buff in BestTalent(other).Where(buff => buff.Unconditional && buff.HelpsOthers)) AddBuff(parts, buff);
        return parts;
    }

    /// <summary>The talent with the most bonuses; among equals the latest, then the earliest.</summary>
    static List<AttributeBuffData> BestTalent(int heroId)
    {
        if (Player.GetCatData(heroId) is not { talentSkill: [.., var latest] } hero) return [];
        var best = hero.buffDataList.GetValueOrDefault(latest, []);
        foreach (int skillId in hero.talentSkill)
            if (hero.buffDataList.GetValueOrDefault(skillId, []) is var list && list.Count > best.Count) best = list;
        return best;
    }

    // Equipment
    static IEnumerable<(EquipmentObj Piece, int Group)> Worn(int heroId)
    {
        foreach (var slot in Player.equipmentInfo.hero_equip_obj_list.GetValueOrDefault(heroId)?.group_list ?? [])
            if (Player.equipmentInfo.equipment_obj_list.TryGetValue(slot.value, out var piece)) yield return (piece, slot.key);
    }

    public static Dictionary<int, AttributeValue> GetEquipmentBaseAttributeValue(int heroId)
    {
        Dictionary<int, AttributeValue> parts = [];
        foreach (var (piece, _) in Worn(heroId))
        {
            if (equipment.Get(piece.id) is not { } row) continue;
            for (int i = 0; i < row.attribute_foun.Length; i++)
                AddAttributeValue(parts, row.attribute_foun.At(i, 0), row.attribute_foun.At(i, 1) + (piece.lv - 1) * row.strengthen_add.At(i), row.format);
        }
        return parts;
    }

    /// <summary>The extra lines that the quality of pieces brings.</summary>
    public static Dictionary<int, AttributeValue> GetEquipmentSkillAndBuffAttributeValue(int heroId)
    {
        Dictionary<int, AttributeValue> parts = [];
        foreach (var line in ExtraLines(heroId, kind: 1).Where(line => line.skill.Length > 0))
            AddAttributeValue(parts, line.skill[0], line.skill.At(1), line.format);
        return parts;
    }

    /// <summary>The lines that are buffs: fights apply them.</summary>
    public static List<equipment_skill> GetEquipmentSkill(int heroId) => [.. ExtraLines(heroId, kind: 2)];

    static IEnumerable<equipment_skill> ExtraLines(int heroId, int kind) => Worn(heroId)
        .SelectMany(worn => GameHelp.GetExtraAttribute(item.Get(worn.Piece.id)?.quality ?? 0, worn.Group)).Where(line => line.type == kind);

    // Artifacts
    static IEnumerable<(ArtifactObj Artifact, artifact Row)> Deployed()
    {
        foreach (var slot in Player.artifactInfo.artifact_formation_list)
            if (Player.artifactInfo.artifact_obj_list.TryGetValue(slot.value, out var deployed) && artifact.Get(deployed.id) is { } row) yield return (deployed, row);
    }

    public static Dictionary<int, AttributeValue> GetArtifactAttributeValue()
    {
        Dictionary<int, AttributeValue> parts = [];
        foreach (var (deployed, row) in Deployed())
        {
            AddAttributeValue(parts, row.attribute_foun.At(0), row.attribute_foun.At(1) + row.strengthen_addition.At(1) * (deployed.lv - 1), row.format);
            foreach (var line in deployed.attr_obj_list) AddAttributeValue(parts, line.id, line.value, 2);
            // A bond counts once for each artifact that is deployed.
            foreach (var bond in Player.artifactInfo.activated_bonds_id_list.Select(artifact_bonds.Get).OfType<artifact_bonds>())
                AddAttributeValue(parts, bond.bonds_attribute.At(0), bond.bonds_attribute.At(1), row.format);
        }
        return parts;
    }

    public static List<int> GetArtifactAttributeSkill() => [.. Deployed().Select(deployed => deployed.Row.skill_id)];

    // Research. Its values are fractions already.
    public static Dictionary<int, AttributeValue> GetAllTechAttributeValue()
    {
        const int RaisesAttribute = 1;
        Dictionary<int, AttributeValue> parts = [];
        foreach (var tech in Player.mainCityTechAttributes.Values.Where(tech => tech.TechEffectType == RaisesAttribute))
        {
            var entry = Entry(parts, tech.EffectParameter.At(0));
            if (tech.VariableFormat == 1) entry.NumberValue += tech.Value;
            else entry.PercentValue += tech.Value;
        }
        return parts;
    }

    // Combat power
    static readonly AttributesType[] Detailed =
    [
        AttributesType.physicalDefense, AttributesType.magicDefense, AttributesType.physicalCritRate, AttributesType.magicCritRate,
        AttributesType.physicalVampireRate, AttributesType.magicVampireRate, AttributesType.physicalReboundRate, AttributesType.magicReboundRate,
        AttributesType.physicalDamageIncrease, AttributesType.magicDamageIncrease, AttributesType.physicalDamageReduction, AttributesType.magicDamageReduction,
    ];

    static readonly AttributesType[] General =
        [AttributesType.defense, AttributesType.critRate, AttributesType.vampireRate, AttributesType.reboundRate, AttributesType.damageIncrease, AttributesType.damageReduction];

    /// <summary>One number for a hero's strength. For one that the player doesn't own it is estimated from the tables.</summary>
    public static float GetHeroCombatPower(int heroId)
    {
        var weights = sundry.Get(422)?.parameter;
        float Weighted(float atk, float ap, float hp) => atk * weights.At(0) + ap * weights.At(1) + hp * (weights.At(2) / 10f);
        if (Player.GetCatData(heroId) == null)
            return cat.Get(heroId) is { } row && cat_qualup.Get(row.quality_level) is { } step
                ? row.atk_speed / 100f * (1 + step.atk_speed) * Weighted((1 + step.atk) * row.atk, (1 + step.ap) * row.ap, (1 + step.hp) * row.max_hp) : 0;

        float Value(AttributesType attribute) => GetHeroAllAttribute(heroId, attribute);
        var details = Detailed.ToDictionary(attribute => (int)attribute, Value);
        foreach (var general in General)
        {
            float value = Value(general);
            foreach (int detail in attribute_type.Get((int)general)?.convert_attr ?? [])
                if (details.ContainsKey(detail)) details[detail] += value;
        }
        float Shield(AttributesType defense) => 0.5f * details[(int)defense] / (details[(int)defense] + 900);
        float rates = details.Values.Sum() - details[(int)AttributesType.physicalDefense] - details[(int)AttributesType.magicDefense];
        return Weighted(MathF.Round(Value(AttributesType.atk)), MathF.Round(Value(AttributesType.ap)), MathF.Round(Value(AttributesType.maxHp)))
            * (Value(AttributesType.atkSpeed) + Value(AttributesType.evasionRate) + Shield(AttributesType.physicalDefense) + Shield(AttributesType.magicDefense) + 0.5f * rates);
    }
}
