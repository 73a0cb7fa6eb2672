using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tiers from the highest down. Scrolls to the lowest whose reward waits, or else to the next one to reach.</summary>
public sealed class TierRewardPanel : BasePannel
{
    const double Sliding = 0.5;

    /// <summary>
    /// The list scrolls unless it shows the wanted tier down to <c>Seen</c> pixels below its middle. It then begins <c>Above</c>
    /// pixels above the middle of the tier two rows higher up.
    /// </summary>
    const float Seen = 100, Above = 95;

    ScrollArea list = null!;

    protected override void OnCreated()
    {
        list = Find<ScrollArea>("rewardListScroll");
        Press(["bgBlack", "btnClose"], OnClose);
        Hear([EventName.ArenaCollectTierRewardSucceed, EventName.ArenaPlayerPointChange], Refresh);
    }

    public override void OnEnable()
    {
        Refresh();
        list.Position = new(0, 1);
        var tiers = arena_tier.All.ToList();
        int wanted = tiers.FindIndex(Arena.IsClaimable);
        if (wanted < 0) wanted = tiers.FindIndex(Arena.IsAhead);
        if (wanted >= 0) SlideTo(tiers.Count - 1 - wanted);
    }

    public override void OnDisable()
    {
        list.Content!.KillTweens();
        list.Enabled = true;
    }

    public override void SwitchLanguages() => Refresh();

    void SlideTo(int row)
    {
        var content = list.Content!;
        float Depth(int row) => -content.Children[row].LocalPosition.Y;
        if (Depth(row) + Seen <= list.Box.Height) return;
        list.Enabled = false;
        content.AnchorToY(Math.Min(Depth(row - 2) - Above, content.Box.Height - list.Box.Height), Sliding).Ease(Ease.Linear).RealTime()
            .OnDone(() => list.Enabled = true);
    }

    void Refresh() => list.Content!.ShowCells<TierRewardItem, arena_tier>(arena_tier.All.Reverse(), (row, tier) => row.UpdateUI(tier));
}
