using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the rules need to know about the player to work out how strong heroes are.</summary>
public sealed partial class playerModel : IHeroOwner
{
    TableSet IHeroOwner.Tables => TableSet.Current;

    /// <summary>A hero of the player's: level, quality, experience.</summary>
    public NetHeroBaseInfo? Hero(int id) => GetCatData(id)?.heroBaseInfo;

    IReadOnlyList<int> IHeroOwner.LineUp => State.fightCatIds;

    IEnumerable<EquipmentObj> IHeroOwner.Worn(int heroId) => (equipmentInfo.hero_equip_obj_list.GetValueOrDefault(heroId)?.group_list ?? [])
        .Select(slot => Piece(slot.value)).OfType<EquipmentObj>();

    IEnumerable<ArtifactObj> IHeroOwner.Artifacts => artifactInfo.artifact_formation_list
        .Select(slot => Artifact(slot.value)).OfType<ArtifactObj>();

    IReadOnlyList<int> IHeroOwner.Bonds => artifactInfo.activated_bonds_id_list;

    AttributeMap IHeroOwner.Research => AttributeManager.GetAllTechAttributeValue();

    IReadOnlyList<float> IHeroOwner.Blessing(int kind) => AttributeManager.GetBlessList(Blessings.KindOf(kind));
}
