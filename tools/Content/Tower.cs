using Starstack.Tables;
using static Starstack.Content.Beast;
using static Starstack.Content.Prizes;
using static Starstack.Tables.Goods;

namespace Starstack.Content;

/// <summary>
/// The Stack Tower: no cats are called, stars are handed out. On each floor one camp is stronger, which is good against the monsters
/// there: Alley against crowds, Palace against hard blows, Night against armour and monsters far back, Hearth against thorns,
/// poison and stolen mana.
/// </summary>
static class Tower
{
    const int Camps = 4, Stronger = 10000, Weaker = -5000;

    static readonly FightLine[] Floors =
    [
        new(1, 1, [SleepyMouse, Mouse], (5, 5), (4, 4)),
        new(1, 1, [Beetle, Snail], (4, 4), (3, 3)),
        new(1, 1, [CheeseKnight, Mouse], (5, 5), (3.5, 3.5)),
        new(1, 1, [Magpie, Jelly], (6, 6), (4, 4)),
        new(1, 2, [Mouse, Jelly], (5, 5), (3.5, 3)) { Boss = Gardener, BossStars = 2 },
        new(1, 2, [Beetle, Mouse], (4, 6), (4, 5.25)),
        new(1, 2, [Sock, Magpie], (5, 7), (4.25, 5.75)),
        new(1, 2, [Gremlin, Cactus], (5, 7), (5.25, 6.25)),
        new(1, 2, [Chili, Jelly], (6, 9), (7, 8.5)),
        new(1, 2, [Mouse, CheeseKnight], (8, 8), (7.5, 5.5)) { Boss = MouseKing, BossStars = 3 },

        new(2, 2, [Cheesemancer, CheeseKnight], (5, 7), (6.5, 8.5)),
        new(2, 2, [Bat, Cactus], (6, 8), (7.5, 10)),
        new(2, 2, [Caterpillar, Jelly], (6, 8), (7, 9.5)),
        new(2, 2, [Gremlin, Beetle], (5, 7), (7, 9)),
        new(2, 3, [Sock, Mouse], (5, 8), (9.75, 11.75)) { Boss = Bulldog, BossStars = 2 },
        new(2, 3, [Toadstool, Cactus], (6, 9), (7, 9.5)),
        new(2, 3, [Chili, Gremlin], (6, 9), (8.2, 10.7)),
        new(2, 3, [Cactus, Cheesemancer], (5, 8), (7.5, 10)),
        new(2, 3, [Sock, Cheesemancer, CheeseKnight], (6, 9), (8.5, 11)),
        new(2, 3, [Cactus, Sock], (7, 10), (8.75, 12.25)) { Boss = MouseKing },

        new(3, 3, [Vacuum, Mouse], (5, 8), (8.5, 11)),
        new(3, 3, [Cactus, Eel], (5, 8), (8.5, 11)),
        new(3, 3, [Duck, Jelly], (5, 8), (8.75, 11.75)),
        new(3, 3, [Spritzer, Cactus], (6, 10), (7.75, 10.75)),
        new(3, 3, [Chili, Beetle], (6, 10), (10, 12.5)) { Boss = Mammoth, BossStars = 2 },
        new(3, 3, [Cactus, Crab], (5, 8), (9.25, 11.75)),
        new(3, 3, [Fishbowl, Duck], (6, 9), (9, 12)),
        new(3, 3, [Cactus, Eel, Gremlin], (6, 9), (9, 11.5)),
        new(3, 3, [Duck, Vacuum, Chili], (6, 10), (8.75, 11.75)),
        new(3, 3, [Sock, Spritzer], (9, 12), (11.25, 14.25)) { Boss = Kraken },
    ];

    public static IEnumerable<LevelInfo> Rounds() =>
        Floors.Index().SelectMany(floor => Layouts.Of(floor.Item, floor.Index + 1, $"tower {floor.Index + 1}"));

    /// <summary>
    /// A floor pays an hour of idle gold or experience, and stones of its camp. Every fifth has a boss and a box with gear.
    /// </summary>
    public static IEnumerable<tower> Rows() => Floors.Select((line, i) =>
    {
        int floor = i + 1, camp = i % Camps + 1;
        bool fifth = floor % 5 == 0;
        return new tower
        {
            id = floor, is_boss = fifth ? 1 : 0, free_chall_times = 1, revive_times = 1, map = line.Chapter, limit_time = 180,
            monster = Layouts.Rounds(line, floor), monster_show = [Bestiary.Find(line.Boss ?? line.Monsters[0]).Model, 1],
            damage_buff = [[camp, Stronger], [camp % Camps + 1, Weaker]], round_number = line.Rounds,
            start_cat = Curves.TowerStart(floor), star_number = Curves.TowerStars(floor), star_max = Curves.TowerTop(floor),
            cat_coin = [.. Enumerable.Range(0, line.Rounds).Select(round => new[] { round, 0 })],
            base_reward = [[floor % 2 == 1 ? NapPurse : NapLunchbox, 1], [CampStone(camp), 10]],
            first_reward = [[Diamonds, fifth ? 30 : 10]], random_reward = [[SoulNowAndThen]], random_reward_show = [[UniversalSoul, 1]],
            progress_reward = !fifth ? []
                : [[Diamonds, 30], [RedTicket, 1], .. floor % 10 == 0 ? new int[][] { [TreasureTicket, 2] } : [],
                    [Equipment(floor / 5 % 4 + 1, line.Chapter + 1), 1]],
        };
    });
}
