namespace Starstack.Tables;

/// <summary>Tower, daily copies, temple, expedition and arena.</summary>
static class ModeRules
{
    public static void Check(Inspection look)
    {
        CheckTower(look);
        CheckCopies(look);
        CheckTemple(look);
        CheckExpedition(look);
        CheckArena(look);
        CheckTickets(look);

        // Fights find their rows by the level's id alone.
        var levels = look.All<level>().Select(row => row.id).ToHashSet();
        foreach (var row in look.All<tower>().Concat<ITable>(look.All<daily_copy>())) look.Must(levels.Add((int)row.Key),
            row, "id", "a level has this id, too");
    }

    static void CheckTower(Inspection look)
    {
        look.NoGaps<tower>();
        var floors = look.All<tower>();
        if (floors.Count == 0) return;
        look.Must(floors.Count >= 6, floors[0], "id", "six floors are shown at a time");
        look.Must(floors.Count(floor => floor.progress_reward.Length > 0) >= 5,
            floors[0], nameof(tower.progress_reward), "five floors need a box");
        look.Each<tower>(row =>
        {
            look.Must(row.free_chall_times == 1, row, nameof(row.free_chall_times), "the tower has one heart");
            look.Must(row.round_number == row.monster.Length, row, nameof(row.round_number), $"there are {row.monster.Length} rounds");
            int room = 5 * (row.star_max - TowerFloors.Start(floors, row.id - 1)!.start_cat);
            look.Must(row.star_number <= room, row, nameof(row.star_number), $"five cats have room for {room} more");
            look.Must(row.damage_buff.Length == 2, row, nameof(row.damage_buff), "two camps are shown");
            LevelRules.CheckRounds(look, row, Layouts(row.monster), row.cat_coin, row.fight_random);
        });
    }

    static void CheckCopies(Inspection look)
    {
        look.NoGaps<daily_copy_type>();
        foreach (var steps in look.All<daily_copy>().GroupBy(row => row.type))
        {
            int place = 0;
            foreach (var row in steps.OrderBy(row => row.id))
                look.Must(row.id == row.type * 1000 + ++place && row.difficulty == place, row, "id", $"this is step {place} of kind {row.type}");
        }
        look.Each<daily_copy>(row =>
        {
            look.Must(row.monster.Length == 1, row, nameof(row.monster), "a copy has one round");
            look.Must(row.free_chall_times == 1, row, nameof(row.free_chall_times), "a copy has one heart");
            look.Must(row.extra_paremeter is [> 0, >= 0], row, nameof(row.extra_paremeter), "[seconds of a unit, most units]");
            int most = row.type == 1 ? look.Get<LevelInfo>(row.monster[0][1])?.levelGridList.Count(cell => cell.type == (int)LevelObjectType.Enemy) ?? 0
                : row.limit_time / row.extra_paremeter[0];
            look.Must(row.extra_paremeter[1] <= most, row, nameof(row.extra_paremeter), $"nobody can do more than {most}");
            LevelRules.CheckRounds(look, row, Layouts(row.monster), row.cat_coin, row.fight_random);
        });
    }

    static void CheckTemple(Inspection look)
    {
        look.NoGaps<temple_trials>(101);
        look.Each<temple_trials>(row => LevelRules.CheckRounds(look, row, Layouts(row.monster), row.cat_coin, []));
        look.Each<temple_blessing_type>(kind =>
        {
            foreach (int attribute in kind.effect_parameter)
                if (Blessings.KindOf((AttributesType)attribute) == Blessings.KindOf(kind.id)) EconomyRules.CheckGain(look, kind, attribute, kind.variable_format, nameof(kind.variable_format));
        });
        var levels = look.All<temple_catgod_lvup>().ToLookup(row => row.catGod_id);
        look.Each<temple_catgod>(god =>
        {
            // A level's row is found by its place.
            int level = 0;
            int[][] preview = levels[god.id].FirstOrDefault()?.preview ?? [];
            look.Must(preview.Length == 3, god, "id", "level 0 has to show three blessings");
            foreach (var row in levels[god.id])
            {
                look.Must(row.level == level++, row, nameof(row.level), $"this is level {level - 1} of its god");
                look.Must(row.blessing.Select(line => line[0]).SequenceEqual(preview.Take(row.blessing.Length).Select(line => line[0])),
                    row, nameof(row.blessing), "level 0 announces others, or in another order");
                look.Must(row.blessing.All(line => look.Get<temple_blessing_type>(line[0]) is not { } kind || line.Length == 1 + Math.Max(1, kind.effect_parameter.Length)),
                    row, nameof(row.blessing), "needs a value for each attribute of its kind");
            }
        });
    }

    static void CheckExpedition(Inspection look)
    {
        look.NoGaps<expedition>();
        if (look.All<expedition>() is [.., var top]) look.Must(top.need_exp >= 100_000_000,
            top, nameof(top.need_exp), "nobody must rise above the last level");
        look.Each<expedition>(row => look.Must(row.star_number <= 5 * (row.star_max - 1), row, nameof(row.star_number), $"five cats have room for {5 * (row.star_max - 1)}"));
        look.Each<expedition_event_type>(row => look.Must(row.id is not (Expeditions.Gambler or Expeditions.Witch) || row.des_after_3_id != 0 && row.des_after_3_id != row.des_after_2_id,
            row, nameof(row.des_after_3_id), "who says no hasn't lost anything"));
        if (look.All<expedition_event_content>() is [var any, ..] events)
            for (int kind = Expeditions.Box; kind <= Expeditions.Witch; kind++)
                look.Must(Expeditions.Events(events, level: 1).Any(row => row.type == kind),
                    any, nameof(any.type), $"the first walk meets nobody of kind {kind}, and stands still where one should come");
        look.Each<expedition_event_content>(row =>
        {
            look.Must(row.type is not (Expeditions.LockedBox or Expeditions.Kitten or Expeditions.Gambler) || row.consumption_item_1.Length > 0,
                row, nameof(row.consumption_item_1), "such an event has a price");
            look.Must(row.type != Expeditions.LockedBox || row.consumption_item_2.Length > 0,
                row, nameof(row.consumption_item_2), "a locked box has two prices");
            look.Must(row.type != Expeditions.Fight || row.monster.Length > 0, row, nameof(row.monster), "nobody to fight");
            look.Must(row.drop_group.Length > 0, row, nameof(row.drop_group), "a yes that brings nothing");
            look.Must(row.type != Expeditions.Gambler || row.gambler_event_par.Length > 0 && row.gambler_event_par.All(par => par[0] is >= 1 and <= 3 && par[1] > 0),
                row, nameof(row.gambler_event_par), "a game is won, lost, or a draw");
            // No soup comes twice in a walk, so each may be the only one left.
            look.Must(row.type != Expeditions.Witch || row.addition.Length > 0 && row.addition.All(soup => soup[1] > 0), row, nameof(row.addition), "nothing to cook");
            // The log shows one value with its picture.
            foreach (var soup in row.addition)
                look.Must(look.Get<buff>(soup[0]) is { buff_type: 3 or 4, buff_value: [[_, not 0]], buff_icon: not "", plus_minus: 1 or 2 },
                    row, nameof(row.addition), $"buff {soup[0]} isn't one attribute with a picture, to help or to harm");
        });
    }

    static void CheckArena(Inspection look)
    {
        int highest = look.All<team_lvup>().Select(row => row.cat_lv_limit).DefaultIfEmpty(int.MaxValue).Max();
        look.Each<arena_robot>(row => look.Must(row.cat_level >= 1 && row.cat_level <= highest, row, nameof(row.cat_level), $"heroes have levels from 1 to {highest}"));
        int points = -1, place = 4;
        look.Each<arena_tier>(row =>
        {
            look.Must(points < 0 ? row.integral == 0 : row.integral > points, row, nameof(row.integral), "ranks rise from 0 points");
            points = row.integral;
        });
        foreach (var row in look.All<arena_rank_add>().Where(row => row.id > 3))
        {
            look.Must(row.rank is [var first, var last] && first == place && last >= first,
                row, nameof(row.rank), $"goes on with place {place}");
            place = row.rank.ElementAtOrDefault(1) + 1;
        }
    }

    static void CheckTickets(Inspection look)
    {
        int place = 1;
        foreach (var row in look.All<campaign_ui>().OrderBy(row => row.sort)) look.Must(row.sort == place++,
            row, nameof(row.sort), "places run on without gaps");
        look.Each<campaign_ui>(row =>
        {
            look.Follow(row, Link.To<gameplay_manage>(nameof(row.function_id), row.function_id));
            look.Must(row.level_type is 1 or 2 or 1000 or 2000 or 3000 or 4000,
                row, nameof(row.level_type), $"{row.level_type} is no mode");
        });
        look.Each<gameplay_manage>(row => look.Must(row.buy_times == 0 || row.purchase_cost is [_, > 0], row, nameof(row.purchase_cost), "tickets are sold, and have no price"));
        if (look.Get<gameplay_manage>(Openings.Expedition) is { } walk)
            look.Must(walk.ticket_restore is [_, > 0], walk, nameof(walk.ticket_restore), "cat food comes back every so many seconds");
        if (look.Get<gameplay_manage>(Openings.Trials) is { } temple)
            look.Must(temple.ticket_limit == temple.buy_times,
                temple, nameof(temple.ticket_limit), "a dialog shows it beside buy_times, so they are equal");

        // Screens read the tickets of the tower and of the copies here or in another table.
        if (look.Get<sundry>(304) is { } price)
            Same(Openings.Tower, "sundry 301 to 304", Number(301), Number(302), Number(303), price.parameter_3.At(0, 1));
        foreach (var entry in look.All<campaign_ui>())
            if (look.Get<daily_copy_type>(entry.level_type) is { } copy)
                Same(entry.function_id, $"daily_copy_type {copy.id}", copy.challenge_times, copy.daily_advertisement_times, copy.daily_buy_times, copy.purchase_cost.At(1));

        void Same(int mode, string where, params int[] there)
        {
            if (look.Get<gameplay_manage>(mode) is not { } row) return;
            int[] here = [row.ticket_limit, row.ad_times, row.buy_times, row.purchase_cost.At(1)];
            look.Must(here.SequenceEqual(there),
                row, nameof(row.ticket_limit), $"limit, adverts, purchases and price are {string.Join(", ", there)} in {where}");
        }

        int Number(int id) => look.Get<sundry>(id)?.parameter[0] ?? 0;
    }

    static int[] Layouts(int[][] monster) => [.. monster.Select(pair => pair[1])];
}
