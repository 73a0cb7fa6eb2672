using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// The simulated players that the player competes with. The arena's table says which heroes they have and how far those
/// get. They start on the same day as the player and progress as people do: quickly at first, each at their own pace.
/// </summary>
static class Strays
{
    /// <summary>Hero levels after one day; each further day adds less.</summary>
    const double FirstDay = 9, Slowing = 0.46;

    /// <summary>The pace of the first and the last row.</summary>
    const double Slowest = 0.6, Fastest = 1.25;

    /// <summary>The tower opens after this many levels of the campaign.</summary>
    const int BeforeTower = 8;

    /// <summary>After this many hero levels, they have one more hero.</summary>
    const int LevelsAHero = 5;

    /// <summary>The step from one player's picture to the next one's, so that neighbours differ.</summary>
    const int PictureStep = 4;

    static readonly string[] names =
    [
        "WhoMe", "小鱼干", "Biscuit", "SorrySorry", "再睡五分钟", "KnockKnock", "SoupFirst", "橘子汽水", "Zoomies", "ProfNap",
        "谁动我罐头", "Mittens", "WarmSpot", "纸箱大王", "NotMyEgg", "Hocus", "月光下的猫", "Snowball", "CaptFluff", "Marmalade",
    ];

    /// <summary>Describes the simulated players after some days of play.</summary>
    /// <param name="days">Since they started; 1 on their first day.</param>
    public static IEnumerable<Contestant> After(TableSet tables, int days)
    {
        var (rows, pictures, levels) = (tables.All<arena_robot>(), tables.All<profile_photo>(), tables.All<level>());
        int total = tables.All<cat>().Count(hero => hero.IsOwnable);
        return rows.Select((row, i) =>
        {
            double pace = double.Lerp(Slowest, Fastest, (double)i / Math.Max(1, rows.Count - 1));
            int heroLevel = (int)Math.Clamp(FirstDay * pace * Math.Pow(Math.Max(1, days), Slowing), 1, row.cat_level);
            // Players whose heroes are at level 20 have passed about 20 levels of the campaign.
            int passed = Math.Min(heroLevel, levels.Count);
            var heroes = TeamAt(tables, row.cat[0], heroLevel);
            // The lowest team level that allows such heroes.
            int level = tables.All<team_lvup>().First(step => step.cat_lv_limit >= heroLevel).id;
            return new Contestant(row.id, names[i % names.Length], pictures[i * PictureStep % pictures.Count].id,
                level, Math.Min(row.cat[0].Length + heroLevel / LevelsAHero, total), row.cat[0],
                Contestant.PowerOf(new RivalHeroes(tables, heroes)),
                levels[passed - 1].id, Math.Clamp(passed - BeforeTower, 0, tables.All<tower>().Count))
            { Team = heroes };
        });
    }

    /// <summary>Describes heroes of a level, with the quality, gear, research and blessings that players have by then.</summary>
    static HeroFightQueueObj TeamAt(TableSet tables, int[] heroes, int level)
    {
        const int LevelsAStep = 5, LevelsAScience = 4, LevelsAColour = 20, Blue = 3, Red = 6;
        int risen = level / 2, colour = Math.Min(Blue + level / LevelsAColour, Red);
        return new()
        {
            hero_base_obj_list = [.. heroes.Select(id => new HeroBaseObj
            {
                id = id, lv = level,
                quality = Math.Min(tables.Get<cat>(id)!.quality_level + level / LevelsAStep, tables.All<cat_qualup>().Count),
            })],
            hero_equipment_obj_list =
                [.. from id in heroes
                    from piece in tables.All<equipment>()
                    where tables.Get<item>(piece.id)!.quality == colour
                    select new HeroEquipmentObj { equipment_obj = new() { id = piece.id, hero_id = id, lv = level / 2 } }],
            catgod_lv_list = [.. tables.All<temple_catgod>()
                .Select(god => new iikv(Blessings.Rise([.. Blessings.Levels(tables, god.id)], 0, risen, risen), god.id))],
            science_obj_list = [.. tables.All<town_institute_science>()
                .Where(science => tables.Get<effect_type>(science.effect_type)?.type_effect == Sciences.Attributes)
                .Select(science => new ScienceObj { id = science.id, lv = Math.Min(science.level_max, level / LevelsAScience) })],
        };
    }
}
