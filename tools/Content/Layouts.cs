using Starstack.Tables;

namespace Starstack.Content;

/// <summary>
/// Places the monsters of a round: over all lines of the field with the sturdy ones in front, on places drawn at random. The draw
/// depends only on the round, so every run of the tool writes the same.
/// </summary>
static class Layouts
{
    public static int IdOf(int level, int round) => level * 100 + round;

    /// <summary>All rounds of a fight on the board.</summary>
    public static IEnumerable<LevelInfo> Of(FightLine line, int level, string name) =>
        Enumerable.Range(1, line.Rounds).Select(round => new LevelInfo
        {
            id = IdOf(level, round), name = $"{name} / {round}", levelGridList = Cells(line, round, IdOf(level, round), Field.Board),
        });

    /// <summary>The rounds as the tables of the side modes list them.</summary>
    public static int[][] Rounds(FightLine line, int level) =>
        [.. Enumerable.Range(1, line.Rounds).Select(round => new[] { round, IdOf(level, round) })];

    /// <param name="draw">The seed for drawing the places.</param>
    public static LevelGridInfo[] Cells(FightLine line, int round, int draw, Field field)
    {
        double way = line.Rounds == 1 ? 1 : (round - 1.0) / (line.Rounds - 1);
        double Between((double From, double To) range) => range.From + (range.To - range.From) * way;
        var boss = round == line.Rounds ? line.Boss : null;

        int count = Goods.Rounded(Between(line.Count) / (boss == null ? 1 : 2));
        double stars = Between(line.Stars);
        // With 2.5 stars on average, every other monster has a third one.
        int StarsUpTo(int i) => (int)Math.Floor(stars * i + 0.001);
        var crowd = Enumerable.Range(0, count)
            .Select(i => (Kind: Bestiary.Find(line.Monsters[i % line.Monsters.Length]), Stars: StarsUpTo(i + 1) - StarsUpTo(i),
                Gear: line.Gear && i % 3 == 2))
            .OrderByDescending(monster => monster.Kind.Health);

        var cells = new List<LevelGridInfo>();
        if (boss != null) cells.Add(Monster(line, Bestiary.Find(boss.Value), field[BossLine, field.BossPlace], line.BossStars));
        foreach (var (monster, tile) in crowd.Zip(Tiles(line, draw, count, boss != null, field)))
        {
            var cell = Monster(line, monster.Kind, tile, monster.Stars);
            if (monster.Gear) (cell.equipCount, cell.equipLvl) = (1, 1);
            cells.Add(cell);
        }
        // Each chapter has two kinds of obstacles, which take turns.
        cells.AddRange(line.Obstacles.Select((place, i) => new LevelGridInfo
        {
            mapGrid = place, id = 2 * line.Chapter - 1 + i % 2, type = (int)LevelObjectType.Obstacle,
        }));
        return [.. cells];
    }

    /// <summary>As many tiles as asked for, from the front to the back, and about as many on one side as on the other.</summary>
    static IEnumerable<string> Tiles(FightLine line, int draw, int count, bool boss, Field field)
    {
        var random = new Random(draw);
        var lines = Enumerable.Range(0, count).Select(i => i * field.Lines / count).CountBy(row => row).ToList();
        while (true)
        {
            var tiles = lines.SelectMany(row => FreePlaces(line, row.Key, boss, field).OrderBy(_ => random.Next()).Take(row.Value)
                .Select(place => (Line: row.Key, Place: place))).ToList();
            if (tiles.Count < count) throw new InvalidOperationException($"layout {draw} has no room for {count} monsters");
            if (IsSpread(tiles, boss, field)) return tiles.Select(tile => field[tile.Line, tile.Place]);
        }
    }

    /// <summary>Whether both sides have about the same number, and no monster hides its neighbour if there is room.</summary>
    static bool IsSpread(List<(int Line, int Place)> tiles, bool boss, Field field)
    {
        // All stand in front of a boss at the back.
        if (boss && field.BossPlace != field.Middle) return true;
        return Math.Abs(tiles.Sum(tile => Math.Sign(tile.Place - field.Middle))) <= 1
            && tiles.GroupBy(tile => tile.Line, tile => tile.Place).Select(line => line.Order().ToArray())
                .All(line => line.Zip(line.Skip(1))
                    .All(pair => pair.Second - pair.First >= Math.Min(field.Covered, (field.Places - 1) / (line.Length - 1))));
    }

    /// <summary>Bosses are tall: further back their own bar would lie over their faces.</summary>
    const int BossLine = 1;

    /// <summary>Where monsters may stand; none crowds a boss or hides behind it.</summary>
    static IEnumerable<int> FreePlaces(FightLine line, int row, bool boss, Field field) => Enumerable.Range(0, field.Places)
        .Where(place => !line.Obstacles.Contains(field[row, place]) && !(boss && Math.Abs(place - field.BossPlace) <= 1));

    static LevelGridInfo Monster(FightLine line, MonsterKind kind, string tile, int stars) => new()
    {
        mapGrid = tile, id = kind.Row(line.Chapter), type = (int)LevelObjectType.Enemy, starLv = stars - 1,
    };
}
