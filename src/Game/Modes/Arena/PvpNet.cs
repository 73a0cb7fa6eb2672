using Starstack.Engine;
using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>What the arena's result screens are opened with.</summary>
/// <param name="IsSkinBattle">Whether the fight was skipped.</param>
public sealed record ArenaResult(FightRetObj FightRetObj, bool IsSkinBattle);

/// <summary>The arena's side of the protocol.</summary>
public sealed class PvpNet
{
    const int InPlace = 7728;

    public void AddEvent()
    {
        On<NetArenaInfo>(Protocol.ArenaInfo.GetArenaInfo(), OnGetArenaInfo);
        On<NetArenaRankInfo>(Protocol.ArenaInfo.GetArenaRankInfo(), info =>
        {
            Arena.NetArenaRankInfo = info;
            EventName.ArenaRankInfoChange.Raise();
        });
        On<NetArenaFightListInfo>(Protocol.ArenaInfo.GetArenaFightList(), info =>
        {
            Arena.NetArenaFightListInfo = info;
            EventName.ArenaChallengeListChange.Raise();
        });
        To<SendArenaGetFightRoleInfo, NetArenaFightRoleInfo>(Protocol.ArenaInfo.GetArenaFightRoleInfo(), OnGetArenaFightRoleInfo);
        On<NetArenaPassFightInfo>(Protocol.ArenaInfo.GetArenaChallenge(), info => ShowResult(info.fight_ret_obj, skipped: false));
        On<NetArenaPassFightInfo>(Protocol.ArenaInfo.GetArenaPassFight(), info => ShowResult(info.fight_ret_obj, skipped: true));
        Gains.SumUp<SendArenaCollectChallengeReward>(Protocol.ArenaInfo.GetArenaCollectChallengeReward(), asked =>
        {
            Arena.NetArenaInfo.collected_challenge_reward_id_list.Add(asked.reward_id);
            EventName.ArenaChallengeRewardReceiveSucceed.Raise();
            return arena_attend_reward.Get(asked.reward_id)!.reward;
        });
        Gains.SumUp<SendArenaCollectTierReward>(Protocol.ArenaInfo.GetArenaCollectTierReward(), asked =>
        {
            Arena.NetArenaInfo.collected_tie_reward_id_list.Add(asked.tier_id);
            EventName.ArenaCollectTierRewardSucceed.Raise();
            return arena_tier.Get(asked.tier_id)!.tier_one_reward;
        });
        On(Protocol.ArenaInfo.GetArenaSetFightQueue(), () => GameHelp.ShowTip(InPlace));
        On<NetArenaTicketsUpdateInfo>(Protocol.ArenaInfo.GetArenaTicketsUpdate(), info => OnGetArenaTicketsUpdate(info.tickets));
    }

    static void Send(object data, int operation) => Net.SendToServer(data, Protocol.ArenaInfo.proto_mod, operation);

    static void SendOnce<T>(T data, int operation) where T : class
    {
        if (!GameNetWork.instance.Notes.Pending<T>().Contains(data)) Send(data, operation);
    }

    public void SendGetArenaInfo() => Send(new EmptyRequest(), Protocol.ArenaInfo.proto_arena_get_info);
    public void SendGetArenaRankInfo() => Send(new EmptyRequest(), Protocol.ArenaInfo.proto_arena_get_rank);
    public void SendGetArenaLookFightRet(long fightUid) =>
        Send(new SendArenaLookFightRetInfo(fightUid), Protocol.ArenaInfo.proto_arena_look_fight_ret);
    public void SendArenaBuyTickets(int buyType) => Send(new SendArenaBuyTickets(buyType), Protocol.ArenaInfo.proto_arena_buy_tickets);
    public void SendArenaSetFightQueue(List<int> cells) =>
        Send(new SendArenaSetFightQueue(cells), Protocol.ArenaInfo.proto_arena_set_fight_queue);
    public void SendArenaGetFightList() => Send(new EmptyRequest(), Protocol.ArenaInfo.proto_arena_get_fight_list);

    // Nothing is requested again while its answer is on the way.
    public void SendArenaCollectChallengeReward(int rewardId) =>
        SendOnce(new SendArenaCollectChallengeReward(rewardId), Protocol.ArenaInfo.proto_arena_collect_challenge_reward);
    public void SendArenaCollectTierReward(int tierId) =>
        SendOnce(new SendArenaCollectTierReward(tierId), Protocol.ArenaInfo.proto_arena_collect_tier_reward);

    /// <summary>Asks for an opponent, to fight or only to look at.</summary>
    public void SendArenaGetFightRoleInfo(long fightRoleId, bool isChallenge) =>
        Send(new SendArenaGetFightRoleInfo(fightRoleId) { IsChallenge = isChallenge }, Protocol.ArenaInfo.proto_areana_get_fight_role_info);

    public void SendArenaPassFight(long defRoleId, string lose, string win) =>
        Send(new SendArenaPassFight(defRoleId, lose, win), Protocol.ArenaInfo.proto_arena_pass_fight);
    public void SendArenaChallenge(long defRoleId, string damage, string report, bool won) =>
        Send(new SendArenaChallenge(defRoleId, damage, report, won) { battle = GameNetLogic.NewBattleId },
            Protocol.ArenaInfo.proto_arena_challenge);

    static Dictionary<int, int> Cells(List<iikv> queue)
    {
        Dictionary<int, int> cells = [];
        foreach (var hero in queue) cells[hero.key] = hero.value;
        return cells;
    }

    static void OnGetArenaInfo(NetArenaInfo info)
    {
        Arena.NetArenaInfo = info;
        if (info.fight_queue.Count > 0) Arena.HeroCellPosDictionary = Cells(info.fight_queue);
        Arena.receivedAt = GameHelp.GetCurrentTimeStamp();
        SignInCourse.Answered(LoginRequestInfo.reqArena);
        EventName.ArenaTicketsChange.Raise();
        // After a match or a season's end the ranking has changed.
        EventName.ArenaPlayerPointChange.Raise();
        EventName.ReshCampaignPanel.Raise();
    }

    static void OnGetArenaFightRoleInfo(SendArenaGetFightRoleInfo asked, NetArenaFightRoleInfo info)
    {
        Arena.NetArenaFightRoleInfo = info;
        Arena.EnemyCellPosDictionary = Cells(info.fight_role_info.fight_queue);
        if (asked.IsChallenge) EventName.ArenaChallenge.Raise();
        else EventName.ArenaPlayerInfo.Raise(info);
    }

    static void ShowResult(FightRetObj fight, bool skipped)
    {
        bool won = fight.win_role_id == Player.roleId;
        GameUIManager.Open(won ? UIModule.WinArenaPanel : UIModule.FailArenaPanel, new ArenaResult(fight, skipped));
    }

    static void OnGetArenaTicketsUpdate(int tickets)
    {
        bool more = tickets > Arena.NetArenaInfo.tickets;
        Arena.NetArenaInfo.tickets = tickets;
        EventName.ArenaTicketsChange.Raise();
        // Only new tickets are announced, not spent ones.
        if (more) playerModel.ShowMoreTries(Openings.Arena);
        else EventName.ReshCampaignPanel.Raise();
    }
}
