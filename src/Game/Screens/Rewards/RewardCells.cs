using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The cells of a list of rewards, from the pool and back.</summary>
public sealed class RewardCells
{
    readonly List<BoxPropItem> cells = [];

    /// <summary>Shows items in their order, in place of those before.</summary>
    public IReadOnlyList<BoxPropItem> Show(IEnumerable<itemInfo> items, SceneObject? parent)
    {
        TakeBack();
        foreach (var item in items)
        {
            if (ResManager.Instance.LoadRes(ConstConfig.BoxPropItemPrefab, isPool: true)?.Get<BoxPropItem>() is not { } cell) break;
            cell.Object.SetParent(parent);
            UIUtil.ResetTransform(cell.Object, show: true);
            cell.UpdateUI(item.id, item.num, isReceived: false);
            cells.Add(cell);
        }
        return cells;
    }

    public void TakeBack()
    {
        foreach (var cell in cells) PoolManager.Instance.ReleaseGo(cell.Object);
        cells.Clear();
    }
}
