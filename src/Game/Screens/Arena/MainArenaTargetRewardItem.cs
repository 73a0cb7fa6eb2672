using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A box that a number of matches opens.</summary>
public sealed class MainArenaTargetRewardItem : ScreenPart
{
    /// <summary>Hears a press.</summary>
    public Action<MainArenaTargetRewardItem>? Pressed;

    public arena_attend_reward itemArenaAttendRewardTable { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Pressed?.Invoke(this));

    public void Show(arena_attend_reward row)
    {
        itemArenaAttendRewardTable = row;
        bool isReceived = Arena.NetArenaInfo.collected_challenge_reward_id_list.Contains(row.id), ready = Arena.Waits(row);
        UIUtils.SetSprite(FindImage("box"), $"icons/chest-{(row == arena_attend_reward.All[^1] ? "gold" : "silver")}{(isReceived ? "-open" : "")}");
        Find<ChestContinuousShake>("box").Shakes = ready;
        SetActive("light", ready);
        SetActive("dot", ready);
        SetActive("check", isReceived);
        SetText("count", $"{row.number}");
    }
}
