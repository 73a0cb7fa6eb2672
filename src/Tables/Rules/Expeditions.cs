namespace Starstack.Tables;

/// <summary>The expedition: who grows on the way, and what can be met there.</summary>
public static class Expeditions
{
    const int Fight = 4, HardestFights = 3;

    /// <summary>Whether a hero can take one of the stars that a run has left.</summary>
    public static bool CanRaise(expedition level, int star, int starsLeft) => starsLeft > 0 && star < level.star_max;

    /// <summary>Level and experience once all levels are taken that the experience pays for.</summary>
    public static (int Level, int Experience) Rise(IReadOnlyList<expedition> levels, int level, int experience)
    {
        while (level < levels.Count && experience >= levels[level - 1].need_exp) experience -= levels[level++ - 1].need_exp;
        return (level, experience);
    }

    /// <summary>What can come at a level: all that isn't a fight, and the hardest fights that the level is up to.</summary>
    public static IEnumerable<expedition_event_content> Events(IReadOnlyList<expedition_event_content> events, int level) =>
        events.Where(row => row.type != Fight).Concat(events.Where(row => row.type == Fight && row.monster.At(0, 0) <= level)
            .OrderByDescending(row => row.monster.At(0, 0)).Take(HardestFights));
}
