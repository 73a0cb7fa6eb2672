using Starstack.Tables;

namespace Starstack.Game;

public sealed class ArtifactInfoData
{
    /// <summary>The slots: an artifact's uid as the value, the slot as the key.</summary>
    public List<iIntkv> artifact_formation_list = [];
    public readonly Dictionary<long, ArtifactObj> artifact_obj_list = [];
    public List<int> activated_bonds_id_list = [];
}

public sealed class EquipmentInfoData
{
    public readonly Dictionary<int, HeroEquipObj> hero_equip_obj_list = [];
    public readonly Dictionary<long, EquipmentObj> equipment_obj_list = [];
}

/// <summary>Artifacts and equipment.</summary>
public sealed partial class playerModel
{
    public readonly ArtifactInfoData artifactInfo = new();
    public readonly EquipmentInfoData equipmentInfo = new();

    /// <summary>An artifact of the player's, by its uid.</summary>
    public ArtifactObj? Artifact(long uid) => artifactInfo.artifact_obj_list.GetValueOrDefault(uid);

    /// <summary>A piece of equipment of the player's, by its uid.</summary>
    public EquipmentObj? Piece(long uid) => equipmentInfo.equipment_obj_list.GetValueOrDefault(uid);

    /// <summary>The piece that a hero wears in a slot.</summary>
    public EquipmentObj? Worn(int heroId, int group) => Piece(GameHelp.GetHeroEquipmentUid(heroId, group));

    // Artifacts
    public void GetArtifactInfo(ArtifactInfo info)
    {
        artifactInfo.activated_bonds_id_list = info.activated_bonds_id_list;
        artifactInfo.artifact_formation_list = info.artifact_formation_list;
        artifactInfo.artifact_obj_list.Clear();
        info.artifact_obj_list.ForEach(Store);
        EventName.UpdateArtifactList.Raise();
    }

    void Store(ArtifactObj artifact)
    {
        artifact.attr_obj_list = [.. artifact.attr_obj_list.OrderBy(line => line.index)];
        artifact.wash_obj_list = [.. artifact.wash_obj_list.OrderBy(line => line.index)];
        artifactInfo.artifact_obj_list[artifact.uid] = artifact;
    }

    public void UpdateArtifactInfo(ArtifactUpdateInfo info)
    {
        var artifact = info.artifact_obj;
        bool known = artifactInfo.artifact_obj_list.ContainsKey(artifact.uid);
        Store(artifact);
        if (!known)
        {
            EventName.AddEquipment.Raise();
            EventName.AddArtifact.Raise();
        }
        else if (artifact.uid != 0) EventName.UpdateArtifact.Raise(artifact);
        if (info.source is SourceType.ArtifactCreationType or SourceType.ArtifactSynthesisType) GameHelp.OpenArtifactInfo(artifact);
        EventName.isReshShenQi.Raise();
    }

    public void RemoveArtifactInfo(ArtifactRemoveInfo info)
    {
        info.artifact_uid_list.ForEach(uid => artifactInfo.artifact_obj_list.Remove(uid));
        EventName.RemoveArtifact.Raise();
    }

    public void Artifactdecomposition(ArtifactdecompositionReward info) => GameHelp.OpenRewardPanel(GameHelp.MergeRewards(info.item_list));

    // Equipment
    /// <summary>All pieces by slot, the best first.</summary>
    public Dictionary<EquipmentType, List<EquipmentObj>> allPropsInfoDic = [];

    public void GetEquipmentInfo(EquipmentInfo info)
    {
        equipmentInfo.equipment_obj_list.Clear();
        equipmentInfo.hero_equip_obj_list.Clear();
        foreach (var piece in info.equipment_obj_list) equipmentInfo.equipment_obj_list[piece.uid] = piece;
        foreach (var hero in info.hero_equip_obj_list) equipmentInfo.hero_equip_obj_list[hero.hero_id] = hero;
        GameHelp.UpdateHeroEquip();
        EventName.UpdateAllEquipment.Raise();
    }

    /// <summary>Updates a piece, except for who wears it: only putting on and taking off change that.</summary>
    public void UpdateEquipmentInfo(EquipmentUpdateInfo info)
    {
        var piece = info.equipment_obj;
        var known = Piece(piece.uid);
        piece.hero_id = known?.hero_id ?? 0;
        equipmentInfo.equipment_obj_list[piece.uid] = piece;
        if (known == null) EventName.AddEquipment.Raise();
        else if (piece.uid != 0) EventName.UpdateEquipment.Raise(piece);
        GameHelp.UpdateHeroEquip();
    }

    public void RemoveEquipmentInfo(EquipmentRemoveInfo info)
    {
        info.equipment_uid_list.ForEach(uid => equipmentInfo.equipment_obj_list.Remove(uid));
        EventName.RemoveEquipment.Raise();
        GameHelp.UpdateHeroEquip();
    }

    public void GetEquipmentDecompositionInfo(EquipmentDecompositionItems info) =>
        GameHelp.OpenRewardPanel(GameHelp.GetServerRewardItemInfos(info.item_list));

    /// <summary>All pieces by slot.</summary>
    public Dictionary<EquipmentType, List<EquipmentObj>> GetTypeEquipmentInfo() => equipmentInfo.equipment_obj_list.Values
        .Where(piece => item.Get(piece.id) is { subclass: <= (int)EquipmentType.Boots })
        .GroupBy(piece => (EquipmentType)item.Get(piece.id)!.subclass).ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>A hero's slots, created if it has worn nothing yet.</summary>
    public List<iIntkv> SlotsOf(int heroId)
    {
        if (!equipmentInfo.hero_equip_obj_list.TryGetValue(heroId, out var worn))
            equipmentInfo.hero_equip_obj_list[heroId] = worn = new HeroEquipObj { hero_id = heroId };
        return worn.group_list ??= [];
    }

    /// <summary>Puts a piece on, in place of the one that the hero wears there.</summary>
    public void PutOn(int heroId, int group, long uid)
    {
        TakeOff(heroId, group);
        if (Piece(uid) is { } piece) piece.hero_id = heroId;
        var slots = SlotsOf(heroId);
        if (slots.Find(slot => slot.key == group) is { } worn) worn.value = uid;
        else slots.Add(new iIntkv { value = uid, key = group });
    }

    /// <summary>Takes off what a hero wears in a slot. False if it has no such slot yet.</summary>
    public bool TakeOff(int heroId, int group)
    {
        if (equipmentInfo.hero_equip_obj_list.GetValueOrDefault(heroId)?.group_list?.Find(slot => slot.key == group) is not { } worn)
            return false;
        if (Piece(worn.value) is { } piece) piece.hero_id = 0;
        worn.value = 0;
        return true;
    }
}
