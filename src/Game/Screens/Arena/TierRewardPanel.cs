using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tiers from the highest down. The list runs to where something waits, or to where the player stands.</summary>
public sealed class TierRewardPanel : BasePannel
{
    const double Sliding = 0.5;

    protected override void OnCreated()
    {
        Press(["bgBlack", "btnClose"], OnClose);
        Hear([EventName.ArenaCollectTierRewardSucceed, EventName.ArenaPlayerPointChange], Refresh);
    }

    public override void OnEnable()
    {
        Refresh();
        var tiers = arena_tier.All;
        int wanted = Math.Max(0, tiers.ToList().IndexOf(tiers.FirstOrDefault(Arena.Waits) ?? GameHelp.GetArenaTierPhase(Arena.NetArenaInfo.points) ?? tiers[0]));
        // The list knows its length when it has been laid out.
        Object.Stage.Tweens.Delay(0.05, () => Slide((float)wanted / (tiers.Count - 1)), this).RealTime();
    }

    /// <summary>From the top down; 0 is the foot of the list.</summary>
    void Slide(float to)
    {
        var list = Find<ScrollArea>("rewardListScroll");
        list.Position = Vector2.UnitY;
        Object.Stage.Tweens.To(this, () => list.Position.Y, y => list.Position = new(0, y), to, Sliding).Ease(Ease.InOutSine).RealTime();
    }

    public override void SwitchLanguages() => Refresh();

    void Refresh() => FindGo("rewardListScroll/Viewport/Content").ShowCells<TierRewardItem, arena_tier>(arena_tier.All.Reverse(), (row, tier) => row.UpdateUI(tier));
}
