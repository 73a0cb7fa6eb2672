namespace Starstack.Tables;

/// <summary>What stands between a hero and the next level or quality.</summary>
public static class HeroSteps
{
    /// <summary>How a level is paid: kinds of <see cref="cat_lvup"/>.</summary>
    public const int Experience = 1, Breakthrough = 2, Awakening = 3;

    /// <summary>Texts for what stands in the way.</summary>
    public const int TopLevel = 3001, TopQuality = 3004, LevelTooLow = 3045, TeamTooLow = 3111;

    /// <summary>
    /// What keeps a hero from the next level; of its price, gold is checked first. Universal souls and bottled experience
    /// count, since heroes can turn them into their own.
    /// </summary>
    public static Obstacle? ObstacleToNextLevel(TableSet tables, NetHeroBaseInfo hero, int teamLevel, Func<int, int> owned)
    {
        if (tables.Get<cat>(hero.id) is not { } row || tables.Get<cat_lvup>(hero.lv) is not { } step || step == tables.All<cat_lvup>()[^1])
            return new(TopLevel);
        int limit = Limit(tables, teamLevel);
        if (hero.lv >= limit) return new(TeamTooLow, limit - teamLevel);
        return Obstacle.In(HeroPrices.Level(row, step).OrderBy(price => price.id != Goods.Gold), WithUniversalSouls)
            ?? (hero.exp + (long)owned(Goods.HeroExperience) < step.exp_number ? Obstacle.Lack(Goods.HeroExperience) : null);

        int WithUniversalSouls(int id) => id == row.soul_item ? Goods.Capped((long)owned(id) + owned(Goods.UniversalSoul)) : owned(id);
    }

    /// <summary>What keeps a hero from the next step of quality. Here only its own souls count.</summary>
    public static Obstacle? ObstacleToNextQuality(TableSet tables, NetHeroBaseInfo hero, Func<int, int> owned)
    {
        if (tables.Get<cat>(hero.id) is not { } row || tables.Get<cat_qualup>(hero.quality) is not { } step
            || step == tables.All<cat_qualup>()[^1]) return new(TopQuality);
        return Obstacle.In(HeroPrices.Quality(row, tables.Get<cat_camp>(row.camp) ?? new(), step), owned)
            ?? (hero.lv < step.cat_level ? new(LevelTooLow, step.cat_level) : null);
    }

    /// <summary>The level that heroes of a team can reach.</summary>
    public static int Limit(TableSet tables, int teamLevel) => tables.Get<team_lvup>(teamLevel)?.cat_lv_limit ?? 0;
}
