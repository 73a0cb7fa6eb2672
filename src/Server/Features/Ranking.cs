using System.Text.Json.Serialization;
using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Rankings, and their goals: once any player has reached one, it pays every player.</summary>
sealed class Ranking : Feature
{
    /// <summary>The day on which the player and the others began.</summary>
    public int start;

    /// <summary>Who reached each goal first.</summary>
    public Dictionary<int, long> reached = [];
    public List<int> taken = [];

    (int Day, List<Contestant> All) others;

    /// <summary>The other players in the rankings. They change only overnight.</summary>
    [JsonIgnore]
    public IReadOnlyList<Contestant> Others
    {
        get
        {
            if (others.Day != Calendar.Today) others = (Calendar.Today, [.. Strays.After(Tables, Calendar.Today - start + 1)]);
            return others.All;
        }
    }

    /// <summary>Checks the goals for the other players, who got further overnight.</summary>
    protected override void NewDay()
    {
        if (start == 0) start = Calendar.Today;
        CheckGoals(Others);
    }

    public override void PushMissed()
    {
        foreach (var goal in Tables.All<rank_object>())
            if (reached.ContainsKey(goal.id)) PushGoal(goal);
    }

    /// <summary>Checks whether the player has reached a goal.</summary>
    public void CheckGoals() => CheckGoals([]);

    [Handles(RankInfo.proto_mod, RankInfo.proto_get_rank_info)]
    NetRankInfo Board(SendGetRankInfo ask)
    {
        Tables.Get<rank_total>(ask.rank_id).OrUnknown();
        var me = Me();
        // Among equals, the player comes first.
        var order = Others.Prepend(me).OrderByDescending(one => Score(one, ask.rank_id)).Select((one, i) => new SendRankRoleInfo
        {
            role_base_info = one.Card, ranking = i + 1, score = Score(one, ask.rank_id),
        }).ToList();
        return new()
        {
            rank_role_info_list = [.. order.Where(one => one.ranking >= ask.begin_ranking && one.ranking <= ask.end_ranking)],
            ranking = order.Find(one => one.role_base_info.role_id == me.Id)!.ranking, score = Score(me, ask.rank_id),
        };
    }

    /// <summary>Lists the goals that have been reached.</summary>
    [Handles(RankInfo.proto_mod, RankInfo.proto_get_target_reward_info)]
    NetRankRewardInfo Goals(SendGetRankRewardInfo ask)
    {
        Tables.Get<rank_total>(ask.rank_id).OrUnknown();
        return new()
        {
            rank_target_reward_info_list =
                [.. Tables.All<rank_object>().Where(goal => goal.rank_id == ask.rank_id && reached.ContainsKey(goal.id)).Select(State)],
        };
    }

    [Handles(RankInfo.proto_mod, RankInfo.proto_collect_target_reward)]
    void Collect(SendCollectRankRewardInfo ask)
    {
        var goal = Tables.Get<rank_object>(ask.reward_id).OrUnknown();
        TakeOnce(taken, goal.id, reached.ContainsKey(goal.id), goal.reward, SourceType.RankGoal);
    }

    [Handles(MirrorRoleInfo.proto_mod, MirrorRoleInfo.proto_get_role_mirror)]
    NetMirrorRoleInfo Profile(SendMirrorRoleInfo ask) => Find(ask.target_id).OrUnknown().Profile;

    void CheckGoals(IEnumerable<Contestant> others)
    {
        List<Contestant> all = [Me(), .. others];
        foreach (var goal in Tables.All<rank_object>())
        {
            if (reached.ContainsKey(goal.id) || all.MaxBy(one => Score(one, goal.rank_id)) is not { } best
                || Score(best, goal.rank_id) < goal.condition) continue;
            reached[goal.id] = best.Id;
            PushGoal(goal);
        }
    }

    void PushGoal(rank_object goal) =>
        Player.Push(RankInfo.proto_mod, RankInfo.proto_rank_notify_new_target_reward,
            new NetUpdateRankRewardInfo { rank_target_reward_info = State(goal) });

    SendRankRewardInfo State(rank_object goal) => new()
    {
        reward_id = goal.id, is_collected = taken.Contains(goal.id),
        role_base_info_list = Find(reached[goal.id]) is { } first ? [first.Card] : [],
    };

    Contestant? Find(long id) => id == Player.Id ? Me() : Others.FirstOrDefault(one => one.Id == id);

    public Contestant Me()
    {
        var (role, heroes, owner) = (Player.Get<Role>(), Player.Get<Heroes>(), new HeroOwner(Player));
        return new(Player.Id, PlayerNames.Shown(role.name), role.head, role.lv, heroes.owned.Count, owner.LineUp, Contestant.PowerOf(owner),
            Player.Get<Campaign>().highest, Player.Get<Tower>().highest)
        { Best = heroes.lineUps.Max(lineUp => Contestant.PowerOf(new HeroOwner(Player, lineUp))) };
    }

    static int Score(Contestant one, int board) => (RankingType)board switch
    {
        RankingType.CombatRanking => one.Best,
        RankingType.MainStageRanking => one.Level,
        RankingType.TowerChallengeRanking => one.Floor,
        _ => 0,
    };
}
