using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The strength of the player's heroes outside fights, worked out anew on every call, and the temple's blessings.</summary>
public static partial class AttributeManager
{
    static readonly PerRun<Dictionary<BlessType, List<float>>> blessings = new(() => []);

    static IHeroOwner Owner => Player;

    // Blessings of the temple, by kind. Most have one value, some a list.
    public static void AddBless(BlessType kind, float value) => blessings.Value[kind] = [value];
    public static void AddBless(BlessType kind, List<float> values) => blessings.Value[kind] = values;
    public static float GetBless(BlessType kind) => GetBlessList(kind).FirstOrDefault();
    public static List<float> GetBlessList(BlessType kind) => blessings.Value.GetValueOrDefault(kind, []);
    public static bool HasBless(BlessType kind) => blessings.Value.ContainsKey(kind);
    public static void ClearBless() => blessings.Value.Clear();
    public static void ClearData() => blessings.Value.Clear();

    /// <summary>All attributes of a hero. What several of them need is gathered only once.</summary>
    public static HeroAttributes Of(int heroId) => new(Owner, Self(heroId));

    /// <summary>A hero's final value of an attribute.</summary>
    public static float GetHeroAllAttribute(int heroId, AttributesType attribute) => Of(heroId)[attribute];

    /// <summary>A hero's strength as one number, estimated from the tables if the player doesn't own it.</summary>
    public static float GetHeroCombatPower(int heroId) => HeroAttributes.Power(Owner, Self(heroId));

    static int Self(int heroId) => cat.Get(heroId)?.Self ?? heroId;

    // The parts, for fights
    public static AttributeMap GetCatSelfBuffBonus(int heroId) => HeroTalents.Own(Owner, heroId);
    public static AttributeMap GetCatFormationBuffBonus(int heroId) => HeroTalents.OfOthers(Owner, heroId);
    public static AttributeMap GetEquipmentBaseAttributeValue(int heroId) => EquipmentPieces.Attributes(Owner.Tables, Owner.Worn(heroId));
    public static AttributeMap GetEquipmentSkillAttributeValue(int heroId) =>
        EquipmentPieces.LineAttributes(Owner.Tables, Owner.Worn(heroId));
    public static AttributeMap GetEquipmentSkillAndBuffAttributeValue(int heroId) =>
        State.isSkillEditor ? new() : GetEquipmentSkillAttributeValue(heroId);
    public static List<equipment_skill> GetEquipmentSkill(int heroId) =>
        [.. EquipmentPieces.Lines(Owner.Tables, Owner.Worn(heroId), type: 2)];
    public static AttributeMap GetArtifactAttributeValue() => ArtifactPieces.Attributes(Owner.Tables, Owner.Artifacts, Owner.Bonds);
    public static List<int> GetArtifactAttributeSkill() =>
        [.. Owner.Artifacts.Select(placed => artifact.Get(placed.id)?.skill_id).OfType<int>()];

    /// <summary>What a hero's latest talent does to an attribute.</summary>
    public static AttributeBuffData? GetBuffAttributeValue(int heroId, AttributesType attribute) =>
        Player.GetHeroTalentSkill(heroId) is [.., var latest] ? Player.GetBuffAddValue(heroId, latest, (int)attribute) : null;

    /// <summary>What research adds to attributes.</summary>
    public static AttributeMap GetAllTechAttributeValue()
    {
        var parts = new AttributeMap();
        foreach (var tech in Player.mainCityTechAttributes.Values.Where(tech => tech.TechEffectType == Sciences.Attributes))
            parts.Add(tech.EffectParameter.At(0), tech.Added);
        return parts;
    }
}
