using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>The tower, floor by floor.</summary>
sealed class Tower() : TicketMode(Openings.Tower)
{
    /// <summary>The highest floor passed; 0 at first.</summary>
    public int highest;

    /// <summary>Stars handed out for the next floor, by place in the line-up. They last until it is won.</summary>
    public Dictionary<int, int> stars = [];

    /// <summary>Floors whose box was taken.</summary>
    public List<int> boxes = [];

    tower Next => Tables.Get<tower>(TowerFloors.Next(highest, Tables.All<tower>().Count))!;
    int StarsLeft => Math.Max(0, Next.star_number - stars.Values.Sum());

    public override void PushState() => Player.Push(Towers.proto_mod, Towers.proto_tower_get_info, Info());

    [Handles(Towers.proto_mod, Towers.proto_tower_get_info)]
    TowerGetInfo Info() => new()
    {
        pass_highest_layer_id = highest, current_layer_challenged_times = 0, left_tickets = tickets,
        left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
        queue_starup_times = StarsLeft, queue_starlv_list = [.. stars.Select(star => new iikv(star.Value, star.Key))],
        collected_layer_list = boxes,
    };

    [Handles(Towers.proto_mod, Towers.proto_tower_buy_ticket)]
    void BuyTicket(TowerBuyTicket ask) => Buy(ask.buy_type, SourceType.TowerTicket);

    [Handles(Towers.proto_mod, Towers.proto_queue_star_up_times)]
    void HandOutStar(TowerStarupQueue ask)
    {
        Refuse.Unless(ask.pos is >= 1 and <= 5, Refusal.Unknown);
        int given = stars.GetValueOrDefault(ask.pos);
        Refuse.Unless(StarsLeft > 0 && TowerFloors.Start(Tables.All<tower>(), highest)!.start_cat + given < Next.star_max, Refusal.UsedUp);
        stars[ask.pos] = given + 1;
    }

    [Handles(Towers.proto_mod, Towers.proto_tower_reset_queue_star)]
    void TakeStarsBack() => stars.Clear();

    [Handles(Towers.proto_mod, Towers.proto_tower_receive_progress_reward)]
    void TakeBox(TowerRewardLayid ask)
    {
        var floor = Tables.Get<tower>(ask.layer_id).OrUnknown();
        TakeOnce(boxes, floor.id, TowerFloors.BoxWaits(floor, highest, boxes), floor.progress_reward, SourceType.TowerChestAcquired);
    }

    [Handles(Towers.proto_mod, Towers.proto_tower_pass)]
    TowerPasslayerData Pass(TowerPass ask) => Player.Get<BattleReports>().Once(ask, () => ApplyResult(ask));

    TowerPasslayerData ApplyResult(TowerPass ask)
    {
        var floor = Tables.Get<tower>(ask.layer_id).OrUnknown();
        Refuse.Unless(floor.id <= highest + 1, Refusal.Locked);
        var tasks = Player.Get<Tasks>();
        tasks.Count(TaskEvent.TowerFights);
        // A lost floor is free: the tower is about trying out line-ups and stars.
        if (ask.round < floor.round_number) return new() { pass_highest_layer_id = highest };
        TakeTicket(SourceType.TowerFloor);
        bool first = floor.id > highest;
        var next = Next;
        highest = Math.Max(highest, floor.id);
        // The top floor has none above it: it stays the next one, and keeps its stars.
        if (Next != next) stars.Clear();
        tasks.Reach(TaskEvent.TowerFloor, highest);
        var (rewards, firstRewards) = Win([.. Goods.Of(floor.base_reward), .. TowerFloors.Extra(floor)], floor.random_reward,
            first ? floor.first_reward : [], SourceType.TowerFloor);
        // Pushes everything: the next floor has stars of its own to hand out.
        PushState();
        return new() { pass_highest_layer_id = highest, item_list = rewards, first_pass_item_list = firstRewards };
    }

    /// <summary>For developers: passes all floors up to this one.</summary>
    public void Skip(tower floor)
    {
        highest = Math.Max(highest, floor.id);
        Player.Get<Tasks>().Reach(TaskEvent.TowerFloor, highest);
        PushState();
    }

    protected override void PushTickets() =>
        Player.Push(Towers.proto_mod, Towers.proto_tower_update_tickets, new TowerUpdateTickets { left_tickets = tickets });
}
