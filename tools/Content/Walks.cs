using Starstack.Tables;
using static Starstack.Content.Beast;

namespace Starstack.Content;

/// <summary>Who waits beside the path of the Long Walk. The table of its events says from which level on.</summary>
static class Walks
{
    const int First = 760101;

    static readonly FightLine[] Fights =
    [
        Fight(2, 4, 4, SleepyMouse, Mouse),
        Fight(2, 4, 3.5, Jelly, Snail),
        Fight(2, 4, 3.75, Magpie, Toadstool),
        Fight(2, 5, 2.75, CheeseKnight, Cheesemancer),
        Fight(2, 5, 4.75, Beetle, Bat),
        Fight(2, 4, 2.5, Mouse) with { Boss = Gardener },
        Fight(2, 5, 7.75, Gremlin, Chili),
        Fight(2, 6, 8.5, Sock, Caterpillar),
        Fight(3, 5, 8, Vacuum, SleepyMouse),
        Fight(3, 5, 8.25, Duck, Jelly),
        Fight(2, 6, 10.5, Mouse, CheeseKnight) with { Boss = MouseKing },
        Fight(3, 6, 7, Eel, Cactus),
        Fight(3, 6, 8, Spritzer, Crab),
        Fight(3, 7, 9, Fishbowl, Sock),
        Fight(3, 8, 9.5, Duck, Bat) with { Boss = Kraken },
    ];

    static FightLine Fight(int chapter, int count, double stars, params Beast[] monsters) => new(chapter, 1, monsters, (count, count), (stars, stars));

    /// <summary>The first also has the places of the heroes, who keep them all the way.</summary>
    public static IEnumerable<HorizontalLevelInfo> Rows() => Fights.Select((line, i) => new HorizontalLevelInfo
    {
        id = First + i, name = $"walk {i + 1}", levelGridList = Layouts.Cells(line, 1, First + i, Field.Path), stationGridList = i == 0 ? Stations : [],
    });

    static stationGridInfo[] Stations => [.. new[] { "1_4", "3_3", "1_2", "3_1", "1_0" }
        .Select((tile, i) => new stationGridInfo { mapGrid = tile, index = i + 1, type = (int)LevelObjectType.HeroMarkingStation })];
}
