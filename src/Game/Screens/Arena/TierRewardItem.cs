using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A tier's one-time reward, and the piece of the ladder that leads to it.</summary>
public sealed class TierRewardItem : ScreenPart
{
    static readonly Color Reached = Color.Parse("#7bd36a"), Ahead = Color.Parse("#d9c3a0"), Bright = Color.Parse("#ffe9a0"),
        Plain = Color.Parse("#fff3df");

    // One press takes all waiting rewards.
    protected override void OnCreated() => Press("btnClaimable", () =>
    {
        foreach (var tier in arena_tier.All.Where(Arena.IsClaimable)) PvpManager.instance.pvpNet.SendArenaCollectTierReward(tier.id);
    });

    public void UpdateUI(arena_tier tier)
    {
        bool claimed = Arena.NetArenaInfo.collected_tie_reward_id_list.Contains(tier.id), waits = Arena.IsClaimable(tier),
            reached = Arena.NetArenaInfo.points >= tier.integral;
        UIUtils.SetSprite(Object.Get<Image>(), waits ? "row-current" : "row");
        SetActive("line", tier != arena_tier.All[0]);
        FindImage("line/way").Color = reached ? Reached : Ahead;
        FindImage("disc").Color = waits ? Bright : Plain;
        SetSprite("imgRankTier", ConstConfig.DynamicImageArena + tier.tier_icon);
        Say("txtRankTier", tier.des_id, tier.phase);
        foreach (var cell in FindGo("propList").ShowItems(tier.tier_one_reward.Items())) cell.Received = claimed;
        SetActive("btnClaimable", waits);
        SetActive("imgClaimed", claimed);
        SetActive("btnNotClaimable", !waits && !claimed);
        SetText("btnNotClaimable/text", $"<color=#ed5652>{Arena.NetArenaInfo.points}</color>/{tier.after_integral}");
    }
}
