namespace Starstack.Tables;

/// <summary>The line-ups of heroes: when they open, and which heroes go together.</summary>
public static class LineUps
{
    public const int Count = 5, Places = 5;

    // Texts
    const int Locked = 3003, TooManyLate = 2037, TooManyLinked = 2038;

    // A row of sundry
    const int MostLate = 104;

    /// <summary>What keeps a line-up closed: the team level. Those after the third also have a price.</summary>
    public static Obstacle? ObstacleToOpening(cat_formation row, int teamLevel) => teamLevel < Level(row) ? new(Locked, Level(row)) : null;

    public static int Level(cat_formation row) => row.condition_parameter.At(0, 0);

    public static int Price(cat_formation row) => row.condition_parameter.At(0, 1);

    /// <summary>What is wrong with a line-up: at most one hero may link to others, and only a few may be slow starters.</summary>
    public static Obstacle? ObstacleIn(TableSet tables, IEnumerable<int> heroes)
    {
        var rows = heroes.Select(tables.Get<cat>).OfType<cat>().ToList();
        int mostLate = tables.Number(MostLate, otherwise: int.MaxValue);
        return rows.Count(row => row.is_connect == 1) > 1 ? new(TooManyLinked, 1)
            : rows.Count(row => row.is_late == 1) > mostLate ? new(TooManyLate, mostLate)
            : null;
    }
}
