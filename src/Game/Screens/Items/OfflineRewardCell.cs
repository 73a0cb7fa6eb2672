using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the cats' naps have brought of one item.</summary>
public sealed class OfflineRewardCell : ItemCell
{
    public void UpDataUI(itemInfo reward) => Show(reward.id, reward.num);
}
