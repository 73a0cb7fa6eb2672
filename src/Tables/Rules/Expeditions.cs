namespace Starstack.Tables;

/// <summary>The expedition: how heroes grow on the way, and what they can meet.</summary>
public static class Expeditions
{
    /// <summary>Kinds of events, by their rows in <see cref="expedition_event_type"/>.</summary>
    public const int Box = 1, LockedBox = 2, Kitten = 3, Fight = 4, Gambler = 5, Witch = 6;

    /// <summary>The answers to an event. A fight is answered by its end.</summary>
    public const int Yes = 1, No = 2;

    /// <summary>The layout that says where heroes can stand during a run.</summary>
    public const int Stations = 760101;

    const int HardestFights = 3;

    /// <summary>Each lot of events holds these, in any order.</summary>
    static readonly int[] lot = [Box, LockedBox, Kitten, Fight, Fight, Fight, Gambler, Witch];

    /// <summary>Whether a hero can take one of the stars that a run has left.</summary>
    public static bool CanRaise(expedition level, int star, int starsLeft) => starsLeft > 0 && star < level.star_max;

    /// <summary>Stars that a run gives its heroes: never more than they have room for, or the last could not be spent.</summary>
    public static int Stars(expedition level, IEnumerable<HeroPositionsInfo> heroes) =>
        Math.Min(level.star_number, heroes.Sum(hero => Math.Max(0, level.star_max - hero.star)));

    /// <summary>Level and experience after all level-ups that the experience pays for.</summary>
    public static (int Level, int Experience) Rise(IReadOnlyList<expedition> levels, int level, int experience)
    {
        while (level < levels.Count && experience >= levels[level - 1].need_exp) experience -= levels[level++ - 1].need_exp;
        return (level, experience);
    }

    /// <summary>The level before some experience was gained.</summary>
    public static int Before(IReadOnlyList<expedition> levels, int level, int experience, int gained)
    {
        for (experience -= gained; experience < 0 && level > 1; level--) experience += levels[level - 2].need_exp;
        return level;
    }

    /// <summary>The trail of a walk: the level at which it began. A level gained on the way counts for the next walk.</summary>
    public static int Trail(TableSet tables, int level, int experience, IEnumerable<event_handle_log_obj> diary) =>
        Before(tables.All<expedition>(), level, experience,
            tables.Number(SundryRows.ExpeditionSteps) * diary.Count(met => met.event_args.Count > 0));

    /// <summary>What can come at a level: all that isn't a fight, and the hardest fights that the level is up to.</summary>
    public static IEnumerable<expedition_event_content> Events(IReadOnlyList<expedition_event_content> events, int level) =>
        events.Where(row => row.type != Fight).Concat(events.Where(row => row.type == Fight && row.monster.At(0, 0) <= level)
            .OrderByDescending(row => row.monster.At(0, 0)).ThenByDescending(row => row.id).Take(HardestFights));

    /// <summary>What comes next: no kind twice in a row if another is left, and at the end of a run its hardest fight.</summary>
    /// <param name="met">The kinds that the run has met so far.</param>
    /// <param name="draw">A random number below a count.</param>
    public static expedition_event_content Next(IReadOnlyList<expedition_event_content> events, expedition level,
        IReadOnlyList<int> met, Func<int, int> draw)
    {
        var possible = Events(events, level.id).ToList();
        if (met.Count + 1 >= level.round_number) return possible.First(row => row.type == Fight);
        var left = lot.ToList();
        foreach (int kind in met.Skip(met.Count / lot.Length * lot.Length)) left.Remove(kind);
        if (met.Count > 0 && left.Exists(kind => kind != met[^1])) left.RemoveAll(kind => kind == met[^1]);
        int next = left[draw(left.Count)];
        possible.RemoveAll(row => row.type != next);
        return possible[draw(possible.Count)];
    }

    /// <summary>What a yes costs: a locked box takes its other price from those who can't pay the first.</summary>
    public static List<itemInfo> Price(expedition_event_content row, Func<int, int> owned) =>
        [.. (row.consumption_item_2.Length == 0 || row.consumption_item_1.Items().All(item => owned(item.id) >= item.num)
            ? row.consumption_item_1 : row.consumption_item_2).Items()];
}
