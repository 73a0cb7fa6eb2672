using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Makes a better treasure from three equal ones. The first is kept and the others are used up, so only the first may be in use or
/// locked. Treasures can be dragged from place to place.
/// </summary>
public sealed class ArtifactSynthesisTab : ArtifactListTab
{
    const int NeedThree = 3524, InUse = 3559, IsLocked = 3589;

    ArtifactCratingItem[] places = [];
    readonly long[] chosen = new long[3];

    bool IsFull => !chosen.Contains(0);

    public override Event<GearCell> SelectItem => EventName.SynthesisSelectItem;

    protected override void OnCreated()
    {
        places = [.. Enumerable.Range(0, 4).Select(number => Find<ArtifactCratingItem>($"place{number}"))];
        foreach (int place in Enumerable.Range(0, chosen.Length))
        {
            places[place].Pressed = () => TakeBack(place);
            places[place].Swapped = from => Swap(Array.IndexOf(places, from), place);
        }
        Press("btnSynthetic", Combine);
        // Raised once the treasures are combined.
        Hear(EventName.RemoveArtifact, () =>
        {
            PutOnTable(0);
            Redraw();
        });
        HearRefused<SyntheticArtifactInfo>(_ => Redraw());
    }

    public override void PutOnTable(long uid) => Array.Clear(chosen);

    /// <summary>Whether a treasure can be combined: the best of a kind can't.</summary>
    protected override bool Fits(ArtifactObj one) => artifact_synthesis.Get(one.id) != null && artifact.Get(one.id)?.quality_highest != 1;

    protected override bool IsChosen(long uid) => chosen.Contains(uid);

    protected override void ShowTable()
    {
        for (int i = 0; i < chosen.Length; i++) places[i].UpdateUI(Player.Artifact(chosen[i]), isMain: i == 0);
        var main = IsFull ? Player.Artifact(chosen[0]) : null;
        places[3].ShowResult(main);
        var price = (artifact_synthesis.Get(main?.id ?? 0) ?? artifact_synthesis.All[0]).item_consume.Items().Take(1);
        FindGo("btnSynthetic/money").ShowCells<CostCell, itemInfo>(price, (cell, cost) => cell.Show(cost, isKnown: main != null));
        FindButton("btnSynthetic").Interactable = true;
    }

    /// <summary>
    /// Fills the first empty place. A treasure of another kind clears the table first; a fourth treasure replaces the second.
    /// </summary>
    protected override void Choose(ArtifactObj artifact)
    {
        if (chosen.Any(uid => uid != 0 && Player.Artifact(uid)?.id != artifact.id)) Array.Clear(chosen);
        int place = IsFull ? 1 : Array.IndexOf(chosen, 0);
        if (place == 0 || MayBeFed(artifact)) Put(place, artifact.uid);
    }

    void Put(int place, long uid)
    {
        chosen[place] = uid;
        Redraw();
    }

    void TakeBack(int place)
    {
        long uid = chosen[place];
        Put(place, 0);
        EventName.SynthesisItemRemove.Raise(uid);
    }

    void Swap(int from, int to)
    {
        // A treasure that leaves the first place will be used up.
        long fed = from == 0 ? chosen[from] : to == 0 ? chosen[to] : 0;
        if (Player.Artifact(fed) is not { } artifact || MayBeFed(artifact)) (chosen[from], chosen[to]) = (chosen[to], chosen[from]);
        Redraw();
        EventName.SynthesisSwapItem.Raise();
    }

    static bool MayBeFed(ArtifactObj artifact)
    {
        int why = BagManger.isUpFire(artifact.uid) ? InUse : artifact.is_locked ? IsLocked : 0;
        if (why != 0) GameHelp.ShowTip(why);
        return why == 0;
    }

    void Combine()
    {
        if (!IsFull) GameHelp.ShowTip(NeedThree);
        else if (ArtifactPieces.ObstacleToMerging(TableSet.Current,
            [.. chosen.Select(uid => Player.Artifact(uid)!.id)], GameHelp.GetPropNum) is { } obstacle)
            GameHelp.ShowTip(obstacle);
        else
        {
            FindButton("btnSynthetic").Interactable = false;
            Net.SendSyntheticArtifact([.. chosen]);
        }
    }
}
