using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// What makes a hero strong outside fights, worked out anew on every question: blessings, its own talents and those of its
/// companions, equipment, artifacts and the town's research.
/// </summary>
public static class AttributeManager
{
    /// <summary>Blessings are numbered from here on.</summary>
    public const int FirstBlessing = 1000;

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

    /// <summary>A hero's final value of an attribute. For several of them, one <see cref="HeroAttributes"/> is quicker.</summary>
    public static float GetHeroAllAttribute(int heroId, AttributesType attribute) => new HeroAttributes(heroId)[attribute];

    /// <summary>One number for a hero's strength. For one that the player doesn't own it is estimated from the tables.</summary>
    public static float GetHeroCombatPower(int heroId)
    {
        if (Player.GetCatData(heroId) != null) return new HeroAttributes(heroId).CombatPower;
        return cat.Get(heroId) is { } row && cat_qualup.Get(row.quality_level) is { } step
            ? row.atk_speed / 100f * (1 + step.atk_speed) * HeroAttributes.Weighted((1 + step.atk) * row.atk, (1 + step.ap) * row.ap, (1 + step.hp) * row.max_hp) : 0;
    }

    static void AddBuff(AttributeMap parts, AttributeBuffData buff) => parts.Add(buff.BuffAttributeType, buff.BuffAddAttributeValue, buff.Flat ? 1 : 2);

    // Talents
    public static AttributeMap GetCatSelfBuffBonus(int heroId)
    {
        var parts = new AttributeMap();
        foreach (var buff in BestTalent(heroId).Where(buff => buff.Unconditional)) AddBuff(parts, buff);
        return parts;
    }

    /// <summary>What the others of the line-up do for a hero.</summary>
    public static AttributeMap GetCatFormationBuffBonus(int heroId)
    {
        var parts = new AttributeMap();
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

    public static AttributeMap GetEquipmentBaseAttributeValue(int heroId)
    {
        var parts = new AttributeMap();
        foreach (var (piece, _) in Worn(heroId))
        {
            if (equipment.Get(piece.id) is not { } row) continue;
            for (int i = 0; i < row.attribute_foun.Length; i++)
                parts.Add(row.attribute_foun.At(i, 0), EquipmentPieces.Value(row, i, piece.lv), row.format);
        }
        return parts;
    }

    /// <summary>The extra lines that the quality of pieces brings.</summary>
    public static AttributeMap GetEquipmentSkillAndBuffAttributeValue(int heroId)
    {
        var parts = new AttributeMap();
        foreach (var line in ExtraLines(heroId, kind: 1).Where(line => line.skill.Length > 0))
            parts.Add(line.skill[0], line.skill.At(1), line.format);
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

    public static AttributeMap GetArtifactAttributeValue()
    {
        var parts = new AttributeMap();
        foreach (var (deployed, row) in Deployed())
        {
            parts.Add(row.attribute_foun.At(0), ArtifactPieces.Value(row, deployed.lv), row.format);
            foreach (var line in deployed.attr_obj_list) parts.Add(line.id, line.value, 2);
            // A bond counts once for each artifact that is deployed.
            foreach (var bond in Player.artifactInfo.activated_bonds_id_list.Select(artifact_bonds.Get).OfType<artifact_bonds>())
                parts.Add(bond.bonds_attribute.At(0), bond.bonds_attribute.At(1), row.format);
        }
        return parts;
    }

    public static List<int> GetArtifactAttributeSkill() => [.. Deployed().Select(deployed => deployed.Row.skill_id)];

    // Research. Its values are fractions already.
    public static AttributeMap GetAllTechAttributeValue()
    {
        var parts = new AttributeMap();
        foreach (var tech in Player.mainCityTechAttributes.Values.Where(tech => tech.TechEffectType == Sciences.Attributes))
            parts.Add(tech.EffectParameter.At(0), tech.Added);
        return parts;
    }
}
