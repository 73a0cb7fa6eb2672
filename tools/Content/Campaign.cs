using System.Reflection;
using Starstack.Tables;
using static Starstack.Content.Beast;
using static Starstack.Content.Prizes;
using static Starstack.Tables.Goods;

namespace Starstack.Content;

/// <summary>All levels, ten a chapter so far.</summary>
static class Campaign
{
    /// <summary>Rows 1 to 3 offer everything of their level, row 4 only gear: the lesson about gear comes after it.</summary>
    static (int, int, int) Quartermaster(int row, int before) => (before, 1, row);

    static (int, int, int) Door(int stars, int before) => (before, 2, stars);
    static (int, int, int) Merchant(int chapter, int before) => (before, 4, chapter);

    static readonly LevelLine[] Lines =
    [
        new(1, 1, 3, 60, 50, [SleepyMouse], (2, 4), (1, 1)),
        new(1, 2, 4, 60, 60, [SleepyMouse, Mouse], (2, 5), (1, 1)),
        new(1, 3, 5, 60, 60, [Mouse, Jelly, Magpie], (2, 6), (1, 1.5)) { Obstacles = Ground.Posts },
        new(1, 4, 5, 70, 60, [CheeseKnight, Mouse, Snail], (2, 6), (1, 2.5)) { Obstacles = Ground.Hedge, Events = [Quartermaster(4, 3)] },
        new(1, 5, 6, 80, 70, [Mouse, Jelly, Snail], (3, 6), (1, 4.5)) { Boss = Gardener, BossStars = 2, Events = [Quartermaster(1, 4)] },
        new(1, 6, 6, 80, 70, [Magpie, Magpie, Mouse], (3, 8), (1, 4.75)) { Events = [Door(2, 3)] },
        new(1, 7, 6, 80, 70, [Beetle, Snail, Snail], (3, 7), (1.5, 5.75)) { Obstacles = Ground.Corridor, Events = [Merchant(1, 4)] },
        new(1, 8, 7, 80, 70, [Chili, Mouse, CheeseKnight], (3, 9), (2, 5.5)) { Events = [Quartermaster(1, 4)] },
        new(1, 9, 7, 80, 70, [Caterpillar], (3, 8), (1.75, 5.9)) { Gear = true, Events = [Door(2, 4), Merchant(1, 6)] },
        new(1, 10, 8, 80, 80, [Mouse, CheeseKnight, Chili, Snail], (4, 9), (1, 5)) { Boss = MouseKing, BossStars = 2, Events = [Quartermaster(2, 5)] },

        new(2, 1, 7, 100, 90, [Toadstool, Mouse], (4, 10), (1, 5)) { Events = [Quartermaster(2, 3)] },
        new(2, 2, 7, 100, 90, [Sock], (3, 12), (1, 4.25)),
        new(2, 3, 7, 100, 90, [Bat, Mouse, Toadstool], (5, 12), (1, 6.25)) { Obstacles = Ground.Isles, Events = [Door(2, 4)] },
        new(2, 4, 7, 100, 90, [Caterpillar, Jelly, Sock], (4, 9), (1.5, 6)) { Events = [Merchant(2, 5)] },
        new(2, 5, 8, 100, 90, [Cheesemancer, Mouse, CheeseKnight], (4, 10), (1, 5.75)) { Boss = MouseKing, BossStars = 2, Events = [Quartermaster(2, 5)] },
        new(2, 6, 8, 100, 90, [Gremlin, Toadstool, Snail], (4, 10), (1, 6.25)) { Events = [Door(2, 4)] },
        new(2, 7, 8, 100, 90, [Cheesemancer], (3, 9), (1.5, 6.25)) { Obstacles = Ground.Corridor, Events = [Quartermaster(2, 4)] },
        new(2, 8, 8, 100, 90, [Chili, Bat, Toadstool], (5, 12), (2, 7.25)) { Events = [Merchant(2, 5)] },
        new(2, 9, 8, 100, 90, [Gremlin, Caterpillar, Cheesemancer, Beetle], (3, 10), (1.5, 6.75)) { Events = [Door(3, 6)] },
        new(2, 10, 10, 120, 90, [Toadstool, Sock, Bat, Cheesemancer], (4, 11), (1, 7)) { Boss = Bulldog, BossStars = 3, Events = [Quartermaster(3, 5), Merchant(2, 8)] },

        new(3, 1, 8, 150, 100, [Vacuum, Mouse], (2, 9), (1, 5.75)) { Events = [Quartermaster(3, 3)] },
        new(3, 2, 8, 150, 100, [Eel, CheeseKnight], (2, 9), (1, 6.25)) { Events = [Door(3, 4)] },
        new(3, 3, 8, 150, 100, [Duck, Duck, Mouse], (2, 6), (1, 6.5)) { Obstacles = Ground.Isles, Events = [Merchant(3, 5)] },
        new(3, 4, 8, 150, 100, [Cactus, Spritzer], (3, 10), (1, 6.1)) { Obstacles = Ground.Corridor, Events = [Quartermaster(3, 4)] },
        new(3, 5, 9, 150, 100, [Vacuum, Crab, Chili], (4, 10), (1, 7.75)) { Boss = Mammoth, BossStars = 2, Events = [Door(3, 6)] },
        new(3, 6, 9, 150, 100, [Fishbowl, Eel], (3, 10), (1, 8)) { Obstacles = Ground.Gate, Events = [Quartermaster(3, 5)] },
        new(3, 7, 9, 150, 100, [Crab, Crab, Spritzer], (3, 9), (1, 7.5)) { Events = [Merchant(3, 5)] },
        new(3, 8, 9, 150, 100, [Duck, Bat, Vacuum], (3, 10), (1, 7.5)) { Obstacles = Ground.Lane, Events = [Door(3, 6)] },
        new(3, 9, 9, 150, 100, [Cactus, Fishbowl, Eel, Cheesemancer], (2, 10), (1.5, 7.5)) { Events = [Quartermaster(3, 5)] },
        new(3, 10, 10, 170, 110, [Duck, Crab, Spritzer, Sock], (3, 12), (1, 7.5)) { Boss = Kraken, BossStars = 3, Events = [Door(4, 4), Merchant(3, 7)] },
    ];

    static IEnumerable<LevelLine> Of(int chapter) => Lines.Where(line => line.Chapter == chapter);
    static bool IsLast(LevelLine line) => line == Of(line.Chapter).Last();

    /// <summary>The levels themselves. What is said before and after them is in the table of story lines.</summary>
    public static IEnumerable<level> Levels(TableSet tables) => Lines.Select((line, i) =>
    {
        int[] Said(int when) =>
            [.. tables.All<plot_content>().Where(said => said.des_grpup == line.Id * 10 + when).Select(said => said.id)];
        var row = new level
        {
            id = line.Id, level_name = $"{line.Chapter}-{line.Number}", chapter = [line.Chapter, line.Number],
            last_level = IsLast(line) ? 1 : 0, stamina_cost = [Stamina, Curves.StaminaOfAPlay],
            pre_level = i == 0 ? 0 : Lines[i - 1].Id, rear_level = i + 1 == Lines.Length ? 0 : Lines[i + 1].Id,
            difficulty_parameter = Curves.MoreStars(line.Place), free_chall_times = 3, revive_times = 1,
            map = line.Chapter, round_number = line.Rounds,
            // Each round drops the coins of the next. The last one does, too: players who lose it try again with more cats.
            cat_coin = [.. Enumerable.Range(0, line.Rounds + 1)
                .Select(round => new[] { round, round == 0 ? line.Coins : line.CoinsLater })],
            fight_random = [.. line.Events.Select(e => new[] { e.Round - 1, e.Event, e.Parameter })],
            afk_base_reward = [[Gold, Curves.GoldPerExperience * Curves.ExperiencePerMinute(line.Place)],
                [HeroExperience, Curves.ExperiencePerMinute(line.Place)]],
            plot_before = Said(1), plot_after = Said(2),
        };
        for (int round = 1; round <= line.Rounds; round++) RoundColumn(round).SetValue(row, Layouts.IdOf(line.Id, round));
        return row;
    });

    public static IEnumerable<LevelInfo> Rounds() => Lines.SelectMany(line => Layouts.Of(line, line.Id, $"{line.Chapter}-{line.Number}"));

    /// <summary>A won level pays an hour of the idle chest; higher difficulties, the hour of a later level.</summary>
    public static IEnumerable<level_reward> Rewards() => Lines.SelectMany(line => Enumerable.Range(1, 3).Select(difficulty =>
    {
        int passed = line.Place + 10 * (difficulty - 1);
        return new level_reward
        {
            id = LevelRewards.Row(line.Id, difficulty), level_id = line.Id, difficulty = difficulty,
            cat_exp_number = 2 * Curves.ExperiencePerMinute(passed),
            routine_reward = [[TeamExperience, Curves.ExperienceOfAPlay]], base_reward = Curves.Hours(1, passed),
            first_reward = line.Boss == null ? [.. Curves.Hours(3, passed), [Diamonds, 20]]
                : [.. Curves.Hours(3, passed), [Diamonds, 60], [BreakthroughStone, Curves.StonesOfBoss(line.Chapter, IsLast(line))]],
        };
    }));

    public static IEnumerable<level_chapter> Chapters() => Curves.Chapters.Select(chapter => new level_chapter
    {
        id = chapter, name_langId = 30400 + chapter, map = 10 + chapter,
        reward = [.. Enumerable.Range(1, 5)
            .Select(slot => Enumerable.Range(1, 3).Select(difficulty => ChestId(chapter, slot, difficulty)).ToArray())],
        level_list = [.. Of(chapter).Select(line => line.Id)],
        level_interface = "home-" + new[] { "meadow", "forest", "waterworks" }[chapter - 1],
    });

    /// <summary>
    /// A chest after every second level: diamonds, a red ticket and one extra, which higher difficulties double. Three shards make
    /// a treasure: the first chapter gives them at once, so that players have one when treasures open.
    /// </summary>
    public static IEnumerable<level_chapter_box> Chests() =>
        from chapter in Curves.Chapters
        from slot in Enumerable.Range(1, 5)
        from difficulty in Enumerable.Range(1, 3)
        let line = Of(chapter).ElementAt(slot * 2 - 1)
        let times = difficulty == 1 ? 1 : 2
        let extra = slot switch
        {
            1 => Curves.Hours(2 * times, line.Place),
            2 => Pieces(chapter, difficulty),
            3 => [[UniversalSoul, 10 * times]],
            4 => [[Shard(chapter), chapter == 1 ? 3 * times : times]],
            // One avatar is enough.
            _ => difficulty == 1 ? new int[][] { [RedTicket, 3], [Avatar(chapter), 1] } : [[RedTicket, 3 * times]],
        }
        let reward = Sum([[Diamonds, 50], [RedTicket, 1], .. extra])
        select new level_chapter_box
        {
            id = ChestId(chapter, slot, difficulty), reward = reward, reward_show = reward,
            level_id = line.Id, difficulty_level = difficulty,
        };

    /// <summary>Gear in the chapter's colour: one piece, then two, then two more; together a full set and a double.</summary>
    static int[][] Pieces(int chapter, int difficulty) =>
        [.. (difficulty switch { 1 => new[] { 0 }, 2 => [1, 2], _ => [3, 4] })
            .Select(turn => new[] { Equipment((chapter - 1 + turn) % 4 + 1, chapter), 1 })];

    /// <summary>Merges pairs, so that there is one for each item.</summary>
    static int[][] Sum(int[][] pairs) =>
        [.. pairs.GroupBy(pair => pair[0]).Select(same => new[] { same.Key, same.Sum(pair => pair[1]) })];

    static int ChestId(int chapter, int slot, int difficulty) => chapter * 100 + slot * 10 + difficulty;

    static FieldInfo RoundColumn(int round) => typeof(level).GetField("round_" + round)!;
}
