using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The heroes screen's page for treasures. At the top are slots, where treasures help all heroes; below is a list of those that the
/// player has. A tapped treasure offers to show its details, or to go to the slot tapped next. An empty slot offers a treasure to
/// put there, or leads to where to get one.
/// </summary>
public sealed class ArtifactPage : ScreenPart
{
    const double MakingRoom = 0.2;

    UICircularScrollView list = null!;
    CellPlate plate = null!;
    List<ArtifactObj> artifacts = [];
    ArtifactOrder order;

    /// <summary>The treasure whose plate is open, and whether it waits for a slot.</summary>
    ArtifactObj? raised;
    bool waits;

    /// <summary>A treasure put into a slot from its details. Its plate opens once it is there.</summary>
    long sentIn;

    List<ArtifactEquipItem> slots = [];

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("artifactScrollView");
        var scroll = Find<ScrollArea>("artifactScrollView");
        plate = new(scroll, FindGo("artifactUpFire"), FindGo("lowest"), MakingRoom);
        list.Init<ArtifactSynthesisItem>((cell, i) =>
        {
            cell.Tapped = Raise;
            cell.Show(i, artifacts[i], isChosen: false);
        });
        Press("btnBlacksmithShop", () =>
        {
            PutBack();
            GameUIManager.Open(UIModule.ArtifactPanel);
        });
        Press("btnSort", () =>
        {
            order = order.Other;
            Refresh();
        });
        Press("artifactUpFire/desBtn", () => OpenInfo(artifacts, raised!));
        Press("artifactUpFire/selectBtn", Wait);
        Press("bgMask", PutBack);
        // A tap that hits nothing else.
        Press(PutBack);
        scroll.Moved.Add(_ =>
        {
            if (raised != null && !waits && plate.WasScrolledAway) PutBack();
        });
        Hear([EventName.UpdateArtifactList, EventName.ArtifactListUpdate, EventName.ArtifactToInfoItemDeploy,
            EventName.ArtifactToInfoItemUndeploy, EventName.AddArtifact, EventName.PlayerLvChange], Refresh);
        Hear(EventName.CloseArtifactUpFire, PutBack);
        Hear(EventName.ArtifactListSelectItem, uid => sentIn = uid);
        Hear([EventName.ArtifactToInfoItemDeploy, EventName.ArtifactToInfoItemUndeploy], () => Town.OpenHeroUpFireText(FireTextPanel.Foot));
    }

    protected override void OnShown()
    {
        order = default;
        list.ResetContentRect();
        Refresh();
    }

    void Refresh()
    {
        PutBack();
        slots = FindGo("slots").ShowCells<ArtifactEquipItem, artifact_formation>(artifact_formation.All, (slot, row) =>
        {
            slot.Pressed = OnSlot;
            slot.UpdateUI(row);
        });
        artifacts = order.Sort(Player.artifactInfo.artifact_obj_list.Values);
        list.ShowListKeepPosition(artifacts.Count);
        SetActive("txtTip", artifacts.Count == 0);
        Say("btnSort/across/txtSort", order.Name);
        ArtifactSlots.ShowBadge();
        if (sentIn == 0 || !BagManger.isUpFire(sentIn)) return;
        Raise(artifacts.FindIndex(artifact => artifact.uid == sentIn));
        sentIn = 0;
    }

    // The plate over a treasure
    void Raise(int entry)
    {
        PutBack();
        var artifact = artifacts[entry];
        if (list.CellOf(entry + 1) is { } cell) plate.LayOn(cell, () => Open(artifact));
    }

    void Open(ArtifactObj artifact)
    {
        raised = artifact;
        Find<ArtifactSynthesisItem>("artifactUpFire/artifactListItem").Show(0, artifact, isChosen: true);
        FindButton("artifactUpFire/selectBtn").Interactable = !BagManger.isUpFire(artifact.uid);
        SetActive("artifactUpFire", true);
    }

    void PutBack()
    {
        (raised, waits) = (null, false);
        plate.TakeOff();
        SetActive("artifactUpFire", false);
        SetActive("bgMask", false);
        slots.ForEach(slot => slot.SelectUI(false));
    }

    /// <summary>Darkens the list and shakes the slots until the next tap.</summary>
    void Wait()
    {
        EventName.SelectArtifactUpFire.Raise();
        waits = true;
        SetActive("artifactUpFire", false);
        SetActive("bgMask", true);
        slots.ForEach(slot => slot.SelectUI(true));
    }

    void OnSlot(ArtifactEquipItem slot)
    {
        var (artifact, places) = (raised, waits);
        PutBack();
        if (places && artifact != null)
        {
            if (ArtifactSlots.Place(artifact, slot.Slot) is { } obstacle) GameHelp.ShowTip(obstacle);
            else EventName.ArtifactListItemDeploy.Raise(slot);
        }
        else if (slot.CurrentArtifactObj != null) OpenInfo(ArtifactSlots.Filled, slot.CurrentArtifactObj);
        else if (!slot.IsOpen) GameHelp.ShowTip(slot.FindTextMeshPro("txtName").Text);
        else if (artifacts.FindIndex(idle => !BagManger.isUpFire(idle.uid)) is >= 0 and var entry) Raise(entry);
        else GameHelp.GoThere(ui_jump.Get(Openings.TreasureBox)!);
    }

    void OpenInfo(List<ArtifactObj> among, ArtifactObj first)
    {
        var data = new ArtifactInfoPanel.OpenData([.. among.Select(artifact => artifact.uid)], among.IndexOf(first));
        GameUIManager.Open(UIModule.ArtifactInfoPanel, data);
        EventName.ArtifactInfoPanelOpen.Raise(data);
        PutBack();
    }
}
