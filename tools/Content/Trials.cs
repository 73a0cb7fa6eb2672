using Starstack.Tables;
using static Starstack.Content.Beast;
using static Starstack.Content.Prizes;
using static Starstack.Tables.Goods;

namespace Starstack.Content;

/// <summary>The trials of the Temple of the Box: five waves each, with coins for calls but without any help between them.</summary>
static class Trials
{
    const int First = 101, Waves = 5;

    static readonly FightLine[] Lines =
    [
        Trial(2, 8, 4.5, Mouse, Jelly),
        Trial(2, 9, 4, Snail, Cactus),
        Trial(2, 10, 4, Toadstool, Mouse),
        Trial(2, 8, 4.5, Chili, Beetle) with { Obstacles = Ground.Posts },
        Trial(2, 9, 5.25, CheeseKnight, Cheesemancer),
        Trial(2, 10, 5.25, Bat, Cactus),
        Trial(2, 8, 6.25, Sock, Magpie) with { Obstacles = Ground.Isles },
        Trial(2, 9, 6, Gremlin, Sock),
        Trial(2, 10, 5.5, Beetle, Toadstool, Bat) with { Obstacles = Ground.Gate },
        Trial(2, 10, 6.25, Mouse, Cheesemancer) with { Boss = MouseKing },

        Trial(3, 9, 4.75, Vacuum, Sock),
        Trial(3, 10, 3.75, Eel, Cactus),
        Trial(3, 8, 5.75, Duck, Chili) with { Obstacles = Ground.Isles },
        Trial(3, 9, 5.5, Cactus, Magpie),
        Trial(3, 10, 5.75, Spritzer, CheeseKnight),
        Trial(3, 8, 6.5, Fishbowl, Cactus) with { Obstacles = Ground.Gate },
        Trial(3, 9, 6.5, Crab, Sock),
        Trial(3, 10, 7.5, Vacuum, Bat, Sock) with { Obstacles = Ground.Lane },
        Trial(3, 8, 7.25, Cactus, Gremlin, Eel),
        Trial(3, 8, 5.75, Crab, Spritzer) with { Stars = (7.5, 7.5), Boss = Mammoth, BossStars = 5 },
    ];

    static FightLine Trial(int chapter, int count, double stars, params Beast[] monsters) =>
        new(chapter, Waves, monsters, (4, count), (1, stars));

    public static IEnumerable<LevelInfo> Rounds() =>
        Lines.Index().SelectMany(trial => Layouts.Of(trial.Item, First + trial.Index, $"trial {trial.Index + 1}"));

    /// <summary>A trial pays an hour of idle earnings and a blessing point. The first win adds two points and diamonds.</summary>
    public static IEnumerable<temple_trials> Rows() => Lines.Select((line, i) => new temple_trials
    {
        id = First + i, pre_copy = i == 0 ? 0 : First + i - 1, rear_copy = i + 1 == Lines.Length ? 0 : First + i + 1,
        level = i + 1, map = line.Chapter, monster = Layouts.Rounds(line, First + i), free_chall_times = 1, revive_times = 1,
        cat_coin = [.. Enumerable.Range(0, Waves).Select(wave => new[] { wave, Curves.CoinsOfTrial(line.Chapter, wave) })],
        base_reward = [[BlessingPoints, 1], [i % 2 == 0 ? NapLunchbox : NapPurse, 1]],
        first_reward = [[BlessingPoints, 2], [Diamonds, line.Boss == null ? 10 : 30]],
        random_reward = [[SoulNowAndThen]], random_reward_show = [[UniversalSoul, 1]],
    });
}
