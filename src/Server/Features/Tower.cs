using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The tower, floor by floor.</summary>
sealed class Tower() : TicketMode(Openings.Tower)
{
    public override void TellNewDay() => Player.Push(Towers.proto_mod, Towers.proto_tower_get_info, Info());

    [Handles(Towers.proto_mod, Towers.proto_tower_get_info)]
    TowerGetInfo Info() => new()
    {
        pass_highest_layer_id = 0, current_layer_challenged_times = 0, left_tickets = tickets,
        left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
        queue_starup_times = Tables.Get<tower>(1)?.star_number ?? 0,
    };

    protected override void TellTickets() =>
        Player.Push(Towers.proto_mod, Towers.proto_tower_update_tickets, new TowerUpdateTickets { left_tickets = tickets });
}
