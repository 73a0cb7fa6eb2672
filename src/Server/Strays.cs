using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// The other players of this machine, whom nobody plays: the arena's table tells their heroes and how far those get. They
/// begin on the same day as the player and go on as people do, quickly at first, each at his own pace.
/// </summary>
static class Strays
{
    /// <summary>Hero levels after a day; days count for less and less.</summary>
    const double FirstDay = 9, Slowing = 0.43;

    /// <summary>How fast the first and the last row are.</summary>
    const double Slowest = 0.6, Fastest = 1.25;

    /// <summary>The tower opens after so many levels of the campaign.</summary>
    const int BeforeTower = 8;

    /// <summary>So many levels later somebody has found one more hero.</summary>
    const int LevelsAHero = 5;

    /// <summary>Neighbours have different pictures.</summary>
    const int PictureStep = 4;

    static readonly string[] names =
    [
        "WhoMe", "小鱼干", "Biscuit", "SorrySorry", "再睡五分钟", "KnockKnock", "SoupFirst", "橘子汽水", "Zoomies", "ProfNap",
        "谁动我罐头", "Mittens", "WarmSpot", "纸箱大王", "NotMyEgg", "Hocus", "月光下的猫", "Snowball", "CaptFluff", "Marmalade",
    ];

    /// <param name="days">Since they have begun.</param>
    public static IEnumerable<Contestant> After(TableSet tables, int days)
    {
        var (rows, pictures, levels) = (tables.All<arena_robot>(), tables.All<profile_photo>(), tables.All<level>());
        int total = tables.All<cat>().Count(hero => hero.no_ontology != 1);
        return rows.Select((row, i) =>
        {
            double pace = double.Lerp(Slowest, Fastest, (double)i / Math.Max(1, rows.Count - 1));
            int heroLevel = (int)Math.Clamp(FirstDay * pace * Math.Pow(Math.Max(1, days), Slowing), 1, row.cat_level);
            // Who has raised his heroes to a level has passed about as many of the campaign.
            int passed = Math.Min(heroLevel, levels.Count);
            var heroes = new HeroFightQueueObj { hero_base_obj_list = [.. row.cat[0].Select(id => Raised(tables, id, heroLevel))] };
            // The lowest team level that allows such heroes.
            int level = tables.All<team_lvup>().First(step => step.cat_lv_limit >= heroLevel).id;
            return new Contestant(row.id, names[i % names.Length], pictures[i * PictureStep % pictures.Count].id,
                level, Math.Min(row.cat[0].Length + heroLevel / LevelsAHero, total), row.cat[0], Contestant.PowerOf(new RivalHeroes(tables, heroes, row.cat[0])),
                levels[passed - 1].id, Math.Clamp(passed - BeforeTower, 0, tables.All<tower>().Count)) { Team = heroes };
        });
    }

    /// <summary>Who has raised a hero has bettered him on the way. He has nothing but himself.</summary>
    static HeroBaseObj Raised(TableSet tables, int id, int level)
    {
        const int LevelsAStep = 10;
        return new() { id = id, lv = level, quality = tables.Get<cat>(id)!.quality_level + level / LevelsAStep };
    }
}
