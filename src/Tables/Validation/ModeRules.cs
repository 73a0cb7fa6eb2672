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

        // The id of a layout begins with that of its level, tower floor or copy.
        var levels = look.All<level>().Select(row => row.id).ToHashSet();
        foreach (var row in look.All<tower>().Concat<ITable>(look.All<daily_copy>())) look.Must(levels.Add((int)row.Key),
            row, "id", "is taken: levels, tower floors and daily copies can't share ids");
    }

    static void CheckTower(Inspection look)
    {
        look.NoGaps<tower>();
        var floors = look.All<tower>();
        if (floors.Count == 0) return;
        look.Must(floors.Count >= 6, floors[0], "id", "the tower needs at least 6 floors: it shows 6 at a time");
        look.Must(floors.Count(floor => floor.progress_reward.Length > 0) >= 5,
            floors[0], nameof(tower.progress_reward), "at least 5 floors must have one");
        look.Each<tower>(row =>
        {
            look.Must(row.free_chall_times == 1, row, nameof(row.free_chall_times), "must be 1, since the tower has one heart");
            look.Must(row.round_number == row.monster.Length, row, nameof(row.round_number),
                $"must be {row.monster.Length}, the number of rounds");
            int room = 5 * (row.star_max - TowerFloors.Start(floors, row.id - 1)!.start_cat);
            look.Must(row.star_number <= room, row, nameof(row.star_number),
                $"must be at most {room}, since five cats have no room for more");
            look.Must(row.damage_buff.Length == 2, row, nameof(row.damage_buff), "must list 2 camps");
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
                look.Must(row.id == row.type * 1000 + ++place && row.difficulty == place, row, "id",
                    $"must be {row.type * 1000 + place}, with difficulty {place}");
        }
        look.Each<daily_copy>(row =>
        {
            look.Must(row.monster.Length == 1, row, nameof(row.monster), "must have one round");
            look.Must(row.free_chall_times == 1, row, nameof(row.free_chall_times), "must be 1, since a copy has one heart");
            look.Must(row.extra_paremeter is [> 0, >= 0], row, nameof(row.extra_paremeter),
                "must be [seconds in a unit of time, most monsters or units of time that count], with seconds above 0");
            int most = row.type == 1
                ? look.Get<LevelInfo>(row.monster[0][1])?.levelGridList.Count(cell => cell.type == (int)LevelObjectType.Enemy) ?? 0
                : row.limit_time / Math.Max(1, row.extra_paremeter[0]);
            look.Must(row.extra_paremeter[1] <= most, row, nameof(row.extra_paremeter),
                $"the second number must be at most {most}, since players can't reach more");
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
                if (Blessings.KindOf((AttributesType)attribute) == Blessings.KindOf(kind.id))
                    EconomyRules.CheckGain(look, kind, attribute, kind.variable_format, nameof(kind.variable_format));
        });
        var levels = look.All<temple_catgod_lvup>().ToLookup(row => row.catGod_id);
        look.Each<temple_catgod>(god =>
        {
            // A level's row is found by its place.
            int level = 0;
            int[][] preview = levels[god.id].FirstOrDefault()?.preview ?? [];
            look.Must(preview.Length == 3, god, "id", "its level 0 must have a preview of 3 blessings");
            foreach (var row in levels[god.id])
            {
                look.Must(row.level == level++, row, nameof(row.level), $"must be {level - 1}, its place among the god's levels");
                look.Must(row.blessing.Select(line => line[0]).SequenceEqual(preview.Take(row.blessing.Length).Select(line => line[0])),
                    row, nameof(row.blessing), "must follow the preview of level 0: the same blessings, in the same order");
                look.Must(row.blessing.All(line => look.Get<temple_blessing_type>(line[0]) is not { } kind
                    || line.Length == 1 + Math.Max(1, kind.effect_parameter.Length)),
                    row, nameof(row.blessing), "each blessing needs a value for each attribute of its kind");
            }
        });
    }

    static void CheckExpedition(Inspection look)
    {
        look.NoGaps<expedition>();
        if (look.All<expedition>() is [.., var top]) look.Must(top.need_exp >= 100_000_000,
            top, nameof(top.need_exp), "must be at least 100000000, so that nobody gets past the last level");
        look.Each<expedition>(row => look.Must(row.star_number <= 5 * (row.star_max - 1), row, nameof(row.star_number),
            $"must be at most {5 * (row.star_max - 1)}, since five cats have no room for more"));
        look.Each<expedition_event_type>(row => look.Must(row.id is not (Expeditions.Gambler or Expeditions.Witch)
            || row.des_after_3_id != 0 && row.des_after_3_id != row.des_after_2_id,
            row, nameof(row.des_after_3_id), "needs a text of its own: players who said no haven't lost anything"));
        if (look.All<expedition_event_content>() is [var any, ..] events)
            for (int kind = Expeditions.Box; kind <= Expeditions.Witch; kind++)
                look.Must(Expeditions.Events(events, level: 1).Any(row => row.type == kind),
                    any, nameof(any.type), $"there is no event of type {kind} for expedition level 1, so the first walk would get stuck");
        look.Each<expedition_event_content>(row =>
        {
            look.Must(row.type is not (Expeditions.LockedBox or Expeditions.Kitten or Expeditions.Gambler)
                || row.consumption_item_1.Length > 0,
                row, nameof(row.consumption_item_1), "must not be empty, since events of this type have a price");
            look.Must(row.type != Expeditions.LockedBox || row.consumption_item_2.Length > 0,
                row, nameof(row.consumption_item_2), "must not be empty, since a locked box has two prices");
            look.Must(row.type != Expeditions.Fight || row.monster.Length > 0, row, nameof(row.monster),
                "must not be empty, since this event is a fight");
            look.Must(row.drop_group.Length > 0, row, nameof(row.drop_group), "must not be empty, or a yes brings nothing");
            look.Must(row.type != Expeditions.Gambler
                || row.gambler_event_par.Length > 0 && row.gambler_event_par.All(par => par[0] is >= 1 and <= 3 && par[1] > 0),
                row, nameof(row.gambler_event_par), "must be pairs of [1 won, 2 draw or 3 lost, weight above 0]");
            // No soup comes twice in a walk, so each may be the only one left.
            look.Must(row.type != Expeditions.Witch || row.addition.Length > 0 && row.addition.All(soup => soup[1] > 0), row,
                nameof(row.addition), "must have at least one soup, and only weights above 0");
            // The log shows one value with its picture.
            foreach (var soup in row.addition)
                look.Must(look.Get<buff>(soup[0]) is { buff_type: 3 or 4, buff_value: [[_, not 0]], buff_icon: not "", plus_minus: 1 or 2 },
                    row, nameof(row.addition),
                    $"buff {soup[0]} must change one attribute (buff_type 3 or 4), and have a buff_icon and a plus_minus of 1 or 2");
        });
    }

    static void CheckArena(Inspection look)
    {
        int highest = look.All<team_lvup>().Select(row => row.cat_lv_limit).DefaultIfEmpty(int.MaxValue).Max();
        look.Each<arena_robot>(row => look.Must(row.cat_level >= 1 && row.cat_level <= highest, row, nameof(row.cat_level),
            $"must be from 1 to {highest}, not {row.cat_level}"));
        int points = -1, place = 4;
        look.Each<arena_tier>(row =>
        {
            look.Must(points < 0 ? row.integral == 0 : row.integral > points, row, nameof(row.integral),
                "must be 0 in the first row, and rise with each row");
            points = row.integral;
        });
        foreach (var row in look.All<arena_rank_add>().Where(row => row.id > 3))
        {
            look.Must(row.rank is [var first, var last] && first == place && last >= first,
                row, nameof(row.rank), $"must start at place {place}, and not end before it");
            place = row.rank.ElementAtOrDefault(1) + 1;
        }
    }

    static void CheckTickets(Inspection look)
    {
        int place = 1;
        foreach (var row in look.All<campaign_ui>().OrderBy(row => row.sort)) look.Must(row.sort == place++,
            row, nameof(row.sort), $"must be {place - 1}, since places can't have gaps");
        look.Each<campaign_ui>(row =>
        {
            look.Follow(row, Link.To<gameplay_manage>(nameof(row.function_id), row.function_id));
            look.Must(row.level_type is 1 or 2 or 1000 or 2000 or 3000 or 4000,
                row, nameof(row.level_type), $"there is no mode {row.level_type}");
        });
        look.Each<gameplay_manage>(row => look.Must(row.buy_times == 0 || row.purchase_cost is [_, > 0], row, nameof(row.purchase_cost),
            "must have a price if buy_times is above 0"));
        if (look.Get<gameplay_manage>(Openings.Expedition) is { } walk)
            look.Must(walk.ticket_restore is [_, > 0], walk, nameof(walk.ticket_restore), "must be [-, seconds until cat food comes back]");
        if (look.Get<gameplay_manage>(Openings.Trials) is { } temple)
            look.Must(temple.ticket_limit == temple.buy_times,
                temple, nameof(temple.ticket_limit), "must be the same as buy_times");

        // The tickets of the tower and of the copies are in another table, too: the server reads those of the copies there.
        if (look.Get<sundry>(304) is { } price)
            Same(Openings.Tower, "sundry 301 to 304", Number(301), Number(302), Number(303), price.parameter_3.At(0, 1));
        foreach (var entry in look.All<campaign_ui>())
            if (look.Get<daily_copy_type>(entry.level_type) is { } copy)
                Same(entry.function_id, $"daily_copy_type {copy.id}", copy.challenge_times, copy.daily_advertisement_times,
                    copy.daily_buy_times, copy.purchase_cost.At(1));

        void Same(int mode, string where, params int[] there)
        {
            if (look.Get<gameplay_manage>(mode) is not { } row) return;
            int[] here = [row.ticket_limit, row.ad_times, row.buy_times, row.purchase_cost.At(1)];
            look.Must(here.SequenceEqual(there),
                row, nameof(row.ticket_limit), $"limit, adverts, purchases and price must be {string.Join(", ", there)}, as in {where}");
        }

        int Number(int id) => look.Get<sundry>(id)?.parameter[0] ?? 0;
    }

    static int[] Layouts(int[][] monster) => [.. monster.Select(pair => pair[1])];
}
