using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An item's cell that doesn't write a count of one, and may say why players get the item.</summary>
public sealed class PropsTemplate : ItemCell
{
    const int Reward = 4011, First = 1536;

    public void InitBaseShow(itemInfo info) => InitBaseShow(info.id, info.num);

    /// <summary>Shows [item, count] or [item, count, tag].</summary>
    public void InitBaseShow(int[] pair) => InitBaseShow(pair[0], pair[1], pair.Length == 3 ? pair[2] : 0);

    /// <param name="tag">0 none, 1 for the first time, anything else a reward.</param>
    public void InitBaseShow(int itemId, int itemCount, int tag = 0)
    {
        Show(itemId, itemCount > 1 ? itemCount : 0);
        Tag = tag == 0 ? null : Text(tag == 1 ? First : Reward);
    }
}
