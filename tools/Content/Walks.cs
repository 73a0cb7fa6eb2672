using Starstack.Tables;
using static Starstack.Content.Beast;

namespace Starstack.Content;

/// <summary>The fights along the path of the Long Walk. The event table says from which level on each can appear.</summary>
static class Walks
{
    const int First = 760101;

    static readonly FightLine[] Fights =
    [
        Fight(2, 4, 4, SleepyMouse, Mouse),
        Fight(2, 4, 3.5, Jelly, Snail),
        Fight(2, 4, 3.75, Magpie, Toadstool),
        Fight(2, 5, 3.5, CheeseKnight, Cheesemancer),
        Fight(2, 5, 5.5, Beetle, Bat),
        Fight(2, 4, 5.5, Mouse) with { Boss = Gardener, BossStars = 2 },
        Fight(2, 5, 8.5, Gremlin, Chili),
        Fight(2, 6, 8, Sock, Caterpillar),
        Fight(3, 5, 8.75, Vacuum, SleepyMouse),
        Fight(3, 5, 8, Duck, Jelly),
        Fight(2, 6, 12.75, Mouse, CheeseKnight) with { Boss = MouseKing, BossStars = 2 },
        Fight(3, 6, 9.25, Eel, Cactus),
        Fight(3, 6, 10.25, Spritzer, Crab),
        Fight(3, 7, 12.5, Fishbowl, Sock),
        Fight(3, 8, 14.25, Duck, Bat) with { Boss = Kraken, BossStars = 3 },
    ];

    static FightLine Fight(int chapter, int count, double stars, params Beast[] monsters) =>
        new(chapter, 1, monsters, (count, count), (stars, stars));

    /// <summary>The first row also has the heroes' places, which they keep all the way.</summary>
    public static IEnumerable<HorizontalLevelInfo> Rows() => Fights.Select((line, i) => new HorizontalLevelInfo
    {
        id = First + i, name = $"walk {i + 1}", levelGridList = Layouts.Cells(line, 1, First + i, Field.Path),
        stationGridList = i == 0 ? Stations : [],
    });

    static stationGridInfo[] Stations => [.. new[] { "1_4", "3_3", "1_2", "3_1", "1_0" }
        .Select((tile, i) => new stationGridInfo { mapGrid = tile, index = i + 1, type = (int)LevelObjectType.HeroMarkingStation })];
}
