using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Rewards for time spent in the game today, measured by its heartbeats.</summary>
sealed class OnlineRewards : Feature
{
    /// <summary>Seconds after which the time is counted again, and after which a silent player counts as away.</summary>
    const int Step = 60, Away = 3 * Step;

    /// <summary>Clocks on both sides may differ by this.</summary>
    const int Tolerance = 2;

    public int seconds;
    public long noted;
    public List<int> taken = [];

    protected override void NewDay()
    {
        CountTime();
        var forgotten = Tables.All<online_reward>().Where(row => IsDue(row) && !taken.Contains(row.id))
            .SelectMany(row => Goods.Of(row.reward));
        if (Player.Get<Functions>().IsOpen(Openings.OnlineRewards)) Player.Get<Mail>().SendForgotten(forgotten);
        seconds = 0;
        taken = [];
    }

    public override void SignedIn() => noted = Now;

    public override void PushState() =>
        Player.Push(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info, Info());

    /// <summary>Does nothing: a game that reconnects asks for <see cref="Info"/> by itself.</summary>
    public override void PushMissed() { }

    [Handles(Protocol.GameWay.proto_mod, Protocol.GameWay.heart)]
    Heartbeat Beat()
    {
        if (Now - noted is < 0 or >= Step)
        {
            CountTime();
            Player.Get<Town>().PushGathered();
        }
        Player.Get<Journey>().PushRestored();
        Player.Get<Mail>().RemoveExpired();
        return new(Now);
    }

    [Handles(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info)]
    s2c_online_reward_get_info Info()
    {
        CountTime();
        return new() { onlined_time = seconds, collected_reward_list = taken };
    }

    [Handles(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_collect_reward)]
    void Collect(c2s_online_reward_collect_reward ask)
    {
        CountTime();
        Refuse.Unless(ask.reward_id_list is { Count: > 0 }, Refusal.NotPossible);
        foreach (int id in ask.reward_id_list)
        {
            var row = Tables.Get<online_reward>(id).OrUnknown();
            TakeOnce(taken, id, IsDue(row), row.reward, SourceType.OnlineReward);
        }
    }

    /// <summary>For developers: adds seconds that the player hasn't spent.</summary>
    public void Add(int more)
    {
        seconds += more;
        PushState();
    }

    bool IsDue(online_reward row) => seconds + Tolerance >= row.need_time;

    void CountTime()
    {
        if (Now - noted is >= 0 and < Away) seconds += (int)(Now - noted);
        noted = Now;
    }
}
