using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>Answers about equipment and artifacts. Most say nothing but "done": the request tells what has changed.</summary>
public sealed partial class PlayerNetLogic
{
    static void AddGear()
    {
        OnLoginAnswer<EquipmentInfo>(Protocol.HeroEquip.GetEquipmentInfo(), LoginRequestInfo.reqEquip, info =>
        {
            Player.GetEquipmentInfo(info);
            GameHelp.AllCatRedPointCal();
        });
        On<EquipmentUpdateInfo>(Protocol.HeroEquip.GetEquipmentUpdateInfo(), info => Player.UpdateEquipmentInfo(info));
        On<EquipmentRemoveInfo>(Protocol.HeroEquip.GetEquipmentRemoveInfo(), info => Player.RemoveEquipmentInfo(info));
        On<EquipmentDecompositionItems>(Protocol.HeroEquip.GetEquipmentDecompositionInfo(), info =>
            Player.GetEquipmentDecompositionInfo(info));
        On(Protocol.HeroEquip.GetEquipmentStrengthenInfo(), () => EventName.EquipmentEnhancingSuccess.Raise());
        On(Protocol.HeroEquip.GetEquipmentSynthesis(), OnGetEquipmentSynthesis);
        To<SendEquipmentLockedInfo>(Protocol.HeroEquip.GetEquipmentLock(), OnGetEquipmentLock);
        To<SendEquipmentEquipInfo>(Protocol.HeroEquip.GetEquipmentEquipInfo(), OnGetEquipmentEquipInfo);
        To<SendEquipmentUnEquipInfo>(Protocol.HeroEquip.GetEquipmentUnEquipInfo(), OnGetEquipmentUnEquipInfo);
        Refused<SendEquipmentUnEquipInfo>(asked => AskAfterRefusal(asked.IsShown));
        Refused<SendEquipmentEquipInfo>(asked => AskAfterRefusal(asked.IsShown));

        OnLoginAnswer<ArtifactInfo>(Protocol.Artifact.GetArtifactGetInfo(), LoginRequestInfo.reqArtifact, info =>
            Player.GetArtifactInfo(info));
        On<ArtifactUpdateInfo>(Protocol.Artifact.GetUpdateArtifactInfo(), info => Player.UpdateArtifactInfo(info));
        On<ArtifactRemoveInfo>(Protocol.Artifact.GetRemoveArtifactInfo(), info => Player.RemoveArtifactInfo(info));
        On<ArtifactdecompositionReward>(Protocol.Artifact.GetArtifactDecompositionInfo(), info => Player.Artifactdecomposition(info));
        On(Protocol.Artifact.GetArtifactProduct(), () => EventName.CreationSuccess.Raise());
        On(Protocol.Artifact.GetArtifactStrengthenInfo(), () => EventName.EnhancingSuccess.Raise());
        To<ArtifactStrengthenInfo>(Protocol.Artifact.GetArtifactWash(), asked =>
            RaiseFor(EventName.RefineAttributeWash, asked.artifact_uid));
        To<ArtifactStrengthenInfo>(Protocol.Artifact.GetArtifactWashReplace(), asked =>
            RaiseFor(EventName.RefineAttributeWashReplace, asked.artifact_uid));
        To<ArtifactAttributeLockInfo>(Protocol.Artifact.GetArtifactAttributeLock(), OnGetArtifactAttributeLock);
        To<ArtifactLockInfo>(Protocol.Artifact.GetArtifactObjLock(), OnGetArtifactObjLock);
        To<ArtifactFormationUpInfo>(Protocol.Artifact.GetArtifactFormationUpInfo(), OnGetArtifactFormationUpInfo);
        To<ArtifactFormationDownInfo>(Protocol.Artifact.GetArtifactFormationDownInfo(), OnGetArtifactFormationDownInfo);
    }

    /// <summary>Asks the server what is worn now if a refused change of equipment was shown ahead of the answer.</summary>
    static void AskAfterRefusal(bool isShown)
    {
        if (isShown) Net.SendGetEquipmentInfo();
    }

    /// <summary>Redoes the changes that are shown but not answered yet: the answer to an older request has just undone them.</summary>
    static void ReapplyShownChanges()
    {
        foreach (var asked in GameNetWork.instance.Notes.Pending<object>())
            if (asked is SendEquipmentEquipInfo { IsShown: true } on) Player.PutOn(on.hero_id, on.group_id, on.equipment_uid);
            else if (asked is SendEquipmentUnEquipInfo { IsShown: true } off) Player.TakeOff(off.hero_id, off.group_id);
    }

    static void OnGetEquipmentEquipInfo(SendEquipmentEquipInfo asked)
    {
        if (asked.IsShown) return;
        Player.PutOn(asked.hero_id, asked.group_id, asked.equipment_uid);
        ReapplyShownChanges();
        EventName.EquipmentEquipSuccess.Raise(asked);
        EventName.EquipmentEquipChange.Raise();
        EventName.UpdateAllEquipment.Raise();
    }

    static void OnGetEquipmentUnEquipInfo(SendEquipmentUnEquipInfo asked)
    {
        if (asked.isDownEquip) Town.OpenFireText();
        if (asked.IsShown) return;
        Player.TakeOff(asked.hero_id, asked.group_id);
        ReapplyShownChanges();
        EventName.EquipmentUnEquipSuccess.Raise(asked.ForAnother);
        EventName.EquipmentEquipChange.Raise();
        EventName.UpdateAllEquipment.Raise();
    }

    static void OnGetEquipmentSynthesis()
    {
        GameLog.Log("英雄装备合成成功");
        EventName.EquipmentSynthesisSuccess.Raise();
    }

    static void OnGetEquipmentLock(SendEquipmentLockedInfo asked)
    {
        if (Player.Piece(asked.equipment_uid) is not { } piece) return;
        piece.is_locked = asked.is_locked;
        EventName.EquipmentUnLock.Raise(piece);
        EventName.reshBagLock.Raise();
    }

    static void RaiseFor(Event<ArtifactObj> what, long uid)
    {
        if (Player.Artifact(uid) is { } artifact) what.Raise(artifact);
    }

    static void OnGetArtifactAttributeLock(ArtifactAttributeLockInfo asked)
    {
        if (Player.Artifact(asked.artifact_uid)?.attr_obj_list.Find(line => line.index == asked.index) is { } line)
            line.is_locked = asked.is_locked;
        EventName.RefineAttributeUnlock.Raise();
    }

    static void OnGetArtifactObjLock(ArtifactLockInfo asked)
    {
        if (Player.Artifact(asked.uid) is not { } artifact) return;
        artifact.is_locked = asked.is_locked;
        EventName.ArtifactInfoItemLock.Raise(asked);
        EventName.UpdateArtifactList.Raise();
        EventName.reshBagLock.Raise();
    }

    static void OnGetArtifactFormationUpInfo(ArtifactFormationUpInfo asked)
    {
        var slots = Player.artifactInfo.artifact_formation_list;
        if (slots.Find(slot => slot.key == asked.formation_id) is { } slot) slot.value = asked.artifact_uid;
        else slots.Add(new iIntkv { value = asked.artifact_uid, key = asked.formation_id });
        EventName.ArtifactToInfoItemDeploy.Raise(asked.artifact_uid);
    }

    static void OnGetArtifactFormationDownInfo(ArtifactFormationDownInfo asked)
    {
        if (Player.artifactInfo.artifact_formation_list.Find(slot => slot.key == asked.formation_id) is not { value: not 0 } slot) return;
        long uid = slot.value;
        slot.value = 0;
        EventName.ArtifactToInfoItemUndeploy.Raise(uid);
    }
}
