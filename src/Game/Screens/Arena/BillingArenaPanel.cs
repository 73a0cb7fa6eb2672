using System.Numerics;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What the arena's settlements pay, and when the next one is. The server pays them by letter.</summary>
public sealed class BillingArenaPanel : BasePannel
{
    enum BuildRewardType { Daily, Week, Sort }

    const int PaidIn = 7719;

    static readonly string[] Tabs = ["dailyBuild", "weekBuild", "sortBuild"];

    BuildRewardType type;

    protected override void OnCreated()
    {
        Press(["bgBlack", "btnClose"], OnClose);
        foreach (var (i, tab) in Tabs.Index()) Tab($"allToggle/{tab}", () => Choose((BuildRewardType)i));
        Every(1, ShowCountdown);
    }

    public override void OnEnable()
    {
        FindToggle($"allToggle/{Tabs[0]}").IsOn = true;
        Choose(BuildRewardType.Daily);
    }

    public override void SwitchLanguages() => Choose(type);

    void Choose(BuildRewardType chosen)
    {
        type = chosen;
        var bonus = ArenaTiers.Bonus(arena_rank_add.All, Arena.NetArenaRankInfo.ranking);
        bool byPlace = type == BuildRewardType.Sort;
        SetActive("day", !byPlace);
        SetActive("sort", byPlace);
        var list = FindGo("taskList/Viewport/Content");
        if (byPlace)
        {
            SetText("sort/pos", $"{Arena.NetArenaRankInfo.ranking}");
            SetText("sort/more", BillingArenaItem.Percent(bonus));
            list.ShowCells<BillingArenaItem, arena_rank_add>(arena_rank_add.All, (row, places) => row.Show(places));
        }
        else
        {
            list.ShowCells<BillingArenaItem, arena_tier>(arena_tier.All.Reverse(), (row, tier) => row.Show(tier, Reward(tier)));
            if (GameHelp.GetArenaTierPhase(Arena.NetArenaRankInfo.Points) is { } own) ShowOwn(own, bonus);
        }
        Find<ScrollArea>("taskList").Position = Vector2.UnitY;
        ShowCountdown();
    }

    int[][] Reward(arena_tier tier) => type == BuildRewardType.Daily ? tier.day_reward : tier.week_reward;

    void ShowOwn(arena_tier tier, arena_rank_add? bonus)
    {
        SetSprite("day/icon", ConstConfig.DynamicImageArena + tier.tier_icon);
        Say("day/name", tier.des_id, tier.phase);
        FindGo("day/rewards").ShowItems(ArenaTiers.Settlement(Reward(tier), bonus));
    }

    void ShowCountdown()
    {
        var (toMidnight, toMonday) = GameHelp.GetLocalResetSeconds(GameHelp.GetCurrentTimeStamp(), Arena.SeasonLeft);
        var left = GameHelp.FormatCountdown((int)(type == BuildRewardType.Week ? toMonday : toMidnight), showSeconds: true);
        SetText("day/time", Text(PaidIn) + left.InGreen());
    }
}
