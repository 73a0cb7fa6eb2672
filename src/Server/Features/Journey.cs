using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The expedition; its tickets are cat food.</summary>
sealed class Journey() : TicketMode(Openings.Expedition)
{
    public long since;

    protected override void Begin() => since = Now;

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_getnfo)]
    S2cExpeditionGetInfo Info() => new()
    {
        lv = 1, catfood = tickets, left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
        start_restore_catfood_timestamp = (int)since, left_hero_star_up_times = Tables.Get<expedition>(1)?.star_number ?? 0,
    };

    protected override void TellTickets() =>
        Player.Push(Expedition.proto_mod, Expedition.proto_expedition_update_catfood, new S2cExpeditionUpdateCatfood { catfood = tickets });
}
