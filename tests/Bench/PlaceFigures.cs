using Starstack.Game;
using Starstack.Game.Tests;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>
/// Plays the last rounds of the levels that teach where to place cats. The same cats stand in a heap, then each where it likes to,
/// then as the level says. They are just strong enough to win half of the fights in a heap.
/// </summary>
static class PlaceFigures
{
    const int Fights = 100, Trials = 40, MostLevels = 60, Longest = 120 * Fight.Rate, Often = 6, LineUp = 5, Tank = 2, Priest = 5;

    /// <summary>The heroes that every player owns on the first day.</summary>
    static readonly int[] FirstHeroes = [1101, 1201, 1301, 1401, 1501, 1601];

    /// <summary>Says where each cat of an army stands.</summary>
    delegate IEnumerable<(Soldier, Cell)> Places(Soldier[] army);

    sealed record Soldier(int Hero, int Stars)
    {
        public cat Row => cat.Get(Hero)!;
        public double Health => Row.max_hp * Math.Pow(2, Stars);
    }

    /// <summary>Tiles for cats one after the other.</summary>
    static readonly Cell[]
        Heap = [new(9, 3), new(9, 2), new(9, 4), new(10, 3), new(10, 2), new(10, 4), new(11, 3)],
        Gaps = [new(9, 3), new(9, 1), new(9, 5), new(11, 2), new(11, 4), new(11, 0), new(11, 6)],
        LastRow = [new(12, 3), new(12, 2), new(12, 4), new(12, 1), new(12, 5), new(12, 0), new(12, 6)];

    static readonly (int Level, string Says, Places Places)[] Levels =
    [
        (1106, "with a sturdy cat at the back", Guarded), (1107, "all in the last row", army => InOrder(army).Zip(LastRow)),
        (1203, "with gaps", army => InOrder(army).Zip(Gaps)), (1207, "all in the last row", army => InOrder(army).Zip(LastRow)),
        (1304, "all in the last row", army => InOrder(army).Zip(LastRow)), (1307, "with a sturdy cat at the back", Guarded),
    ];

    public static void Measure()
    {
        using var board = new BoardFixture();
        foreach (var (level, says, places) in Levels)
        {
            int strength = EvenStrength(board, level);
            string Share(Places places) => $"{Won(board, level, strength, places, Fights) * 100:0} %";
            Console.WriteLine($"{level}, heroes at level {strength}, fights won: in a heap {Share(InAHeap)}, where they like to stand {Share(AsTheyLike)}, {says} {Share(places)}");
        }
    }

    /// <summary>The hero level at which a heap wins about every other time.</summary>
    static int EvenStrength(BoardFixture board, int level)
    {
        int low = 1, high = MostLevels;
        while (low < high)
        {
            int middle = (low + high) / 2;
            if (Won(board, level, middle, InAHeap, Trials) < 0.5) low = middle + 1;
            else high = middle;
        }
        return low;
    }

    /// <summary>Sorts an army: cats that like to stand in front come first.</summary>
    static IEnumerable<Soldier> InOrder(IEnumerable<Soldier> army) => army.OrderBy(soldier => soldier.Row.position_recommend[0]);

    static IEnumerable<(Soldier, Cell)> InAHeap(Soldier[] army) => army.Zip(Heap);

    static IEnumerable<(Soldier, Cell)> Guarded(Soldier[] army)
    {
        var guard = army.MaxBy(soldier => soldier.Health)!;
        return [.. InOrder(army.Where(soldier => soldier != guard)).Zip(Heap), (guard, LastRow[0])];
    }

    static IEnumerable<(Soldier, Cell)> AsTheyLike(Soldier[] army)
    {
        HashSet<int> taken = [];
        return [.. army.Select(soldier =>
            (soldier, CellOf(HeroPositionRule.Liked(soldier.Row.position_recommend)
                .SelectMany(zone => HeroPositionRule.Zones[zone - 1]).First(taken.Add))))];

        static Cell CellOf(int place) => new(Heap[0].Row + (place - 1) / LastRow.Length, (place - 1) % LastRow.Length);
    }

    /// <summary>The share of fights that is won.</summary>
    static double Won(BoardFixture board, int level, int heroLevel, Places places, int fights) =>
        Enumerable.Range(1, fights).Count(seed => Wins(board, level, heroLevel, places, seed)) / (double)fights;

    static bool Wins(BoardFixture board, int level, int heroLevel, Places places, int seed)
    {
        var fight = new TrialFight(seed);
        Player.heroDatas.Clear();
        foreach (var hero in cat.All)
            Player.heroDatas[hero.id] =
                new HeroData { heroBaseInfo = new() { id = hero.id, lv = heroLevel, quality = hero.quality_level } };
        foreach (var entry in LevelInfo.Get(LevelPlan.Of(LevelType.level, level).Rounds[^1])!.levelGridList)
            if (entry.type == (int)LevelObjectType.Enemy) GameEnemyManager.instance.OnCreateMonster(entry, 0);
            else AreaManager.instance.AddObstacle(entry.id, entry.Tile);
        foreach (var (soldier, at) in places(Army(level, new Random(seed)))) fight.Cat(soldier.Hero, at.Row, at.Column, soldier.Stars);
        fight.Start();
        for (int step = 0; step < Longest && (step % Often > 0 || AreLeft(cats: true) && AreLeft(cats: false)); step++) board.Step();
        return AreLeft(cats: true) && !AreLeft(cats: false);

        static bool AreLeft(bool cats) =>
            cats
                ? GameCatManager.instance.GetWarAreaLiveCatEntitys().Count > 0
                : GameEnemyManager.instance.GetEnemyList().Any(unit => !unit.IsDie);
    }

    /// <summary>Draws five heroes, with one to stand in front and one to heal, and as many cats of them as players have by then.</summary>
    static Soldier[] Army(int level, Random random)
    {
        bool isFirstChapter = level < 1200;
        int[] owned = isFirstChapter ? FirstHeroes : [.. cat.All.Where(hero => hero.IsOwnable).Select(hero => hero.id)], heroes;
        do heroes = [.. owned.OrderBy(_ => random.Next()).Take(LineUp)];
        while (LineUps.ObstacleIn(TableSet.Current, heroes) != null || !Has(Tank) || !Has(Priest));
        int[] stars = isFirstChapter ? [4, 4, 4, 3, 3] : [5, 5, 5, 5, 4, 4, 4];
        return [.. stars.Select((star, i) => new Soldier(heroes[i % LineUp], star))];

        bool Has(int career) => heroes.Any(id => cat.Get(id)!.type == career);
    }
}
