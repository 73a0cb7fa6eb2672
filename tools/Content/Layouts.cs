using Starstack.Tables;

namespace Starstack.Content;

/// <summary>
/// Places the monsters of a round: in rows 3 to 6 of the board with the sturdy ones in front, in columns drawn at random. The draw
/// hangs on the round alone, so that every run of the tool writes the same.
/// </summary>
static class Layouts
{
    const int BackRow = 3, FrontRow = 6, Columns = 7, Middle = Columns / 2;

    public static int IdOf(LevelLine line, int round) => line.Id * 100 + round;

    public static LevelInfo Of(LevelLine line, int round)
    {
        double way = line.Rounds == 1 ? 1 : (round - 1.0) / (line.Rounds - 1);
        double Between((double From, double To) range) => range.From + (range.To - range.From) * way;
        var boss = round == line.Rounds ? line.Boss : null;

        int count = Curves.Round(Between(line.Count) / (boss == null ? 1 : 2));
        double stars = Between(line.Stars);
        // With 2.5 stars on average, every other monster has a third one.
        int StarsUpTo(int i) => (int)Math.Floor(stars * i + 0.001);
        var crowd = Enumerable.Range(0, count)
            .Select(i => (Kind: Bestiary.Find(line.Monsters[i % line.Monsters.Length]), Stars: StarsUpTo(i + 1) - StarsUpTo(i), Gear: line.Gear && i % 3 == 2))
            .OrderByDescending(monster => monster.Kind.Health);

        var cells = new List<LevelGridInfo>();
        if (boss != null) cells.Add(Monster(line, Bestiary.Find(boss.Value), (BackRow, Middle), 1));
        foreach (var (monster, tile) in crowd.Zip(Tiles(line, round, count, boss != null)))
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
        return new LevelInfo { id = IdOf(line, round), name = $"{line.Chapter}-{line.Number} / {round}", levelGridList = [.. cells] };
    }

    /// <summary>As many tiles as asked for, from the front row to the back row, and about as many on the left as on the right.</summary>
    static List<(int Row, int Column)> Tiles(LevelLine line, int round, int count, bool boss)
    {
        var random = new Random(IdOf(line, round));
        var rows = Enumerable.Range(0, count).Select(i => FrontRow - i * (FrontRow - BackRow + 1) / count).CountBy(row => row).ToList();
        while (true)
        {
            var tiles = rows.SelectMany(row => FreeTiles(line, row.Key, boss).OrderBy(_ => random.Next()).Take(row.Value)).ToList();
            if (tiles.Count < count) throw new InvalidOperationException($"{IdOf(line, round)}: no room for {count} monsters");
            if (Math.Abs(tiles.Sum(tile => Math.Sign(tile.Column - Middle))) <= 1) return tiles;
        }
    }

    /// <summary>Where monsters may stand; nobody crowds a boss.</summary>
    static (int Row, int Column)[] FreeTiles(LevelLine line, int row, bool boss) =>
        [.. from column in Enumerable.Range(0, Columns)
            where !line.Obstacles.Contains($"{row}_{column}") && !(boss && row <= BackRow + 1 && Math.Abs(column - Middle) <= 1)
            select (row, column)];

    static LevelGridInfo Monster(LevelLine line, MonsterKind kind, (int Row, int Column) tile, int stars) => new()
    {
        mapGrid = $"{tile.Row}_{tile.Column}", id = kind.Row(line.Chapter), type = (int)LevelObjectType.Enemy, starLv = stars - 1,
    };
}
