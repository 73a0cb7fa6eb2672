using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Requests about artifacts and equipment.</summary>
public sealed partial class GameNetLogic
{
    public void SendGetArtifactInfo() => Artifact(Empty, Protocol.Artifact.proto_artifact_get_info);
    public void SendArtifactProduct(int id, itemInfo main, itemInfo auxiliary) =>
        Artifact(new ArtifactProductInfo(id, main, auxiliary), Protocol.Artifact.proto_artifact_product);

    /// <summary>Merges artifacts into one.</summary>
    public void SendSyntheticArtifact(List<long> uids) =>
        Artifact(new SyntheticArtifactInfo(uids), Protocol.Artifact.proto_artifact_synthesis);

    /// <summary>Strengthens an artifact.</summary>
    public void SendArtifactSynthesis(long uid) => Artifact(new ArtifactStrengthenInfo(uid), Protocol.Artifact.proto_artifact_strengthen);
    public void SendArtifactWash(long uid) => Artifact(new ArtifactStrengthenInfo(uid), Protocol.Artifact.proto_artifact_wash);
    public void SendArtifactWashReplace(long uid) =>
        Artifact(new ArtifactStrengthenInfo(uid), Protocol.Artifact.proto_artifact_wash_replace);
    public void SendArtifactAttribute(long uid, int index, bool isLock) =>
        Artifact(new ArtifactAttributeLockInfo(uid, index, isLock), Protocol.Artifact.proto_artifact_attr_lock);
    public void SendArtifactFormationUp(long uid, int formationId) =>
        Artifact(new ArtifactFormationUpInfo(uid, formationId), Protocol.Artifact.proto_artifact_formation_up);
    public void SendArtifactFormationDown(int formationId) =>
        Artifact(new ArtifactFormationDownInfo(formationId), Protocol.Artifact.proto_artifact_formation_down);
    public void SendArtifactdecomposition(List<long> uids) =>
        Artifact(new Artifactdecomposition(uids), Protocol.Artifact.proto_artifact_decomposition_obj);
    public void SendArtifactActivateBonds(int bondsId) =>
        Artifact(new ArtifactActivateBondsInfo(bondsId), Protocol.Artifact.proto_artifact_activate_bonds);
    public void SendArtifactLock(long uid, bool isLock) =>
        Artifact(new ArtifactLockInfo(uid, isLock), Protocol.Artifact.proto_artifact_obj_lock);

    public void SendGetEquipmentInfo() => Equipment(Empty, Protocol.HeroEquip.proto_equipment_get_info);
    public void SendEquipmentStrengthen(long uid) =>
        Equipment(new SendEquipmentStrengthenInfo(uid), Protocol.HeroEquip.proto_equipment_strengthen);

    /// <summary>Feeds pieces to the first one.</summary>
    public void SendEquipmentSynthesis(List<long> uids, int steel) =>
        Equipment(new SendEquipmentSynthesisInfo(uids, steel), Protocol.HeroEquip.proto_equipment_synthesis);

    public void SendEquipmentLock(long uid, bool isLocked) =>
        Equipment(new SendEquipmentLockedInfo(uid, isLocked), Protocol.HeroEquip.proto_equipment_lock);
    public void SendEquipmentEquip(int heroId, int groupId, long uid, bool isShown = false) =>
        Equipment(new SendEquipmentEquipInfo(heroId, groupId, uid) { IsShown = isShown }, Protocol.HeroEquip.proto_equipment_equip);
    public void SendEquipmentUnEquip(int groupId, int heroId, bool forAnother = false, bool isShown = false, bool isDownEquip = false) =>
        Equipment(new SendEquipmentUnEquipInfo(heroId, groupId) { ForAnother = forAnother, IsShown = isShown, isDownEquip = isDownEquip },
            Protocol.HeroEquip.proto_equipment_unequip);
    public void SendEquipmentDecomposition(List<long> uids) =>
        Equipment(new Equipmentdecomposition(uids), Protocol.HeroEquip.proto_equipment_decomposition);

    void Artifact(object data, int operation) => SendToServer(data, Protocol.Artifact.proto_mod, operation);
    void Equipment(object data, int operation) => SendToServer(data, Protocol.HeroEquip.proto_mod, operation);
}
