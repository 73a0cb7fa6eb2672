using Starstack.Tables;

namespace Starstack.Game;

/// <summary>How much of one item the cats' naps have brought.</summary>
public sealed class OfflineRewardCell : ItemCell
{
    public void UpDataUI(itemInfo reward) => Show(reward.id, reward.num);
}
