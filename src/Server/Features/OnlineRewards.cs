using Starstack.Tables;

namespace Starstack.Server;

/// <summary>Rewards for time spent in the game today, measured by its heartbeats.</summary>
sealed class OnlineRewards : Feature
{
    /// <summary>Seconds between two notes of the time, and the silence that counts as away.</summary>
    const int Step = 60, Away = 3 * Step;

    /// <summary>Clocks on both sides may differ by this.</summary>
    const int Tolerance = 2;

    public int seconds;
    public long noted;
    public List<int> taken = [];

    protected override void NewDay()
    {
        Note();
        var forgotten = Tables.All<online_reward>().Where(row => IsDue(row) && !taken.Contains(row.id)).SelectMany(row => Goods.Of(row.reward));
        if (Player.Get<Functions>().IsOpen(Openings.OnlineRewards)) Player.Get<Mail>().SendForgotten(forgotten);
        seconds = 0;
        taken = [];
    }

    public override void SignedIn() => noted = Now;

    public override void TellState() =>
        Player.Push(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info, Info());

    /// <summary>Nothing: a game that comes back asks for <see cref="Info"/> by itself.</summary>
    public override void TellAgain() { }

    [Handles(Protocol.GameWay.proto_mod, Protocol.GameWay.heart)]
    Heartbeat Beat()
    {
        if (Now - noted is < 0 or >= Step)
        {
            Note();
            Player.Get<Town>().TellGathered();
        }
        Player.Get<Journey>().TellRestored();
        Player.Get<Mail>().RemoveExpired();
        return new(Now);
    }

    [Handles(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_get_info)]
    s2c_online_reward_get_info Info()
    {
        Note();
        return new() { onlined_time = seconds, collected_reward_list = taken };
    }

    [Handles(Protocol.OnlineRewardGetInfo.proto_mod, Protocol.OnlineRewardGetInfo.proto_online_reward_collect_reward)]
    void Collect(c2s_online_reward_collect_reward ask)
    {
        Note();
        Refuse.Unless(ask.reward_id_list is { Count: > 0 }, Refusal.NotPossible);
        foreach (int id in ask.reward_id_list)
        {
            var row = Tables.Get<online_reward>(id).OrUnknown();
            TakeOnce(taken, id, IsDue(row), row.reward, SourceType.OnlineReward);
        }
    }

    /// <summary>For developers: time that the player hasn't spent.</summary>
    public void Add(int more)
    {
        seconds += more;
        TellState();
    }

    bool IsDue(online_reward row) => seconds + Tolerance >= row.need_time;

    void Note()
    {
        if (Now - noted is >= 0 and < Away) seconds += (int)(Now - noted);
        noted = Now;
    }
}
