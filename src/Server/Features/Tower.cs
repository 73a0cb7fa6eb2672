using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The tower, floor by floor.</summary>
sealed class Tower() : TicketMode(Openings.Tower)
{
    /// <summary>The highest floor passed; 0 at first.</summary>
    public int highest;

    public override void TellNewDay() => Player.Push(Towers.proto_mod, Towers.proto_tower_get_info, Info());

    [Handles(Towers.proto_mod, Towers.proto_tower_get_info)]
    TowerGetInfo Info() => new()
    {
        pass_highest_layer_id = highest, current_layer_challenged_times = 0, left_tickets = tickets,
        left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
        queue_starup_times = Tables.Get<tower>(1)?.star_number ?? 0,
    };

    [Handles(Towers.proto_mod, Towers.proto_tower_pass)]
    TowerPasslayerData Pass(TowerPass ask) => Player.Get<BattleReports>().Once(ask, () => Book(ask));

    TowerPasslayerData Book(TowerPass ask)
    {
        var floor = Tables.Get<tower>(ask.layer_id).OrUnknown();
        Refuse.Unless(floor.id <= highest + 1, Refusal.Locked);
        var tasks = Player.Get<Tasks>();
        tasks.Count(TaskEvent.TowerFights);
        // A lost floor costs and brings nothing.
        if (ask.round < floor.round_number) return new() { pass_highest_layer_id = highest };
        bool first = floor.id > highest;
        highest = Math.Max(highest, floor.id);
        tasks.Reach(TaskEvent.TowerFloor, highest);
        var (rewards, firstRewards) = Win([.. Goods.Of(floor.base_reward), .. TowerFloors.Extra(floor)], first ? floor.first_reward : [], Source.TowerFloor);
        return new() { pass_highest_layer_id = highest, item_list = rewards, first_pass_item_list = firstRewards };
    }

    /// <summary>For developers: all floors up to one are passed.</summary>
    public void Skip(tower floor)
    {
        highest = Math.Max(highest, floor.id);
        Player.Get<Tasks>().Reach(TaskEvent.TowerFloor, highest);
        TellNewDay();
    }

    protected override void TellTickets() =>
        Player.Push(Towers.proto_mod, Towers.proto_tower_update_tickets, new TowerUpdateTickets { left_tickets = tickets });
}
