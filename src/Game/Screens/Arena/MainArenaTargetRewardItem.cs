using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A box that opens after a number of matches.</summary>
public sealed class MainArenaTargetRewardItem : ProgressChest
{
    /// <summary>Called when the box is pressed.</summary>
    public Action<MainArenaTargetRewardItem>? Pressed;

    public arena_attend_reward itemArenaAttendRewardTable { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Pressed?.Invoke(this));

    public void Show(arena_attend_reward row)
    {
        itemArenaAttendRewardTable = row;
        ShowChest(golden: row == arena_attend_reward.All[^1], ready: Arena.IsClaimable(row),
            taken: Arena.NetArenaInfo.collected_challenge_reward_id_list.Contains(row.id));
        SetText("count", $"{row.number}");
    }
}
