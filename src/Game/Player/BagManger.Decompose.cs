using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Choosing what to take apart, and what that gives back.</summary>
public sealed partial class BagManger
{
    readonly List<BagData> BagDeleteTemp = [];

    /// <summary>How many items are chosen in all.</summary>
    public int SelectDeleteAllCount => Bag.Sum(cell => cell.delectCount);

    /// <summary>Whether an artifact is in a slot, where it helps all heroes.</summary>
    public static bool isUpFire(long uid) => Player.artifactInfo.artifact_formation_list.Exists(slot => slot.value == uid);

    /// <summary>Whether anything in view can be taken apart.</summary>
    public bool CanTakeApart => Bag.Exists(IsDecomposable);

    bool IsDecomposable(BagData cell) => cell.item.decomposition_type != 0 && currentBagTypes switch
    {
        BagType.shenQiBagType => Player.Artifact(cell.uid) is { is_locked: false } && !isUpFire(cell.uid),
        BagType.equitBagType => Player.Piece(cell.uid) is { is_locked: false, hero_id: 0 },
        _ => true,
    };

    /// <summary>Begins the choice: only what can be taken apart stays in view.</summary>
    public void SeleteDeleteItem()
    {
        curMode = BagMode.delete;
        BagDeleteTemp.AddRange(Bag.FindAll(IsDecomposable));
        Bag.RemoveAll(BagDeleteTemp.Contains);
        Bag = BagDeleteTemp;
        EventName.UpdateBagUI.Raise();
    }

    /// <summary>Ends the choice and restores the tab.</summary>
    public void FenJieSwitch()
    {
        curMode = BagMode.normal;
        BagDeleteTemp.ForEach(cell => cell.delectCount = 0);
        Bag = ListOf(currentBagTypes);
        Bag.AddRange(BagDeleteTemp);
        BagDeleteTemp.Clear();
    }

    /// <summary>
    /// Chooses everything of a quality, and nothing else. Of each stack it chooses one item, unless more were chosen already.
    /// </summary>
    public void FindQuality(int quality)
    {
        foreach (var cell in Bag) cell.delectCount = cell.item.quality == quality ? Math.Max(1, cell.delectCount) : 0;
        EventName.UpdateBagUI.Raise();
    }

    List<BagData> Chosen => Bag.FindAll(cell => cell.isSelectDelete);

    /// <summary>
    /// What the chosen things give back: first their own worth, beginning with the last in the bag, then what was spent on them.
    /// </summary>
    public List<itemInfo> openData =>
        GameHelp.MergeRewards([.. Enumerable.Reverse(Chosen).SelectMany(cell => RefundOf(cell).Index()).OrderBy(gain => gain.Index > 0)
            .Select(gain => gain.Item)]);

    /// <summary>Shows what the chosen things give back, and asks. Fragments can't be taken apart.</summary>
    public void ShowDeleteItem()
    {
        if (currentBagTypes != BagType.suiPianType && Chosen.Count > 0) GameUIManager.Open(UIModule.GetRewardArtifactPanel, openData);
    }

    static IEnumerable<itemInfo> RefundOf(BagData cell) =>
        Player.Piece(cell.uid) is { } piece ? Decomposition.Of(TableSet.Current, piece)
        : Player.Artifact(cell.uid) is { } artifact ? Decomposition.Of(TableSet.Current, artifact)
        : cell.item.decomposition_obtain.Items().Take(1).Select(gain => new itemInfo(gain.id, gain.num * cell.delectCount));

    /// <summary>Takes the chosen things apart.</summary>
    public void DeleteItem()
    {
        var chosen = Chosen;
        if (chosen.Count > 0)
        {
            List<long> uids = [.. chosen.Select(cell => cell.uid)];
            if (currentBagTypes == BagType.shenQiBagType) Net.SendArtifactdecomposition(uids);
            else if (currentBagTypes == BagType.equitBagType) Net.SendEquipmentDecomposition(uids);
            else Net.SendPropDecomposition([.. chosen.Select(cell => new itemInfo(cell.item.id, cell.delectCount))]);
        }
        foreach (var cell in chosen) cell.count -= cell.delectCount;
        Bag.RemoveAll(cell => cell.count <= 0);
        Bag.ForEach(cell => cell.delectCount = 0);
        EventName.UpdateBagUI.Raise();
    }
}
