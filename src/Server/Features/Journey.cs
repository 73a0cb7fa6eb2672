using Starstack.Tables;
using static Starstack.Tables.Protocol;

namespace Starstack.Server;

/// <summary>
/// The expedition; its tickets are cat food, which is restored over time. What an event brings belongs to the player at once,
/// so runs can last for days and be given up without loss.
/// </summary>
sealed class Journey() : TicketMode(Openings.Expedition)
{
    const int ChestDrop = 352;

    public int lv = 1, exp;

    /// <summary>The progress of all runs towards the next chest.</summary>
    public int explored;

    /// <summary>When the current period of cat food began.</summary>
    public long since;

    public Walk walk = new();

    int Period => Rules.ticket_restore[1];
    expedition Trail => Tables.Get<expedition>(Expeditions.Trail(Tables, lv, exp, walk.diary))!;
    int Threshold => Tables.Number(SundryRows.ExpeditionChest);
    Random Random => Player.World.Random;

    protected override void Begin() => (tickets, since) = (Rules.ticket_limit, Now);

    protected override void Refill() { }

    public override void PushState() => Push(Expedition.proto_expedition_getnfo, Info());

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_getnfo)]
    S2cExpeditionGetInfo Info()
    {
        Restore();
        return new()
        {
            lv = lv, exp = exp, explore_acc_value = explored,
            catfood = tickets, left_diamond_buy_times = leftForDiamonds, left_ad_buy_times = leftForAdverts,
            start_restore_catfood_timestamp = (int)since,
            state = (int)walk.state, round_id = walk.round, hero_queue_id = walk.lineUp, left_hero_star_up_times = walk.starsLeft,
            hero_position_obj_list = walk.heroes,
            event_id = walk.diary.LastOrDefault()?.event_id ?? 0, event_handle_log_obj_list = walk.diary, total_reward_item_list = Found(),
            total_buff_list = walk.soups,
        };
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_start)]
    void Start(ExpeditionStar ask)
    {
        var lineUps = Player.Get<Heroes>().lineUps;
        Refuse.Unless(walk.state == WalkState.AtHome && ask.hero_queue_id >= 1 && ask.hero_queue_id <= lineUps.Count, Refusal.NotPossible);
        List<HeroPositionsInfo> heroes = [.. lineUps[ask.hero_queue_id - 1]
            .Select((hero, place) => new HeroPositionsInfo { position = place + 1, id = hero, star = 1 }).Where(hero => hero.id != 0)];
        Refuse.Unless(heroes.Count > 0, Refusal.NotPossible);
        walk = new()
        {
            state = WalkState.Ready, round = 1, lineUp = ask.hero_queue_id, heroes = heroes, starsLeft = Expeditions.Stars(Trail, heroes),
        };
        // The reply is empty: the game learns from this push how the run begins.
        PushState();
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_lvup_hero)]
    void RaiseHero(ExpeditionLvupHero ask)
    {
        var hero = walk.heroes.Find(hero => hero.id == ask.hero_id).OrUnknown();
        Refuse.Unless(Expeditions.CanRaise(Trail, hero.star, walk.starsLeft), Refusal.UsedUp);
        hero.star++;
        walk.starsLeft--;
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_move_hero)]
    void MoveHero(ExpeditionMoveHero ask)
    {
        var hero = walk.heroes.Find(hero => hero.position == ask.old_position).OrUnknown();
        Refuse.Unless(Tables.Get<HorizontalLevelInfo>(Expeditions.Stations)!.stationGridList.Any(station =>
            station.index == ask.new_position), Refusal.Unknown);
        if (walk.heroes.Find(hero => hero.position == ask.new_position) is { } other) other.position = ask.old_position;
        hero.position = ask.new_position;
    }

    /// <summary>Only checks that the walk can go on: <see cref="Explore"/> leads to the next event.</summary>
    [Handles(Expedition.proto_mod, Expedition.proto_expedition_ready)]
    void RefuseUnlessReady() => Refuse.Unless(walk.state is WalkState.Ready or WalkState.Resting, Refusal.NotPossible);

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_explore)]
    S2cExpeditionExplore Explore()
    {
        RefuseUnlessReady();
        TakeTicket(SourceType.WalkEvent);
        var events = Tables.All<expedition_event_content>();
        int next = Expeditions.Next(events, Trail,
            [.. walk.diary.Select(met => Tables.Get<expedition_event_content>(met.event_id)?.type ?? 0)], Random.Next).id;
        walk.diary.Add(new() { round_id = walk.round, event_id = next });
        Go(WalkState.Meeting);
        return new() { event_id = next };
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_handle_event)]
    S2cExpeditionHandleEvent Answer(ExpeditionHandleEvent ask)
    {
        Refuse.Unless(walk.state == WalkState.Meeting && ask.event_args is [Expeditions.Yes or Expeditions.No], Refusal.NotPossible);
        var met = walk.diary[^1];
        met.event_args = ask.event_args;
        var row = Tables.Get<expedition_event_content>(met.event_id).OrUnknown();
        met.reward_item_list = Decide(met, row) is > 0 and var drop ? Random.Drop(Tables, row.drop_group.At(drop - 1)) : [];
        Player.Give(met.reward_item_list, SourceType.WalkEvent);
        Advance();
        return new()
        {
            round_id = walk.round, reward_item_list = met.reward_item_list, buff_list = met.buff_list,
            event_handled_args = met.event_handled_args,
        };
    }

    /// <summary>Decides how an event ends. Returns the number of its drop, or 0 if the player walks on.</summary>
    int Decide(event_handle_log_obj met, expedition_event_content row)
    {
        int answer = met.event_args[0];
        if (row.type == Expeditions.Fight) return answer;
        if (answer == Expeditions.No) return 0;
        if (Expeditions.Price(row, Player.Owned) is { Count: > 0 } price) Player.Pay(price, SourceType.WalkEvent);
        switch (row.type)
        {
            case Expeditions.Gambler:
                met.event_handled_args = [Random.Pick(row.gambler_event_par, par => par[1])[0]];
                return met.event_handled_args[0];
            // No soup twice: it wouldn't do anything.
            case Expeditions.Witch when row.addition.Where(soup => !walk.soups.Contains(soup[0])).ToArray() is { Length: > 0 } soups:
                met.buff_list = [Random.Pick(soups, soup => soup[1])[0]];
                walk.soups.AddRange(met.buff_list);
                return Tables.Get<buff>(met.buff_list[0])!.plus_minus;
            default: return Expeditions.Yes;
        }
    }

    /// <summary>Ends an event. Its experience, and whether the run goes on, must reach the game before the event's result.</summary>
    void Advance()
    {
        int[] steps = Tables.Get<sundry>(SundryRows.ExpeditionSteps)!.parameter;
        Push(Expedition.proto_expedition_update_exp, new S2cExpeditionUpdateExp { exp = exp += steps[0] });
        explored += steps[1];
        PushExplored();
        bool last = walk.round >= Trail.round_number;
        if (!last) walk.round++;
        Go(last ? WalkState.Over : WalkState.Resting);
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_settlement)]
    S2cExpeditionSettlement Settle()
    {
        Refuse.Unless(walk.state == WalkState.Over, Refusal.NotPossible);
        var found = Found();
        GoHome();
        return new() { total_reward_item_list = found };
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_giveup)]
    void GoHome()
    {
        walk = new();
        Go(WalkState.AtHome);
    }

    /// <summary>
    /// Raises the level as far as the experience allows. The game may ask twice for the same level; the second time, nothing
    /// changes.
    /// </summary>
    [Handles(Expedition.proto_mod, Expedition.proto_expedition_lvup)]
    S2cExpeditionLvup LevelUp()
    {
        (lv, exp) = Expeditions.Rise(Tables.All<expedition>(), lv, exp);
        return new() { new_lv = lv, new_exp = exp };
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_collect_progress_chest)]
    BackpackDecomposition_item TakeChest()
    {
        Refuse.Unless(explored >= Threshold, Refusal.Locked);
        explored -= Threshold;
        PushExplored();
        var inside = Random.Drop(Tables, Tables.Number(ChestDrop));
        Player.Give(inside, SourceType.WalkChest);
        return new() { item_list = inside };
    }

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_buy_catfood)]
    void BuyFood(ExpeditionBuyCatfood ask) => Buy(ask.buy_type, SourceType.CatFood);

    [Handles(Expedition.proto_mod, Expedition.proto_expedition_refresh_catfood)]
    S2cExpeditionRefreshCatfood RefreshFood()
    {
        PushRestored();
        return new() { catfood = tickets };
    }

    /// <summary>Pushes the cat food if some has been restored.</summary>
    public void PushRestored()
    {
        if (Restore()) PushTickets();
    }

    /// <summary>For developers: sets how many seconds ago the current period of cat food began.</summary>
    public void Backdate(int seconds)
    {
        since = Now - seconds;
        PushRestored();
    }

    public override int Owned(int id)
    {
        PushRestored();
        return tickets;
    }

    /// <summary>Adds or takes food. If it was at its limit, a new period begins now.</summary>
    public override void Change(List<itemInfo> goods, int source)
    {
        Restore();
        if (tickets >= Rules.ticket_limit) since = Now;
        base.Change(goods, source);
    }

    /// <summary>Adds the food of all periods that have ended, up to the limit. Returns whether there was any.</summary>
    bool Restore()
    {
        since = CountFrom(since);
        long missing = Rules.ticket_limit - tickets, periods = (Now - since) / Period;
        if (missing <= 0 || periods <= 0) return false;
        tickets += (int)Math.Min(missing, periods);
        since += periods * Period;
        return true;
    }

    List<itemInfo> Found() => Goods.Merged(walk.diary.SelectMany(met => met.reward_item_list));

    void Go(WalkState next)
    {
        walk.state = next;
        Push(Expedition.proto_expedition_update_state, new S2cExpeditionUpdateState { state = (int)next });
    }

    protected override void PushTickets() =>
        Push(Expedition.proto_expedition_update_catfood, new S2cExpeditionUpdateCatfood { catfood = tickets });

    void PushExplored() =>
        Push(Expedition.proto_expedition_update_explore_acc_value,
            new s2c_expedition_update_explore_acc_value { explore_acc_value = explored });

    void Push(int operation, object data) => Player.Push(Expedition.proto_mod, operation, data);
}
