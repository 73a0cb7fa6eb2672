using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The client's phase in a run.</summary>
public enum ExpeditionState
{
    Wait = 0, Ready = 1, ExploreReady = 2, ExploreStar = 3, ExploreEventStar = 4, ExploreEventRun = 5, ExploreEventRun2 = 6,
    ExploreEventEnd = 7, ExploreEventSettlement = 8,
}

/// <summary>How the gambler's game has ended for the player (1 won, 2 drawn, 3 lost), and what it has brought.</summary>
public sealed record InviteEvent(int Type, List<itemInfo> Rewards);

/// <summary>The expedition as the server last reported it.</summary>
public sealed class LevelExpeditionParam
{
    // The server's states of a run
    public const int NoRun = 0, EventWaits = 3, SettlementWaits = 4;

    public int lv, exp, state, round_id, event_id, hero_queue_id, explore_acc_value;

    /// <inheritdoc cref="Expeditions.Trail"/>
    public int Trail { get; private set; }

    /// <summary>How many events the trail has; at least as many as were met.</summary>
    public int Rounds => Math.Max(round_id, expedition.Get(Trail)?.round_number ?? 0);

    /// <summary>The trail of the run under way, or else of the next one.</summary>
    public int TrailAhead => state == NoRun ? lv : Trail;

    /// <summary>Stars that heroes can still be given in this run.</summary>
    public int left_hero_star_up_times;

    /// <summary>Cat food, its purchases left today, and when the next portion comes by itself.</summary>
    public int catfood, left_diamond_buy_times, left_ad_buy_times;
    public long start_restore_catfood_timestamp;
    public int catfood_max { get; private set; }

    /// <summary>Seconds that it takes to restore a portion of cat food.</summary>
    public int restore_catfood_timestamp { get; private set; }

    public List<HeroPositionsInfo> hero_position_obj_list = [];
    public readonly List<event_handle_log_obj> event_handle_log_obj_list = [];

    /// <summary>All that the run has brought so far.</summary>
    public Dictionary<int, int> all_reward_item_dic = [];

    /// <summary>Buffs from the soups that witches have cooked during the run.</summary>
    public List<int> allBuffList = [];

    /// <summary>The last event that was answered, as the diary tells it.</summary>
    public event_handle_log_obj answered { get; private set; } = new();

    /// <summary>Whether the last event was a lost fight: there are no cheers at the end of such a run.</summary>
    public bool IsBeaten =>
        answered.event_args is [Expeditions.No] && expedition_event_content.Get(answered.event_id)?.type == Expeditions.Fight;

    public ExpeditionState expeditionState { get; private set; }

    /// <summary>
    /// The server's state when the current phase began; null after a new sign-in, so that the run resumes where the server says.
    /// </summary>
    (int State, int Round, int Event)? began;

    /// <summary>
    /// Whether the run is no longer where the current phase began: an answer was lost, or it was continued elsewhere.
    /// </summary>
    public bool HasMovedOn => (state, round_id, event_id) != began;

    /// <summary>Whether the next event walks in; otherwise it is there at once.</summary>
    public bool IsMoveEnter { get; private set; } = true;

    /// <summary>Whether the player may change the heroes' places: while they rest, and before a kitten or a fight.</summary>
    public bool IsMoveCatPosition => expeditionState == ExpeditionState.ExploreReady
        || expeditionState == ExpeditionState.ExploreEventRun
        && expedition_event_content.Get(event_id)?.type is Expeditions.Kitten or Expeditions.Fight;

    public void OnInit()
    {
        began = null;
        var row = gameplay_manage.Get(Openings.Expedition);
        catfood_max = row?.ticket_limit ?? 0;
        restore_catfood_timestamp = row?.ticket_restore.At(1) ?? 0;
    }

    public void SetExpeditionState(ExpeditionState next) => (expeditionState, began) = (next, (state, round_id, event_id));

    public void SetInfo(S2cExpeditionGetInfo info)
    {
        (lv, exp, state, event_id, hero_queue_id, explore_acc_value) =
            (info.lv, info.exp, info.state, info.event_id, info.hero_queue_id, info.explore_acc_value);
        round_id = state == NoRun ? 0 : info.round_id;
        Trail = Expeditions.Trail(TableSet.Current, lv, exp, info.event_handle_log_obj_list);
        (left_hero_star_up_times, catfood) = (info.left_hero_star_up_times, info.catfood);
        (left_diamond_buy_times, left_ad_buy_times) = (info.left_diamond_buy_times, info.left_ad_buy_times);
        start_restore_catfood_timestamp = info.start_restore_catfood_timestamp + restore_catfood_timestamp;
        hero_position_obj_list = info.hero_position_obj_list;
        all_reward_item_dic = [];
        AddRewards(info.total_reward_item_list);
        if (HasMovedOn) Resume();
        event_handle_log_obj_list.Clear();
        SetRecordInfo(new event_handle_log_obj { round_id = 1 });
        foreach (var line in info.event_handle_log_obj_list.OrderBy(line => line.round_id))
        {
            SetRecordInfo(new event_handle_log_obj { round_id = line.round_id, event_id = line.event_id });
            if (line.event_args.Count == 0) continue;
            answered = line.Copy();
            answered.reward_item_list = GameHelp.GetServerRewardItemInfos(line.reward_item_list);
            SetRecordInfo(answered);
        }
        // In the first round an empty list counts, too: if the answer that began the run was lost, the old list is the last run's.
        if (round_id <= 1 || info.total_buff_list.Count > 0) allBuffList = info.total_buff_list;
        EventName.MaincopyExpeditionRefresh.Raise();
    }

    /// <summary>Goes on where the server is. An event that was already met doesn't walk in again.</summary>
    public void Resume()
    {
        IsMoveEnter = state != EventWaits;
        expeditionState = state switch
        {
            NoRun or 1 => ExpeditionState.Ready,
            2 => ExpeditionState.ExploreReady,
            EventWaits => ExpeditionState.ExploreEventStar,
            SettlementWaits => ExpeditionState.ExploreEventSettlement,
            _ => expeditionState,
        };
    }

    /// <summary>Makes the event appear where it is, without walking in.</summary>
    public void AppearAtOnce() => IsMoveEnter = false;

    /// <summary>Begins a run: nothing of the one before counts.</summary>
    public void OnStarted(int heroQueueId)
    {
        (allBuffList, hero_queue_id) = ([], heroQueueId);
        EventName.ExpeditionStart.Raise();
    }

    /// <summary>Adds a line to the diary; one without an event tells that the cats set out.</summary>
    public void SetRecordInfo(event_handle_log_obj line)
    {
        event_handle_log_obj_list.Add(line.Copy());
        EventName.ExpeditionRefreshRecord.Raise();
    }

    void AddRewards(List<itemInfo> items)
    {
        foreach (var item in items) all_reward_item_dic[item.id] = all_reward_item_dic.GetValueOrDefault(item.id) + item.num;
    }

    public List<itemInfo> GetAllItemInfos() => [.. all_reward_item_dic.Select(item => new itemInfo(item.Key, item.Value))];

    public HeroPositionsInfo? GetHeroPositionInfo(int heroId) => hero_position_obj_list.Find(hero => hero.id == heroId);

    public void SetNextRestoreCatfoodTimestamp() =>
        start_restore_catfood_timestamp = GameHelp.GetCurrentTimeStamp() + restore_catfood_timestamp;

    /// <summary>Begins the next wait for cat food. Several may have passed unnoticed, so it is counted from the last one's end.</summary>
    public void BeginNextPeriod()
    {
        long late = GameHelp.GetCurrentTimeStamp() - start_restore_catfood_timestamp;
        start_restore_catfood_timestamp += (late / restore_catfood_timestamp + 1) * restore_catfood_timestamp;
    }

    /// <summary>Takes over what the server has decided on the player's answer.</summary>
    public void OnHandled(ExpeditionHandleEvent asked, S2cExpeditionHandleEvent info)
    {
        AddRewards(info.reward_item_list);
        // At the end of a run the settlement shows everything.
        var show = state == SettlementWaits ? [] : GameHelp.GetServerRewardItemInfos(info.reward_item_list);
        answered = new()
        {
            round_id = round_id, event_id = event_id, event_args = asked.event_args ?? [],
            reward_item_list = show, buff_list = info.buff_list, event_handled_args = info.event_handled_args,
        };
        round_id = info.round_id;
        int kind = expedition_event_content.Get(event_id)?.type ?? 0;
        // The gambler's game shows its own result.
        if (kind == Expeditions.Gambler && info.event_handled_args is [var outcome, ..])
        {
            EventName.ExpeditionSpecialEventChange.Raise(new InviteEvent(outcome, show));
            return;
        }
        if (kind == Expeditions.Witch) allBuffList.AddRange(info.buff_list);
        EventName.ExpeditionHandleEvent.Raise(show);
    }

    public void OnStateChanged(int next)
    {
        state = next;
        IsMoveEnter = true;
        if (next == SettlementWaits) expeditionState = ExpeditionState.ExploreEventSettlement;
        if (next == NoRun) round_id = 0;
    }

    /// <summary>Moves a hero to another station; the one there takes its place.</summary>
    public void OnMoved(int from, int to)
    {
        foreach (var hero in hero_position_obj_list)
            if (hero.position == from) hero.position = to;
            else if (hero.position == to) hero.position = from;
    }

    public void OnStarRaised(int heroId)
    {
        left_hero_star_up_times--;
        if (GetHeroPositionInfo(heroId) is { } hero) hero.star++;
        EventName.ExpeditionLvupHero.Raise();
    }

    public void OnGivenUp()
    {
        left_hero_star_up_times = expedition.Get(lv)?.star_number ?? 0;
        all_reward_item_dic.Clear();
        (allBuffList, hero_queue_id) = ([], 0);
        EventName.ExpeditionGiveup.Raise();
    }
}
