using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The arena's hall: ranking, season, boxes for matches fought, and buttons to all its other screens.</summary>
public sealed class MainArenaPanel : BasePannel
{
    const int RingShop = 5, SeasonEnds = 7702;

    UICircularScrollView list = null!;

    /// <summary>The box whose contents are shown.</summary>
    arena_attend_reward? shownBox;

    static PvpNet Net => PvpManager.instance.pvpNet;

    protected override void OnCreated()
    {
        list = FindUICircularScrollView("heroInfoScrollView");
        list.Init<MainArenaInfoItem>((cell, i) => cell.Show(Arena.NetArenaRankInfo.rank_list[i]));
        Press("btnClose", OnClose);
        Press("btnFormation/button", () => GameUIManager.Open(UIModule.ArenaLineupPanel));
        Press("btnTierReward/button", () => GameUIManager.Open(UIModule.TierRewardPanel));
        Press("btnRankingReward/button", () => GameUIManager.Open(UIModule.BillingArenaPanel));
        Press("recordBtn/button", () => GameUIManager.Open(UIModule.ArenaBattleRecordPanel));
        Press("helpBtn", () => GameUIManager.Open(UIModule.ArenaHelpPanel));
        Press("btnArenaShop/button", () => GameUIManager.Open(UIModule.ShopPanel, new ShopPanel.OpenData(RingShop)));
        Press("btnArenaTicket", PvpManager.OpenTicketShop);
        Press("challengeBtn", OnChallengeClick);
        // A tap that hits nothing else
        Press(() => ShowContents(null));
        Hear([EventName.ArenaTicketsChange, EventName.ArenaChallengeRewardReceiveSucceed, EventName.ArenaCollectTierRewardSucceed],
            Refresh);
        Hear(EventName.ArenaRankInfoChange, () =>
        {
            list.ResetContentRect();
            ShowRanking();
        });
        Hear(EventName.ArenaPlayerPointChange, Net.SendGetArenaRankInfo);
        Every(1, ShowCountdown);
    }

    public override void OnEnable()
    {
        ShowContents(null);
        Arena.TakeLineUp();
        Net.SendGetArenaRankInfo();
        ShowRanking();
        Refresh();
    }

    public override void OnDisable() => HeroQueues.Restore();

    public override void SwitchLanguages()
    {
        ShowRanking();
        Refresh();
    }

    void Refresh()
    {
        var info = Arena.NetArenaInfo;
        var boxes = arena_attend_reward.All;
        Find<Purse>("purse").Show(gameplay_manage.Get(Openings.Arena)!.ticket, Goods.RingMedals, Goods.Diamonds);
        PvpManager.ShowFare(FindGo("challengeBtn/pay"));
        SetText("matches/txtArenaScore", $"{info.challenged_times}");
        FindImage("matches/rewardTaskSlider/fill").FillAmount =
            (float)boxes.Count(box => box.number <= info.challenged_times) / boxes.Count;
        FindGo("matches/boxes").ShowCells<MainArenaTargetRewardItem, arena_attend_reward>(boxes, (cell, box) =>
        {
            cell.Pressed = OnBox;
            cell.Show(box);
        });
        SetActive("recordBtn/dot", info.challenge_log_list.Exists(match => !match.is_looked));
        SetActive("btnTierReward/dot", arena_tier.All.Any(Arena.IsClaimable));
        ShowCountdown();
    }

    void ShowCountdown() => Say("season/text", SeasonEnds, GameHelp.FormatCountdown(Arena.SeasonLeft));

    void ShowRanking()
    {
        var board = Arena.NetArenaRankInfo;
        list.ShowListKeepPosition(board.rank_list.Count);
        bool isRanked = board.ranking > 0;
        SetActive("ArenaInfoItem", isRanked);
        if (isRanked) Find<MainArenaInfoItem>("ArenaInfoItem").ShowOwn(new()
        {
            role_id = Player.roleId, name = Player.PlayerName, head_id = Player.roleInfo.head_id,
            points = board.Points, ranking = board.ranking, hero_queue_power = (long)NumberExtensions.Round(Town.firecurrentTotalNum),
        });
    }

    /// <summary>Shows what is in a box. Pressing a ready one, or the same one again, takes all that are ready.</summary>
    void OnBox(MainArenaTargetRewardItem pressed)
    {
        var box = pressed.itemArenaAttendRewardTable;
        bool takes = Arena.IsClaimable(box) || box == shownBox;
        ShowContents(takes ? null : box);
        if (!takes) return;
        EventName.ArenaChallengeRewardReceive.Raise();
        foreach (var waiting in arena_attend_reward.All.Where(Arena.IsClaimable)) Net.SendArenaCollectChallengeReward(waiting.id);
    }

    void ShowContents(arena_attend_reward? box)
    {
        shownBox = box;
        SetActive("rewardTip", box != null);
        if (box == null) return;
        FindGo("rewardTip/items").ShowItems(box.reward.Items());
        EventName.ShowArenaTargetShowTip.Raise(box.id);
    }

    void OnChallengeClick()
    {
        if (!PvpManager.CanPay()) return;
        Net.SendArenaGetFightList();
        GameUIManager.Open(UIModule.ArenaChanllgePanel);
    }
}
