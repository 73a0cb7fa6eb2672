using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>Fights against other players' line-ups, in seasons of a week.</summary>
sealed class Arena() : TicketMode(Openings.Arena)
{
    static readonly int firstDay = new DateOnly(2026, 1, 5).DayNumber;

    public override void TellNewDay() => Player.Push(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_info, Info());

    [Handles(ArenaInfo.proto_mod, ArenaInfo.proto_arena_get_info)]
    NetArenaInfo Info()
    {
        const int week = 7, daySeconds = 24 * 3600;
        int today = Player.World.Today - firstDay;
        return new()
        {
            tickets = tickets, left_pay_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
            season_index = today / week + 1,
            season_left_time = (week - today % week) * daySeconds - (int)Player.World.Settings.Clock.GetLocalNow().TimeOfDay.TotalSeconds,
        };
    }

    protected override void TellTickets() =>
        Player.Push(ArenaInfo.proto_mod, ArenaInfo.proto_arena_tickets_update, new NetArenaTicketsUpdateInfo { tickets = tickets });
}
