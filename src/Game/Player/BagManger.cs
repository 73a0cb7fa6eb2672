using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

public enum BagType { propBagType = 0, shenQiBagType = 1, suiPianType = 2, equitBagType = 3 }

public enum BagMode { normal = 0, delete = 1 }

/// <summary>One cell of the bag: a stack of items, or a single artifact or piece of equipment.</summary>
public sealed class BagData(item item, int count, long uid = 0)
{
    public readonly item item = item;
    public int count = count;
    public readonly long uid = uid;

    /// <summary>How many are chosen to be taken apart.</summary>
    public int delectCount;
    public bool isSelectDelete => delectCount > 0;
}

/// <summary>The bag: what the player owns, as the cells of four tabs. This file fills them.</summary>
public sealed partial class BagManger : MonoSingleton<BagManger>
{
    const int FragmentsPage = 11;

    public readonly List<BagData> propBag = [], shenQiBag = [], baoSuiPian = [], equitBag = [];

    /// <summary>The list that the screen shows.</summary>
    public List<BagData> Bag = [];
    public BagType currentBagTypes;
    public BagMode curMode;

    /// <summary>How many items can be used in bulk, and how many things the fragments make.</summary>
    public int bagRedCount { get; private set; }
    public int suiPianRedCount { get; private set; }

    protected override void Init()
    {
        On<NetBagBaseInfo>(Protocol.Bag.TobagBaseInfoId(), info => OnInitBag(info.item_list));
        On<ChangeNetBagBaseInfo>(Protocol.Bag.ToChangeItemId(), info => OnChangeItem(info.change_item_list));
        On<backpack_use_item_Return>(Protocol.Bag.TouseItemId(), info => GameHelp.OpenRewardPanel(info.item_list));
        On<BackpackDecomposition_item>(Protocol.Bag.ToDecompositionItemId(), info =>
            GameHelp.OpenRewardPanel(GameHelp.MergeRewards(info.item_list)));
        On<BackpackDecomposition_item>(Protocol.Bag.SynthetizeItem(), info =>
            GameHelp.OpenCallCatShow(UILayerConfig.UITipsLayer, info.item_list, isShowRewardPanel: true));
    }

    /// <summary>Resets the list in view after each sign-in, but not after a reconnect.</summary>
    public void OnInit() => Bag = propBag;

    public List<BagData> ListOf(BagType bagType) => bagType switch
    {
        BagType.shenQiBagType => shenQiBag,
        BagType.suiPianType => baoSuiPian,
        BagType.equitBagType => equitBag,
        _ => propBag,
    };

    static BagType TabOf(item row) => row.bag_paging == FragmentsPage ? BagType.suiPianType : BagType.propBagType;

    public static bag_paging? RowOf(BagType bagType) => bag_paging.Get(bagType switch
    {
        BagType.shenQiBagType => 2,
        BagType.suiPianType => FragmentsPage,
        BagType.equitBagType => 4,
        _ => 1,
    });

    /// <summary>How many cells a tab may fill.</summary>
    public static int CapacityOf(BagType bagType) => RowOf(bagType)?.capacity ?? int.MaxValue;

    /// <summary>Shows a tab. Artifacts and equipment are read from the player's own lists.</summary>
    public void Open(BagType bagType)
    {
        currentBagTypes = bagType;
        Bag = ListOf(bagType);
        if (bagType == BagType.shenQiBagType)
            Refill(Player.artifactInfo.artifact_obj_list.Values.Select(artifact => (artifact.id, artifact.uid)));
        if (bagType == BagType.equitBagType) Refill(Player.equipmentInfo.equipment_obj_list.Values.Select(piece => (piece.id, piece.uid)));
    }

    void Refill(IEnumerable<(int Id, long Uid)> owned)
    {
        Bag.Clear();
        foreach (var (id, uid) in owned)
            if (item.Get(id) is { } row) BagCanAddItem(currentBagTypes, row, uid);
    }

    public static bool isStackable(item row) => row.max_stack > 1;

    /// <summary>Adds counted items: first to a stack that isn't full, then in new cells.</summary>
    public void BagCanAddItem(BagType bagType, item row, int count)
    {
        var cells = ListOf(bagType);
        int most = Math.Max(1, row.max_stack);
        if (isStackable(row) && cells.Find(cell => cell.item == row && cell.count < most) is { } open)
        {
            int fits = Math.Min(count, most - open.count);
            open.count += fits;
            count -= fits;
        }
        for (; count > 0; count -= most) cells.Add(new BagData(row, Math.Min(count, most)));
    }

    /// <summary>Adds an artifact or a piece of equipment if its tab has room.</summary>
    public void BagCanAddItem(BagType bagType, item row, long uid)
    {
        if (ListOf(bagType).Count < CapacityOf(bagType)) ListOf(bagType).Add(new BagData(row, 1, uid));
    }

    /// <summary>Takes items away, the last cells first.</summary>
    public void BagCanRemoveItem(BagType bagType, item row, int count)
    {
        var cells = ListOf(bagType);
        for (int i = cells.Count - 1; i >= 0 && count > 0; i--)
        {
            if (cells[i].item != row) continue;
            int taken = Math.Min(count, cells[i].count);
            count -= taken;
            cells[i].count -= taken;
            if (cells[i].count == 0) cells.RemoveAt(i);
        }
    }

    public void SetBagRoot() => RedDotManager.instance.Set(RedConfig.MainBagRedPath, bagRedCount + suiPianRedCount);

    /// <summary>How many things this many fragments make.</summary>
    public static int Joinable(item row, int count) =>
        row is { synthetize_type: > 0, synthetize_num: > 0 } ? count / row.synthetize_num : 0;

    void OnInitBag(List<iikv> items)
    {
        GamePropsManager.instance.Dispose();
        foreach (var cells in new[] { propBag, shenQiBag, baoSuiPian, equitBag, BagDeleteTemp }) cells.Clear();
        bagRedCount = suiPianRedCount = 0;
        curMode = BagMode.normal; // The cells being chosen are gone, too.
        foreach (var entry in items)
            if (entry.value != 0 && item.Get(entry.key) is { } row) Add(row, entry.value);
        ShowBadges();
        EventName.UpdateBagUI.Raise();
        SignInCourse.Answered(LoginRequestInfo.reqbag);
    }

    /// <summary>Adds a signed change to the cells, the counts and the badges.</summary>
    void Add(item row, int change)
    {
        var tab = TabOf(row);
        int owned = GamePropsManager.instance.GetProps(row.id)?.count ?? 0, left = owned + change;
        // Compares with what the cells hold: things taken apart leave them before the server answers.
        int shown = ListOf(tab).Concat(BagDeleteTemp).Where(cell => cell.item == row).Sum(cell => cell.count);
        if (left > shown) BagCanAddItem(tab, row, left - shown);
        else BagCanRemoveItem(tab, row, shown - left);
        if (tab == BagType.suiPianType) suiPianRedCount += Joinable(row, left) - Joinable(row, owned);
        if (row.batch_use == 1) bagRedCount += change;
        GamePropsManager.instance.AddPropsCount(row.id, change);
    }

    void ShowBadges()
    {
        RedDotManager.instance.Set(RedConfig.MainBagPropRedPath, bagRedCount);
        RedDotManager.instance.Set(RedConfig.MainBagSuiPianRedPath, suiPianRedCount);
        SetBagRoot();
    }

    void OnChangeItem(List<iikv> changes)
    {
        foreach (var change in changes)
        {
            if (item.Get(change.key) is { } row) Add(row, change.value);
            // Only now, so that listeners read the new count.
            if (change.key == Goods.Stone) EventName.BuildingNumAdd.Raise();
        }
        ShowBadges();
        if (currentBagTypes != BagType.equitBagType && curMode == BagMode.normal) EventName.UpdateBagUI.Raise();
        EventName.PropChange.Raise(changes);
    }
}
