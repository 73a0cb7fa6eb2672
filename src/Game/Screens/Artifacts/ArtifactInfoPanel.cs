using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>All about a treasure: what it does at the start of fights, what it adds, and how good its lines are.</summary>
public sealed class ArtifactInfoPanel : BasePannel<ArtifactInfoPanel.OpenData>
{
    /// <summary>
    /// The treasures to browse, by their uids, and the index of the first to show. With IsReward, which the bag uses as well, they
    /// can only be looked at; with CanLock, they can also be locked.
    /// </summary>
    public sealed record OpenData(List<long> Uids, int Index = 0, bool IsReward = false, bool CanLock = false);

    const int Level = 3021, Refining = 3529, Use = 3532, TakeOff = 2102, Bond = 3569;

    /// <summary>How much shorter the window is without its buttons, without a bond, and for each missing line.</summary>
    const float ButtonHeight = 180, BondHeight = 70, LineHeight = 88;
    const int MostLines = 4;

    Box window = null!, root = null!, foot = null!;
    float fullHeight;
    Vector2 place;
    int index;

    ArtifactObj? Artifact => Player.Artifact(Data.Uids[index]);

    protected override void OnCreated()
    {
        (window, root, foot) = (FindRectTransform("Root/window"), FindRectTransform("Root"), FindRectTransform("Root/foot"));
        (fullHeight, place) = (window.Height, root.Anchored);
        Press("Root/btnClose", OnClose);
        Press(["Bg", "Root"], () =>
        {
            // A reward closes wherever it is tapped.
            if (Data.IsReward) OnClose();
        });
        Press("Root/btnLeft", () => Browse(-1));
        Press("Root/btnRight", () => Browse(1));
        Press("Root/btnUnlock", ToggleLock);
        Press("Root/foot/btnEquip", TogglePlace);
        Press("Root/foot/btnStrengthen", () =>
        {
            GameUIManager.Open(UIModule.ArtifactPanel, new ArtifactPanel.OpenData(ArtifactPanelType.EnhancingPanelType, Data.Uids[index]));
            OnClose();
        });
        Hear([EventName.ArtifactInfoItemLock, EventName.ArtifactToInfoItemDeploy, EventName.ArtifactToInfoItemUndeploy], Refresh);
        HearRefused<ArtifactLockInfo>(_ => Refresh());
    }

    public override void OnEnable()
    {
        index = Math.Clamp(Data.Index, 0, Data.Uids.Count - 1);
        Refresh();
    }

    void Browse(int way)
    {
        index = (index + way + Data.Uids.Count) % Data.Uids.Count;
        Refresh();
    }

    void Refresh()
    {
        if (Artifact is not { } artifact || Tables.artifact.Get(artifact.id) is not { } row) return;
        var goods = item.Get(artifact.id);
        SetText("Root/txtName", GameHelp.GetItemName(artifact.id));
        Find<GearCell>("Root/artifactItem").Show(artifact.id, level: 0, wearer: 0);
        SetText("Root/level/text", $"{Text(Level)} {artifact.lv}");
        SetText("Root/washValue/text", $"{Text(Refining)} {artifact.wash_value}");
        SetActive("Root/skill", row.skill_id != 0);
        Say("Root/skill/txtSkill", row.des_langId, row.des_parameter);
        Find<EquipAttributeBar>("Root/attribute").UpdateUI(GearGain.Of(row, artifact.lv), "+");
        FindGo("Root/addAttribute").ShowCells<RefineArtifactItem, ArtifactAttrObj>(artifact.attr_obj_list, (bar, line) =>
            bar.UpdateUI(line, artifact.id, stays: false, isNew: true));
        Say("Root/foot/txtExplain", goods?.des_langId ?? 0);

        bool acts = !Data.IsReward;
        foreach (var part in (string[])["btnClose", "foot/btnEquip", "foot/btnStrengthen"]) SetActive("Root/" + part, acts);
        SetActive("Root/btnLeft", acts && Data.Uids.Count > 1);
        SetActive("Root/btnRight", acts && Data.Uids.Count > 1);
        SetActive("Root/foot/txtTip", !acts);
        float spare = LineHeight * (MostLines - artifact.attr_obj_list.Count) + (ShowBond(artifact.id) ? 0 : BondHeight);
        window.Height = fullHeight - spare - (acts ? 0 : ButtonHeight);
        foot.Anchored = new(0, spare);
        root.Anchored = place - new Vector2(0, (fullHeight - window.Height) / 2);
        SetActive("Root/btnUnlock", acts || Data.CanLock);
        SetSprite("Root/btnUnlock/lock", ConstConfig.iconRoot + (artifact.is_locked ? "lock" : "unlock"));
        FindButton("Root/btnUnlock").Interactable = true;
        Say("Root/foot/btnEquip/text", BagManger.isUpFire(artifact.uid) ? TakeOff : Use);
        SetActive("Root/foot/btnStrengthen/RedDot", GameHelp.CanEnhanceArtifact(artifact.uid));
    }

    /// <summary>Shows the treasure's bond and whether it is active. Returns false if it has none.</summary>
    bool ShowBond(int id)
    {
        var bond = artifact_bonds.All.FirstOrDefault(row => row.artifact_group.Any(kind => kind.Contains(id)));
        SetActive("Root/foot/bond", bond != null);
        if (bond == null) return false;
        int partner = bond.artifact_group.First(kind => !kind.Contains(id))[0];
        var gain = new GearGain(bond.bonds_attribute[0], bond.bonds_attribute[1], bond.format);
        SetIcon("Root/foot/bond/partner", partner);
        Say("Root/foot/bond/text", Bond, GameHelp.GetItemName(partner), $"{gain.Name} +{gain.Text}");
        SetActive("Root/foot/bond/active", Player.artifactInfo.activated_bonds_id_list.Contains(bond.id));
        return true;
    }

    void ToggleLock()
    {
        if (Artifact is not { } artifact) return;
        FindButton("Root/btnUnlock").Interactable = false;
        Net.SendArtifactLock(artifact.uid, !artifact.is_locked);
    }

    void TogglePlace()
    {
        if (Artifact is not { } artifact) return;
        if (BagManger.isUpFire(artifact.uid)) ArtifactSlots.Clear(artifact);
        else if (ArtifactSlots.Place(artifact) is { } obstacle) GameHelp.ShowTip(obstacle);
        else EventName.ArtifactListSelectItem.Raise(artifact.uid);
        OnClose();
    }
}
