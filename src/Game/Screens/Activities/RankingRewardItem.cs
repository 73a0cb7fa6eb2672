using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A goal of a ranking: what it pays, and who was the first to reach it.</summary>
public sealed class RankingRewardItem : ScreenPart
{
    public Action? Wanted;

    protected override void OnCreated() => Press("btnReceive", () => Wanted?.Invoke());

    /// <param name="reached">Null until a player has reached the goal.</param>
    public void Show(rank_object goal, SendRankRewardInfo? reached)
    {
        var reward = goal.reward.Items().First();
        Find<ItemCell>("boxPropItem").Show(reward.id, reward.num);
        SetText("txtTip", RankTexts.Goal(goal));
        var first = reached?.role_base_info_list.FirstOrDefault();
        SetActive("first", first != null);
        SetActive("nonHero", first == null);
        if (first != null)
        {
            Find<AvatarCell>("first/heroIcon").Show(first.head_id);
            SetText("first/txtName", first.name);
        }
        SetActive("btnReceive", reached is { is_collected: false });
        SetActive("received", reached is { is_collected: true });
    }
}
