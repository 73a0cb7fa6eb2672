using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a tier pays, or how much a place adds to that.</summary>
public sealed class BillingArenaItem : ScreenPart
{
    const int Medals = 3, AndBelow = 7732;

    public void Show(arena_tier tier, int[][] reward)
    {
        ShowParts(isTier: true, isMedal: false);
        SetSprite("icon", ConstConfig.DynamicImageArena + tier.tier_icon);
        Say("name", tier.des_id, tier.phase);
        FindGo("rewards").ShowItems(reward.Items());
    }

    public void Show(arena_rank_add places)
    {
        bool isMedal = places.id <= Medals;
        ShowParts(isTier: false, isMedal);
        SetSprite("icon", isMedal ? $"icons/medal-{places.id}" : "icons/ranking");
        SetText("medal", $"{places.id}");
        SetText("name", isMedal ? $"{places.id}"
            : places == arena_rank_add.All[^1] ? $"{places.rank[0]}{Text(AndBelow)}"
            : $"{places.rank[0]}-{places.rank[1]}");
        SetText("more/text", Percent(places));
    }

    /// <summary>How much a place adds to the rewards.</summary>
    public static string Percent(arena_rank_add? places) => $"+{Math.Round((places?.tier_reward_add ?? 0) / 100.0)}%";

    void ShowParts(bool isTier, bool isMedal)
    {
        SetActive("rewards", isTier);
        SetActive("more", !isTier);
        SetActive("medal", isMedal);
    }
}
