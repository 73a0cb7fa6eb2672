using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Matches against other players' line-ups, in seasons of a week. Players who never fight here are left alone.</summary>
sealed class Arena() : TicketMode(Openings.Arena)
{
    /// <summary>Matches kept, rivals offered, how many of the nearest they are drawn from, and how many attack overnight.</summary>
    const int Kept = 20, Offered = 5, Near = 8, Visitors = 2;

    /// <summary>
    /// Factor on the player's power when the server draws a result. Players win half of the matches that they play
    /// against rivals with this much more power, and skipping shouldn't cost wins.
    /// </summary>
    const double Edge = 1.1;

    static readonly int firstWeek = Calendar.WeekOf(new DateOnly(2026, 1, 5).DayNumber);

    public int points = ArenaMatches.FirstPoints, best = ArenaMatches.FirstPoints, season;

    /// <summary>Matches this season, and the boxes taken for them.</summary>
    public int matches;
    public List<int> boxes = [];

    /// <summary>Tiers whose reward was taken; each pays only once ever.</summary>
    public List<int> tiers = [];

    /// <summary>The rivals offered last.</summary>
    long[] offered = [];

    /// <summary>The last matches, the latest first.</summary>
    public List<FightRetObj> log = [];
    /// <summary>The number of the latest match; 0 until the player has fought here.</summary>
    public long last;

    /// <summary>Where each hero of the first line-up stands in matches.</summary>
    public Dictionary<int, int> places = [];

    /// <summary>The other players' points, where they have changed.</summary>
    public Dictionary<long, int> others = [];

    int Season => SeasonOf(Calendar.Today);

    IReadOnlyList<Contestant> Others => Player.Get<Ranking>().Others;
    Contestant Me => Player.Get<Ranking>().Me();

    static int SeasonOf(int day) => Calendar.WeekOf(day) - firstWeek + 1;

    /// <summary>
    /// Pays for each day that has passed and each season that has ended, as far back as letters are kept. Meanwhile the others
    /// have fought each other, and the player's line-up.
    /// </summary>
    protected override void NewDay()
    {
        base.NewDay();
        int today = Calendar.Today, from = today - Math.Min(DaysPassed, Mail.DaysKept);
        while (from < today)
        {
            // Up to today, or to the end of the season
            int until = Math.Min(today, Calendar.NextWeek(from));
            if (last > 0) Settle(Mail.ArenaDay, tier => tier.day_reward, times: until - from);
            if (season != SeasonOf(until)) EndSeason(SeasonOf(until));
            from = until;
        }
        var order = Others.OrderBy(one => PointsOf(one.Id)).ToArray();
        for (int i = Calendar.Today % 2; i + 1 < order.Length; i += 2) Meet(order[i], order[i + 1]);
        if (last == 0) return;
        foreach (var visitor in Nearest(Visitors)) AddToLog(Meet(visitor, Me));
    }

    void Settle(int letter, Func<arena_tier, int[][]> reward, int times, params IEnumerable<itemInfo> more)
    {
        int place = PlaceIn(Order());
        if (ArenaTiers.Of(Tables.All<arena_tier>(), points).Tier is { } tier)
        {
            var pay = ArenaTiers.Settlement(reward(tier), ArenaTiers.Bonus(Tables.All<arena_rank_add>(), place));
            Player.Get<Mail>()
                .Send(letter, Goods.Merged([.. pay.Select(item => new itemInfo(item.id, times * item.num)), .. more]), $"{place}");
        }
    }

    /// <summary>
    /// Ends the season and begins the next. Rewards not taken yet come by letter. The player's points return halfway to the
    /// start, the others' all the way.
    /// </summary>
    void EndSeason(int next)
    {
        if (last > 0)
        {
            var reached = Tables.All<arena_tier>().Where(tier => best >= tier.integral && !tiers.Contains(tier.id)).ToList();
            var forgotten = Tables.All<arena_attend_reward>().Where(box => matches >= box.number && !boxes.Contains(box.id))
                .Select(box => box.reward)
                .Concat(reached.Select(tier => tier.tier_one_reward));
            Settle(Mail.ArenaSeason, tier => tier.week_reward, times: 1, forgotten.SelectMany(reward => Goods.Of(reward)));
            tiers.AddRange(reached.Select(tier => tier.id));
        }
        season = next;
        points = best = (points + ArenaMatches.FirstPoints) / 2;
        matches = 0;
        boxes.Clear();
        others.Clear();
    }

    public override void PushState() => Player.Push(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_info, Info());

    protected override void PushTickets() =>
        Player.Push(ArenaInfo.proto_mod, ArenaInfo.proto_arena_tickets_update, new NetArenaTicketsUpdateInfo { tickets = tickets });

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_info)]
    NetArenaInfo Info() => new()
    {
        arena_coin = Player.Owned(Goods.RingMedals), points = points, highest_points = best, challenged_times = matches,
        collected_challenge_reward_id_list = boxes, collected_tie_reward_id_list = tiers, challenge_log_list = log,
        fight_queue = [.. places.Select(hero => new iikv(hero.Value, hero.Key))],
        tickets = tickets, left_pay_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts, season_index = Season,
        season_left_time = Calendar.UntilNextWeek,
    };

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_rank)]
    NetArenaRankInfo Board()
    {
        var order = Order();
        return new() { rank_list = order, ranking = PlaceIn(order), Points = points };
    }

    /// <summary>Rivals near the player's points, preferably others than last time.</summary>
    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_fight_list)]
    NetArenaFightListInfo Rivals()
    {
        Contestant[] near = [.. Nearest(Near)];
        Player.World.Random.Shuffle(near);
        near = [.. near.OrderBy(one => offered.Contains(one.Id)).Take(Offered)];
        offered = [.. near.Select(one => one.Id)];
        return new() { fight_list = [.. near.Select(Card).OrderByDescending(one => one.points)] };
    }

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_areana_get_fight_role_info)]
    NetArenaFightRoleInfo Rival(SendArenaGetFightRoleInfo ask)
    {
        var rival = Find(ask.fight_role_id);
        // Rivals always stand in the same places.
        var stands = HeroPositionRule.Place(Tables, rival.LineUp, new Dictionary<int, int>(), new Random((int)rival.Id).Next);
        return new()
        {
            fight_role_info = new()
            {
                fight_role_base_info = Card(rival), hero_fight_queue_obj = rival.Team,
                fight_queue = [.. stands.Select(hero => new iikv(hero.Value, hero.Key))],
            },
        };
    }

    /// <summary>Records a match that the player has fought.</summary>
    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_challenge)]
    NetArenaPassFightInfo Challenge(SendArenaChallenge ask) =>
        Player.Get<BattleReports>().Once(ask, () => ApplyResult(Find(ask.def_role_id), ask.ret));

    /// <summary>Draws the result of a match that the player skips.</summary>
    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_pass_fight)]
    NetArenaPassFightInfo Skip(SendArenaPassFight ask) => ApplyResult(Find(ask.def_role_id), won: null);

    NetArenaPassFightInfo ApplyResult(Contestant rival, bool? won)
    {
        TakeTicket(SourceType.ArenaMatch);
        matches++;
        var match = Meet(Me, rival, won);
        match.is_looked = true;
        match.item_list = [ArenaMatches.Pay(match.win_role_id == Player.Id)];
        AddToLog(match);
        Player.Give(match.item_list, SourceType.ArenaMatch);
        Player.Get<Tasks>().Count(TaskEvent.ArenaFights);
        PushState();
        return new() { fight_ret_obj = match };
    }

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_look_fight_ret)]
    void Look(SendArenaLookFightRetInfo ask) => log.Find(match => match.uid == ask.fight_uid).OrUnknown().is_looked = true;

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_buy_tickets)]
    void BuyTicket(SendArenaBuyTickets ask)
    {
        Buy(ask.buy_type, SourceType.ArenaTicket);
        PushState();
    }

    /// <summary>Sets where the first line-up's heroes stand. The places come in the heroes' order.</summary>
    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_set_fight_queue)]
    void Arrange(SendArenaSetFightQueue ask)
    {
        int[] heroes = [.. Me.LineUp.Where(hero => hero != 0)];
        var asked = ask.fight_queue_pos_list ?? [];
        Refuse.Unless(asked.Count == heroes.Length && asked.Distinct().Count() == asked.Count
            && asked.TrueForAll(place => place is >= 0 and < HeroPositionRule.Places), Refusal.NotPossible);
        places = heroes.Zip(asked).ToDictionary(hero => hero.First, hero => hero.Second);
    }

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_collect_challenge_reward)]
    void TakeBox(SendArenaCollectChallengeReward ask)
    {
        var box = Tables.Get<arena_attend_reward>(ask.reward_id).OrUnknown();
        TakeOnce(boxes, box.id, matches >= box.number, box.reward, SourceType.ArenaReward);
    }

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_collect_tier_reward)]
    void TakeTier(SendArenaCollectTierReward ask)
    {
        var tier = Tables.Get<arena_tier>(ask.tier_id).OrUnknown();
        TakeOnce(tiers, tier.id, points >= tier.integral, tier.tier_one_reward, SourceType.ArenaReward);
    }

    /// <summary>Settles a match and changes the points of both. The winner is drawn by their strengths, unless it is known.</summary>
    FightRetObj Meet(Contestant attacker, Contestant defender, bool? won = null)
    {
        bool wins = won ?? Player.World.Random.NextDouble() < ArenaMatches.Odds(Strength(attacker), Strength(defender));
        var (winner, loser) = wins ? (attacker, defender) : (defender, attacker);
        var (gain, loss) = ArenaMatches.Stake(PointsOf(winner.Id), PointsOf(loser.Id));
        Change(winner.Id, gain);
        Change(loser.Id, -loss);
        return new()
        {
            atk_role = Card(attacker), atk_change_points = wins ? gain : -loss, def_role = Card(defender),
            def_change_points = wins ? -loss : gain, win_role_id = winner.Id,
        };
    }

    double Strength(Contestant one) => one.Id == Player.Id ? Edge * one.Power : one.Power;

    void AddToLog(FightRetObj match)
    {
        match.uid = ++last;
        log = [match, .. log.Take(Kept - 1)];
    }

    int PointsOf(long id) =>
        id == Player.Id ? points
        : others.TryGetValue(id, out int changed) ? changed
        : Tables.Get<arena_robot>((int)id)!.initial_points;

    void Change(long id, int by)
    {
        if (id != Player.Id) others[id] = PointsOf(id) + by;
        else best = Math.Max(best, points += by);
    }

    FightRoleBaseInfo Card(Contestant one) =>
        new() { role_id = one.Id, name = one.Name, head_id = one.Head, points = PointsOf(one.Id), hero_queue_power = one.Power };

    /// <summary>Ranks all players by their points; the player comes first among equals.</summary>
    List<FightRoleBaseInfo> Order()
    {
        List<FightRoleBaseInfo> order = [.. Others.Prepend(Me).Select(Card).OrderByDescending(one => one.points)];
        for (int i = 0; i < order.Count; i++) order[i].ranking = i + 1;
        return order;
    }

    /// <summary>The player's place, from 1.</summary>
    int PlaceIn(List<FightRoleBaseInfo> order) => order.FindIndex(one => one.role_id == Player.Id) + 1;

    IEnumerable<Contestant> Nearest(int count) => Others.OrderBy(one => Math.Abs(PointsOf(one.Id) - points)).Take(count);

    Contestant Find(long id) => Others.FirstOrDefault(one => one.Id == id).OrUnknown();
}
