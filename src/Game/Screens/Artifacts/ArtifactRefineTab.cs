using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Rolls new lines for a treasure. They stay next to the old ones until the player takes them or rolls again.</summary>
public sealed class ArtifactRefineTab : ArtifactSingleTab
{
    const int RefineFirst = 3512, RefineAgain = 3513;

    public override Event<GearCell> SelectItem => EventName.RefineSelectItem;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("place", EventName.RefineItemRemove.Raise);
        Press("btnRefine", Refine);
        Press("btnRefineReplace", TakeNewLines);
        Press("refiningTip/btnRefineTip", () => SetActive("refiningTipValue", true));
        Press("refiningTipValue/btnMask", () => SetActive("refiningTipValue", false));
        Hear(EventName.RefineAttributeWashReplace, OnTaken);
        Hear(EventName.RefineAttributeUnlock, Redraw);
        HearRefused<ArtifactAttributeLockInfo>(_ => Redraw());
    }

    protected override void OnShown() => SetActive("refiningTipValue", false);

    protected override void ShowTable()
    {
        base.ShowTable();
        var artifact = Artifact;
        SetText("refiningTip/txtRefiningValue", artifact == null ? "-" : $"{artifact.wash_value}");
        SetActive("titles", artifact != null);
        var (now, next) = (artifact?.attr_obj_list ?? [], artifact?.wash_obj_list ?? []);
        ShowLines("leftAttribute", now, line => line.is_locked, _ => false);
        // A line locked only after this roll doesn't count yet: the next roll keeps it.
        bool Stays(ArtifactAttrObj line) =>
            now.Exists(old => old.index == line.index && old.is_locked && (old.id, old.value) == (line.id, line.value));
        ShowLines("rightAttribute", next, Stays, line => !Stays(line));

        bool waits = next.Count > 0;
        SetText("btnRefine/text", Text(waits ? RefineAgain : RefineFirst));
        SetSprite("btnRefine", waits ? "button-large-blue" : "button-large-green");
        FindButton("btnRefine").Interactable = artifact == null || now.Exists(line => !line.is_locked);
        SetActive("btnRefineReplace", waits);
        var price = artifact == null ? artifact_wash.All[0].item_consume.Items().Take(1) : Price(artifact);
        FindGo("btnRefine/money").ShowCells<CostCell, itemInfo>(price, (cell, cost) => cell.Show(cost, isKnown: artifact != null));
    }

    void ShowLines(string column, List<ArtifactAttrObj> lines, Func<ArtifactAttrObj, bool> stays, Func<ArtifactAttrObj, bool> isNew) =>
        FindGo(column).ShowCells<RefineArtifactItem, ArtifactAttrObj>(lines, (row, line) =>
        {
            row.Locked = ToggleLock;
            row.UpdateUI(line, Artifact!.id, stays(line), isNew(line));
        });

    static List<itemInfo> Price(ArtifactObj artifact) =>
        Goods.Merged(ArtifactPieces.RefinePrice(TableSet.Current, artifact, GameHelp.GetPropNum));

    /// <summary>Whether a roll or a lock awaits its answer, which may change what a press costs, takes or replaces.</summary>
    static bool IsUnderWay => Answers.Awaits<ArtifactStrengthenInfo>() || Answers.Awaits<ArtifactAttributeLockInfo>();

    void Refine()
    {
        if (IsUnderWay) return;
        if (Artifact is not { } artifact) GameHelp.ShowTip(PutSomethingIn);
        else if (Obstacle.In(Price(artifact), GameHelp.GetPropNum) is { } obstacle) GameHelp.ShowTip(obstacle);
        else Net.SendArtifactWash(artifact.uid);
    }

    void TakeNewLines()
    {
        if (!IsUnderWay) Net.SendArtifactWashReplace(Chosen);
    }

    void ToggleLock(ArtifactAttrObj line) => Net.SendArtifactAttribute(Chosen, line.index, !line.is_locked);

    /// <summary>Shows how the new lines replace the old ones.</summary>
    void OnTaken(ArtifactObj artifact)
    {
        if (artifact.uid != Chosen) return;
        foreach (var (now, taken) in Rows("leftAttribute").Zip(Rows("rightAttribute")).Take(artifact.attr_obj_list.Count))
        {
            taken.FadeOut();
            now.FadeIn();
        }
    }

    IEnumerable<RefineArtifactItem> Rows(string column) => FindGo(column).Children.Select(row => row.Get<RefineArtifactItem>()!);
}
