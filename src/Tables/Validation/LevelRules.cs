namespace Starstack.Tables;

/// <summary>The campaign, the layouts of all fights and what happens between their rounds.</summary>
static class LevelRules
{
    static readonly Cell Board = new(9, 7), SideMap = new(5, 9);

    public static void Check(Inspection look)
    {
        CheckOrder(look);
        var told = new HashSet<int?>();
        look.Each<level>(row =>
        {
            int count = row.Rounds.Length;
            look.Must(NumberedColumns.Of(row, "round_").Count(id => id > 0) == count, row, "round_1",
                "the first empty round ends the level, but more rounds follow it");
            look.Must(row.round_number == count, row, nameof(row.round_number), $"must be {count}, the number of rounds");
            look.Must(count >= 2, row, nameof(row.cat_coin), "the level needs at least 2 rounds");
            CheckRounds(look, row, row.Rounds, row.cat_coin, row.fight_random);
            look.Must(row.afk_base_reward is [[Goods.Gold, _], [Goods.HeroExperience, _]], row, nameof(row.afk_base_reward),
                "must be gold, then hero experience");
            look.Must(row.difficulty_parameter.Length == 3, row, nameof(row.difficulty_parameter),
                "must have 3 entries, one for each difficulty");
            int most = row.difficulty_parameter.Max();
            foreach (var (cell, monster) in row.Rounds.SelectMany(id => Monsters(look, look.Get<LevelInfo>(id)?.levelGridList ?? [])))
                look.Must(monster.star_multiple.Any(pair => (int)pair[0] == cell.starLv + 1 + most),
                    row, nameof(row.difficulty_parameter), $"monster {monster.id} has no star_multiple for star {cell.starLv + 1 + most}");
            CheckStory(row, nameof(row.plot_before), row.plot_before);
            CheckStory(row, nameof(row.plot_after), row.plot_after);
        });
        look.Each<LevelInfo>(row =>
        {
            CheckLayout(look, row, row.levelGridList, Board);
            look.Must(HasWay(row.levelGridList), row, nameof(row.levelGridList),
                "obstacles block the way to a monster, so the fight may never end");
        });
        look.Each<HorizontalLevelInfo>(row =>
        {
            CheckLayout(look, row, row.levelGridList, SideMap);
            look.Must(row.stationGridList.All(cell =>
                Cell.TryParse(cell.mapGrid, out var at) && at.Row < SideMap.Row && at.Column < SideMap.Column),
                row, nameof(row.stationGridList), "some stations are not on the map");
            var stations = row.stationGridList.Where(cell => cell.type == (int)LevelObjectType.HeroMarkingStation)
                .Select(cell => cell.index).Order();
            look.Must(row.id != Expeditions.Stations || stations.SequenceEqual([1, 2, 3, 4, 5]), row, nameof(row.stationGridList),
                "must have the stations 1 to 5 for heroes");
        });
        look.Each<level_reward>(row =>
        {
            look.Must(row.routine_reward.Length == 1, row, nameof(row.routine_reward), "must be exactly one pair");
            look.Must(row.id == LevelRewards.Row(row.level_id, row.difficulty), row, "id",
                $"must be {LevelRewards.Row(row.level_id, row.difficulty)}, from level_id and difficulty");
        });
        CheckEvents(look);

        void CheckStory(level row, string column, int[] lines)
        {
            var stories = lines.Select(line => look.Get<plot_content>(line)?.des_grpup).Distinct().ToArray();
            look.Must(stories.Length <= 1 && stories.All(told.Add), row, column,
                "needs a story (des_grpup) of its own: players would miss lines of a shared one");
        }
    }

    static void CheckOrder(Inspection look)
    {
        look.NoGaps<level_chapter>();
        var levels = look.All<level>();
        for (int i = 0; i < levels.Count; i++)
        {
            var row = levels[i];
            var (before, after) = (i > 0 ? levels[i - 1] : null, i + 1 < levels.Count ? levels[i + 1] : null);
            look.Must(before != null || row.id == 1101, row, "id", "must be 1101 for the first level");
            look.Must(row.pre_level == (before?.id ?? 0), row, nameof(row.pre_level), $"must be {before?.id ?? 0}");
            look.Must(row.rear_level == (after?.id ?? 0), row, nameof(row.rear_level), $"must be {after?.id ?? 0}");
            bool first = before == null || before.last_level == 1;
            int[] expected = first ? [(before?.chapter[0] ?? 0) + 1, 1] : [before!.chapter[0], before.chapter[1] + 1];
            look.Must(row.chapter.SequenceEqual(expected), row, nameof(row.chapter), $"must be [{expected[0]}, {expected[1]}]");
            look.Must(before == null || (first ? row.id > before.id : row.id == before.id + 1), row, "id",
                "must be one above the level before, or any higher number in a new chapter");
            look.Must(after != null || row.last_level == 1, row, nameof(row.last_level), "must be 1 for the last level");
        }
        look.Each<level_chapter>(chapter =>
        {
            foreach (var chests in chapter.reward)
                look.Must(chests.Length == 3 && chests.Index().All(chest => Fits(chest.Item, chest.Index + 1)),
                    chapter, nameof(chapter.reward),
                    "each list must have 3 chests from levels of this chapter, one for each difficulty in order");

            bool Fits(int chest, int difficulty) => look.Get<level_chapter_box>(chest) is not { } box
                || box.difficulty_level == difficulty && look.Get<level>(box.level_id)?.chapter[0] == chapter.id;
        });
    }

    /// <summary>Checks the rounds of any fight: coins, events, bosses.</summary>
    public static void CheckRounds(Inspection look, ITable row, IReadOnlyList<int> layouts, int[][] coins, int[][] events)
    {
        // One pair more than there are rounds is allowed: its coins drop in the last round, for players who have to fight it again.
        look.Must(coins.Select(pair => pair[0]).SequenceEqual(Enumerable.Range(0, coins.Length)) && coins.Length - layouts.Count is 0 or 1,
            row, "cat_coin", $"needs a pair for each of {layouts.Count} rounds, counted from 0");
        look.Must(events.Select(entry => entry[0]).Distinct().Count() == events.Length, row, "fight_random",
            "has two events for the same round");
        foreach (var entry in events)
        {
            look.Must(entry[0] >= 1 && entry[0] < layouts.Count,
                row, "fight_random", $"must name rounds from 1 to {layouts.Count - 1}, not {entry[0]}");
            switch (entry[1])
            {
                case 1: look.Follow(row, Link.To<fight_quartermaster>("fight_random", entry[2])); break;
                case 2: look.Follow(row, Link.To<cat_merge>("fight_random", entry[2])); break;
                case 3: look.Fault(row, "fight_random", "must not have event 3: it brings nothing"); break;
                case 4: look.Follow(row, Link.To<fight_businessman>("fight_random", entry[2])); break;
            }
        }
        for (int i = 0; i < layouts.Count - 1; i++)
            look.Must(Bosses(look, look.Get<LevelInfo>(layouts[i])?.levelGridList ?? []) == 0,
                row, $"round {i + 1}", "only the last round can have a boss");
    }

    static IEnumerable<(LevelGridInfo Cell, monster Monster)> Monsters(Inspection look, LevelGridInfo[] cells) =>
        from cell in cells
        where cell.type == (int)LevelObjectType.Enemy
        let monster = look.Get<monster>(cell.id)
        where monster != null
        select (cell, monster);

    static int Bosses(Inspection look, LevelGridInfo[] cells) => Monsters(look, cells).Count(pair => pair.Monster.type == monster.Boss);

    static void CheckLayout(Inspection look, ITable row, LevelGridInfo[] cells, Cell size)
    {
        const string column = "levelGridList";
        var taken = new HashSet<Cell>();
        foreach (var cell in cells)
        {
            look.Must(Cell.TryParse(cell.mapGrid, out var at) && at.Row >= 1 && at.Row <= size.Row && at.Column < size.Column,
                row, column, $"{cell.mapGrid} is not on the map");
            look.Must(taken.Add(at), row, column, $"{cell.mapGrid} is taken twice");
            look.Must(cell.type is (int)LevelObjectType.Enemy or (int)LevelObjectType.Obstacle,
                row, column, $"type {cell.type} is neither a monster (2) nor an obstacle (3)");
            look.Must(cell.equipCount == 0 || look.All<equip>().Any(gear => gear.level == cell.equipLvl),
                row, column, $"no gear has level {cell.equipLvl}");
        }
        look.Must(cells.Any(cell => cell.type == (int)LevelObjectType.Enemy), row, column, "has no monsters");
        look.Must(Bosses(look, cells) <= 1, row, column, "has more than one boss");
    }

    /// <summary>Whether cats can walk to every monster from below the board, without cutting corners.</summary>
    static bool HasWay(LevelGridInfo[] cells)
    {
        HashSet<Cell> Places(LevelObjectType type) =>
            [.. cells.Where(cell => cell.type == (int)type).Select(cell => Cell.TryParse(cell.mapGrid, out var at) ? at : default)];
        var (closed, monsters) = (Places(LevelObjectType.Obstacle), Places(LevelObjectType.Enemy));
        var next = new Stack<Cell>(Enumerable.Range(0, Board.Column).Select(column => new Cell(Board.Row, column)));
        while (next.TryPop(out var at))
        {
            if (at.Row < 1 || at.Row > Board.Row || at.Column < 0 || at.Column >= Board.Column || !closed.Add(at)) continue;
            monsters.Remove(at);
            foreach (int step in (int[])[-1, 1])
            {
                next.Push(at with { Row = at.Row + step });
                next.Push(at with { Column = at.Column + step });
            }
        }
        return monsters.Count == 0;
    }

    static void CheckEvents(Inspection look)
    {
        look.Each<fight_quartermaster>(row =>
        {
            var groups = row.Offers.Select(offer => offer.Group).Distinct().ToList();
            look.Must(groups.Count >= 4, row, "reward_1", "must offer at least 4 groups, since 3 are drawn and one may be left out");
            foreach (int group in groups)
                look.Must(look.All<fight_quartermaster_group>().Any(reward => reward.group == group && reward.level == row.level),
                    row, "level", $"fight_quartermaster_group has nothing for group {group} at level {row.level}");
            look.Must(look.Get<fight_quartermaster>(FightOffers.OfTheRevived(row.level))?.level == row.level,
                row, "level",
                $"fight_quartermaster {FightOffers.OfTheRevived(row.level)} must have the same level, for players who were revived");
        });
        look.Each<fight_businessman>(row =>
            look.Must(row.Offers.DistinctBy(offer => offer.Goods).Count() >= 3, row, "goods_1", "must offer at least 3 different goods"));
        look.Each<equip>(row =>
        {
            look.Must(look.Get<item>(row.id) is not { } item || item.type == ItemTypes.FightGear && item.level == row.level,
                row, nameof(row.level), "must be the level of its item, whose type must be 91");
            look.Must(look.All<equip_part>().Any(part => part.group == row.group),
                row, nameof(row.group), "equip_part has no lines for this group");
        });
        int highest = look.Get<sundry>(211)?.parameter.At(0) ?? 0;
        foreach (var family in look.All<equip>().GroupBy(row => row.group))
            look.Must(family.Select(row => row.level).Order().SequenceEqual(Enumerable.Range(1, highest)),
                family.First(), "level", $"its group must have each level from 1 to {highest} (sundry 211) once");
        look.Each<equip_skill>(row =>
        {
            look.Must(row.type == 2 || row.parameter.Length != 1, row, nameof(row.parameter), "must be [attribute or item, number]");
            look.Must(row.type != 2 || look.Get<buff>(row.parameter.At(0)) is not { target_type: 2 or 3 }, row, nameof(row.parameter),
                "gear can't use a buff for friends (target_type 2 or 3)");
        });
    }
}
