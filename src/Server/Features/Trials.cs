using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The temple's trials.</summary>
sealed class Trials() : TicketMode(Openings.Trials)
{
    public override void TellNewDay() => Player.Push(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_get_info, Info());

    [Handles(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_get_info)]
    s2c_temple_trials_get_info Info() => new()
    {
        tickets = tickets, left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
    };

    protected override void TellTickets() => Player.Push(TempleTrials.proto_mod, TempleTrials.proto_temple_trials_update_tickets,
        new s2c_temple_trials_update_tickets { tickets = tickets });
}
