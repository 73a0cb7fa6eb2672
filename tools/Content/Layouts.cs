using Starstack.Tables;

namespace Starstack.Content;

/// <summary>
/// Places the monsters of a round: rows 3 to 6 of the board, the sturdy ones in front. Each round begins with another kind and
/// stands in another formation than the one before.
/// </summary>
static class Layouts
{
    const int BackRow = 3, FrontRow = 6, Columns = 7, Middle = Columns / 2;

    /// <summary>Each tells which tiles are taken first, by their distance from the middle column and from the front row.</summary>
    static readonly Func<int, int, int>[] formations =
    [
        (aside, behind) => aside, // a heap
        (aside, behind) => -aside, // two wings
        (aside, behind) => Math.Abs(aside - behind), // a wedge
        (aside, behind) => (aside + behind) % 2, // a chessboard
    ];

    public static int IdOf(LevelLine line, int round) => line.Id * 100 + round;

    public static LevelInfo Of(LevelLine line, int round)
    {
        double way = line.Rounds == 1 ? 1 : (round - 1.0) / (line.Rounds - 1);
        double Between((double From, double To) range) => range.From + (range.To - range.From) * way;
        var boss = round == line.Rounds ? line.Boss : null;

        int count = Curves.Round(Between(line.Count) / (boss == null ? 1 : 2));
        double stars = Between(line.Stars);
        var formation = formations[(round - 1) % formations.Length];
        var cells = new List<LevelGridInfo>();
        var free = FreeTiles(line, boss != null);
        if (boss != null) cells.Add(Monster(line, Bestiary.Find(boss.Value), (BackRow, Middle), 1));

        // With 2.5 stars on average, every other monster has a third one.
        int StarsUpTo(int i) => (int)Math.Floor(stars * i + 0.001);
        var crowd = Enumerable.Range(0, count)
            .Select(i => (Kind: Bestiary.Find(line.Monsters[(i + round - 1) % line.Monsters.Length]), Stars: StarsUpTo(i + 1) - StarsUpTo(i), Gear: line.Gear && i % 3 == 2))
            .OrderByDescending(monster => monster.Kind.Health).ToList();
        for (int i = 0; i < crowd.Count; i++)
        {
            int row = FrontRow - i * (FrontRow - BackRow + 1) / crowd.Count;
            int side = i % 2 == 0 ? 1 : -1;
            var tile = free.OrderBy(t => Math.Abs(t.Row - row)).ThenBy(t => formation(Math.Abs(t.Column - Middle), FrontRow - t.Row))
                .ThenBy(t => Math.Abs(t.Column - Middle)).ThenBy(t => (Middle - t.Column) * side).First();
            free.Remove(tile);
            var cell = Monster(line, crowd[i].Kind, tile, crowd[i].Stars);
            if (crowd[i].Gear) (cell.equipCount, cell.equipLvl) = (1, 1);
            cells.Add(cell);
        }
        // Each chapter has two kinds of obstacles, which take turns.
        cells.AddRange(line.Obstacles.Select((place, i) => new LevelGridInfo
        {
            mapGrid = place, id = 2 * line.Chapter - 1 + i % 2, type = (int)LevelObjectType.Obstacle,
        }));
        return new LevelInfo { id = IdOf(line, round), name = $"{line.Chapter}-{line.Number} / {round}", levelGridList = [.. cells] };
    }

    /// <summary>Where monsters may stand; nobody crowds a boss.</summary>
    static List<(int Row, int Column)> FreeTiles(LevelLine line, bool boss) =>
        [.. from row in Enumerable.Range(BackRow, FrontRow - BackRow + 1)
            from column in Enumerable.Range(0, Columns)
            where !line.Obstacles.Contains($"{row}_{column}") && !(boss && row <= BackRow + 1 && Math.Abs(column - Middle) <= 1)
            select (row, column)];

    static LevelGridInfo Monster(LevelLine line, MonsterKind kind, (int Row, int Column) tile, int stars) => new()
    {
        mapGrid = $"{tile.Row}_{tile.Column}", id = kind.Row(line.Chapter), type = (int)LevelObjectType.Enemy, starLv = stars - 1,
    };
}
