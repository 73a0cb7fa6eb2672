namespace Starstack.Tables;

/// <summary>Buildings of the town: what they make, what they hold, and what holds them back.</summary>
public static class TownBuildings
{
    /// <summary>The first building, and the one for sciences.</summary>
    public const int CastleId = 11, Institute = 31;

    /// <summary>Rows of <see cref="sundry"/>: what a worker adds, in ten-thousandths, and what a cat adds.</summary>
    public const int WorkerRule = 601, HeroRule = 604;

    const int Castle = town.Castle, BuiltByPlayer = town.BuiltByPlayer;

    /// <summary>The row of <see cref="town_building_upgrade"/> for a building at a level.</summary>
    public static int Row(int building, int level) => building * 1000 + level;

    /// <summary>
    /// What a building makes in a minute. All bonuses are added up first; those of heroes, card and sciences are fractions.
    /// </summary>
    /// <param name="workerRate">What a worker adds, in ten-thousandths.</param>
    public static float Output(town_building_upgrade step, int workers, int workerRate, float heroes, float card, float sciences) =>
        (heroes + 1 + step.building_addition / 10000f + card + workers * workerRate / 10000f + sciences) * step.basic_output.At(0, 1);

    /// <summary>What a cat of this power adds to the building where it works, as a fraction.</summary>
    /// <param name="rule">The power's exponent in hundredths, and what every cat adds.</param>
    public static float HeroHelp(float power, int[]? rule) => (MathF.Pow(power, rule.At(0) / 100f) + rule.At(1)) / 10000;

    /// <summary>What all cats of a building add. Each share is rounded to hundredths of a percent.</summary>
    public static float HeroesHelp(IEnumerable<float> powers, int[]? rule) =>
        powers.Sum(power => (float)Math.Round((double)(HeroHelp(power, rule) * 100), 2, MidpointRounding.AwayFromZero)) / 100;

    /// <summary>
    /// The minutes of output that a building holds. Sciences and the town's card add seconds, which count in whole minutes.
    /// </summary>
    public static int Storage(town building, float scienceSeconds, float cardSeconds) =>
        building.save_time + (int)scienceSeconds / 60 + (int)(cardSeconds / 60);

    /// <summary>What the next worker of a building costs. Those beyond the table cost as much as the last.</summary>
    public static town_recruitment? NextWorker(IReadOnlyList<town_recruitment> workers, int hired) =>
        workers.ElementAtOrDefault(Math.Min(hired, workers.Count - 1));

    /// <summary>Whether a building's place for a hero is open; places count from 1.</summary>
    public static bool HasPlace(town building, int place, int level) =>
        place >= 1 && place <= building.garrison_levels.Length && level >= building.garrison_levels[place - 1];

    /// <summary>A building's picture. If its name ends in 1, there are larger ones for two and three open places for heroes.</summary>
    public static string Picture(town building, int level) =>
        building.build_res.EndsWith('1')
            ? building.build_res[..^1] + Math.Max(1, building.garrison_levels.Count(needed => level >= needed)) : building.build_res;

    /// <summary>
    /// Whether a building can be built: the castle always, others from a certain castle level on, but none that is always there.
    /// </summary>
    /// <param name="levelOf">The level of a building; 0 before it is built.</param>
    public static bool CanBeBuilt(town building, IEnumerable<town> town, Func<int, int> levelOf) =>
        building.building_type == Castle
            || (building.building_type == BuiltByPlayer && CastleLevel(town, levelOf) >= Math.Max(1, building.main_building_level));

    static int CastleLevel(IEnumerable<town> town, Func<int, int> levelOf) =>
        town.Where(other => other.building_type == Castle).Sum(castle => levelOf(castle.id));

    /// <summary>Whether a building waits for others: the castle until all of them reach a level, the others for the castle.</summary>
    /// <param name="levelOf">The level of a building; 0 before it is built.</param>
    public static bool IsHeldBack(town building, town_building_upgrade step, IEnumerable<town> town, Func<int, int> levelOf) =>
        building.building_type switch
        {
            Castle => town.Any(other => other.building_type == BuiltByPlayer && levelOf(other.id) < step.other_building_level),
            BuiltByPlayer => step.level >= CastleLevel(town, levelOf),
            _ => false,
        };
}
