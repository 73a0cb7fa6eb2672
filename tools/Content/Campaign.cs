using System.Reflection;
using Starstack.Tables;

namespace Starstack.Content;

/// <summary>
/// A level in one line: its rounds, the coins of the first round and of each later one, its monsters by number, how many of
/// them and with how many stars in the first and in the last round, and what stands in the way or comes along.
/// </summary>
sealed record Line(int Chapter, int Number, int Rounds, int Coins, int CoinsLater, int[] Monsters, (int From, int To) Count, (double From, double To) Stars)
{
    public int Boss { get; init; }
    public string[] Obstacles { get; init; } = [];

    /// <summary>What happens before a round: the kind of event and its parameter.</summary>
    public (int Round, int Event, int Parameter)[] Events { get; init; } = [];

    /// <summary>Every third monster wears something, and drops it.</summary>
    public bool Gear { get; init; }

    public int Id => 1000 + Chapter * 100 + Number;
    public int Place => (Chapter - 1) * 10 + Number;
}

/// <summary>The thirty levels of the first three chapters.</summary>
static class Campaign
{
    static readonly string[]
        posts = ["8_1", "8_5"],
        gate = ["7_0", "7_1", "7_5", "7_6"],
        isles = ["6_3", "8_1", "8_5"],
        lane = ["6_2", "7_2", "8_2", "6_4", "7_4", "8_4"];

    static (int, int, int) Quartermaster(int level, int before) => (before, 1, level);
    static (int, int, int) Door(int stars, int before) => (before, 2, stars);
    static (int, int, int) Merchant(int chapter, int before) => (before, 4, chapter);

    static readonly Line[] Lines =
    [
        new(1, 1, 3, 60, 50, [29], (2, 4), (1, 1)),
        new(1, 2, 4, 60, 60, [29, 1], (2, 5), (1, 1)),
        new(1, 3, 5, 60, 60, [1, 3], (2, 6), (1, 1.5)) { Obstacles = posts },
        new(1, 4, 5, 70, 60, [2, 1, 4], (2, 6), (1, 2)) { Events = [Quartermaster(1, 3)] },
        new(1, 5, 6, 80, 70, [1, 3, 4], (3, 6), (1, 2.5)) { Boss = 21, Events = [Quartermaster(1, 4)] },
        new(1, 6, 6, 80, 70, [5, 1, 2], (3, 8), (2, 4)) { Events = [Door(2, 3)] },
        new(1, 7, 6, 80, 70, [6, 4, 3], (3, 7), (2, 4.5)) { Obstacles = gate, Events = [Merchant(1, 4)] },
        new(1, 8, 7, 80, 70, [7, 1, 2], (3, 9), (2.5, 5)) { Events = [Quartermaster(1, 4)] },
        new(1, 9, 7, 80, 70, [5, 6, 3, 4], (3, 8), (2.5, 5)) { Gear = true, Events = [Door(2, 4), Merchant(1, 6)] },
        new(1, 10, 8, 80, 80, [1, 2, 7, 4], (4, 9), (1, 4)) { Boss = 22, Events = [Quartermaster(2, 5)] },

        new(2, 1, 7, 100, 90, [9, 1], (4, 10), (1, 4)) { Events = [Quartermaster(2, 3)] },
        new(2, 2, 7, 100, 90, [11, 9], (4, 10), (1, 4)),
        new(2, 3, 7, 100, 90, [10, 1, 9], (5, 12), (1, 4)) { Obstacles = isles, Events = [Door(2, 4)] },
        new(2, 4, 7, 100, 90, [13, 3, 11], (4, 9), (2, 5)) { Events = [Merchant(2, 5)] },
        new(2, 5, 8, 100, 90, [8, 1, 2], (4, 10), (1, 4)) { Boss = 22, Events = [Quartermaster(2, 5)] },
        new(2, 6, 8, 100, 90, [12, 9, 4], (4, 10), (1.5, 5)) { Events = [Door(2, 4)] },
        new(2, 7, 8, 100, 90, [8, 11, 13], (4, 10), (2.5, 6)) { Obstacles = lane, Events = [Quartermaster(2, 4)] },
        new(2, 8, 8, 100, 90, [7, 10, 9], (5, 12), (2.5, 6)) { Events = [Merchant(2, 5)] },
        new(2, 9, 8, 100, 90, [12, 13, 8, 6], (4, 10), (2.5, 6)) { Events = [Door(3, 5)] },
        new(2, 10, 10, 120, 90, [9, 11, 10, 8], (4, 11), (1, 4.5)) { Boss = 23, Events = [Quartermaster(3, 5), Merchant(2, 8)] },

        new(3, 1, 8, 120, 100, [14, 1], (3, 9), (1, 3.5)) { Events = [Quartermaster(3, 3)] },
        new(3, 2, 8, 120, 100, [17, 2], (3, 9), (1, 3.5)) { Events = [Door(3, 4)] },
        new(3, 3, 8, 120, 100, [15, 3], (3, 8), (1, 3.5)) { Obstacles = isles, Events = [Merchant(3, 5)] },
        new(3, 4, 8, 120, 100, [19, 18], (4, 10), (1.5, 4.5)) { Events = [Quartermaster(3, 4)] },
        new(3, 5, 9, 120, 100, [14, 16, 7], (4, 10), (1, 4)) { Boss = 24, Events = [Door(3, 5)] },
        new(3, 6, 9, 120, 100, [20, 17], (3, 10), (2, 5)) { Obstacles = gate, Events = [Quartermaster(3, 5)] },
        new(3, 7, 9, 120, 100, [16, 18, 13], (4, 10), (2, 5.5)) { Events = [Merchant(3, 5)] },
        new(3, 8, 9, 120, 100, [15, 10, 14], (4, 10), (2, 5)) { Obstacles = lane, Events = [Door(3, 5)] },
        new(3, 9, 9, 120, 100, [19, 20, 17, 8], (3, 10), (2, 5.5)) { Events = [Quartermaster(3, 5)] },
        new(3, 10, 10, 140, 110, [15, 16, 18, 11], (5, 12), (1, 4.5)) { Boss = 25, Events = [Door(4, 4), Merchant(3, 7)] },
    ];

    /// <summary>The levels themselves. What is said before and after them stands with the lines of the story.</summary>
    public static IEnumerable<level> Levels(TableSet tables) => Lines.Select((line, i) =>
    {
        int[] Said(int when) => [.. tables.All<plot_content>().Where(said => said.des_grpup == line.Id * 10 + when).Select(said => said.id)];
        var row = new level
        {
            id = line.Id, level_name = $"{line.Chapter}-{line.Number}", chapter = [line.Chapter, line.Number],
            last_level = line.Number == 10 ? 1 : 0, stamina_cost = [21011, Curves.StaminaOfAPlay],
            pre_level = i == 0 ? 0 : Lines[i - 1].Id, rear_level = i + 1 == Lines.Length ? 0 : Lines[i + 1].Id,
            difficulty_parameter = [0, 2, 4], free_chall_times = 3, revive_times = 1, map = line.Chapter, round_number = line.Rounds,
            cat_coin = [.. Enumerable.Range(0, line.Rounds).Select(round => new[] { round, round == 0 ? line.Coins : line.CoinsLater })],
            fight_random = [.. line.Events.Select(e => new[] { e.Round - 1, e.Event, e.Parameter })],
            afk_base_reward = [[21002, Curves.GoldPerExperience * Curves.ExperiencePerMinute(line.Place)], [22001, Curves.ExperiencePerMinute(line.Place)]],
            plot_before = Said(1), plot_after = Said(2),
        };
        for (int round = 1; round <= line.Rounds; round++) RoundColumn(round).SetValue(row, Layouts.IdOf(line, round));
        return row;
    });

    public static IEnumerable<LevelInfo> Rounds() =>
        Lines.SelectMany(line => Enumerable.Range(1, line.Rounds).Select(round => Layouts.Of(line, round)));

    /// <summary>A won level pays an hour of the idle chest; harder ones that of players who have come further.</summary>
    public static IEnumerable<level_reward> Rewards() => Lines.SelectMany(line => Enumerable.Range(1, 3).Select(difficulty =>
    {
        int passed = line.Place + 10 * (difficulty - 1);
        return new level_reward
        {
            id = line.Id * 10 + difficulty, level_id = line.Id, difficulty = difficulty,
            cat_exp_number = 2 * Curves.ExperiencePerMinute(passed),
            routine_reward = [[21003, Curves.ExperienceOfAPlay]], base_reward = Curves.Hours(1, passed),
            first_reward = [.. Curves.Hours(3, passed), [21001, line.Boss > 0 ? 60 : 20]],
        };
    }));

    public static IEnumerable<level_chapter> Chapters() => Enumerable.Range(1, 3).Select(chapter => new level_chapter
    {
        id = chapter, name_langId = 30400 + chapter, map = 10 + chapter,
        reward = [.. Enumerable.Range(1, 5).Select(slot => Enumerable.Range(1, 3).Select(difficulty => ChestId(chapter, slot, difficulty)).ToArray())],
        level_list = [.. Lines.Where(line => line.Chapter == chapter).Select(line => line.Id)],
        level_interface = "home-" + new[] { "meadow", "forest", "waterworks" }[chapter - 1],
    });

    /// <summary>A chest after every second level: diamonds, a red ticket and one thing more, twice as much of it when it was harder.</summary>
    public static IEnumerable<level_chapter_box> Chests() =>
        from chapter in Enumerable.Range(1, 3)
        from slot in Enumerable.Range(1, 5)
        from difficulty in Enumerable.Range(1, 3)
        let line = Lines[(chapter - 1) * 10 + slot * 2 - 1]
        let times = difficulty == 1 ? 1 : 2
        let extra = slot switch
        {
            1 => Curves.Hours(2 * times, line.Place),
            2 => [[40001 + 1001 * chapter, times]],
            3 => [[22003, 10 * times]],
            4 => [[22020 + chapter, times]],
            _ => new int[][] { [22005, 3 * times], [13200 + chapter, 1] },
        }
        let reward = new int[][] { [21001, 50], [22005, 1] }.Concat(extra).GroupBy(pair => pair[0]).Select(same => new[] { same.Key, same.Sum(pair => pair[1]) }).ToArray()
        select new level_chapter_box
        {
            id = ChestId(chapter, slot, difficulty), reward = reward, reward_show = reward, level_id = line.Id, difficulty_level = difficulty,
        };

    static int ChestId(int chapter, int slot, int difficulty) => chapter * 100 + slot * 10 + difficulty;

    static FieldInfo RoundColumn(int round) => typeof(level).GetField("round_" + round)!;
}
