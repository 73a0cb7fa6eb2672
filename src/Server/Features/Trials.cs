using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The temple's trials.</summary>
sealed class Trials() : TicketMode(Openings.Trials)
{
    /// <summary>The last trial passed; 0 at first.</summary>
    public int highest;

    public override void PushState() => Player.Push(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_get_info, Info());

    [Handles(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_get_info)]
    s2c_temple_trials_get_info Info() => new()
    {
        tickets = tickets, left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts, pass_highest_level_id = highest,
    };

    [Handles(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_buy_ticket)]
    void BuyTicket(c2s_temple_trials_buy_ticket ask) => Buy(ask.buy_type, SourceType.TrialTicket);

    [Handles(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_pass_level)]
    s2c_temple_trials_pass_level Pass(c2s_temple_trials_pass_level ask) => Player.Get<BattleReports>().Once(ask, () => ApplyResult(ask));

    s2c_temple_trials_pass_level ApplyResult(c2s_temple_trials_pass_level ask)
    {
        var trial = Tables.Get<temple_trials>(ask.level_id).OrUnknown();
        Refuse.Unless(trial.id <= highest || trial.pre_copy == highest, Refusal.Locked);
        TakeTicket(SourceType.Trial);
        if (!ask.is_win) return new() { pass_highest_level_id = highest };
        bool first = trial.id > highest;
        highest = Math.Max(highest, trial.id);
        var (rewards, firstRewards) =
            Win(Goods.Of(trial.base_reward), trial.random_reward, first ? trial.first_reward : [], SourceType.Trial);
        return new() { pass_highest_level_id = highest, item_list = rewards, first_pass_item_list = firstRewards };
    }

    /// <summary>For developers: passes all trials up to this one.</summary>
    public void Skip(temple_trials trial)
    {
        highest = Math.Max(highest, trial.id);
        PushState();
    }

    protected override void PushTickets() => Player.Push(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_update_tickets,
        new s2c_temple_trials_update_tickets { tickets = tickets });
}
