using Starstack.Tables;

namespace Starstack.Content;

/// <summary>The levels of heroes and of the team, and the qualities of heroes.</summary>
static class Ladders
{
    public static IEnumerable<cat_lvup> HeroLevels() => Enumerable.Range(1, Curves.HeroLevels).Select(level =>
    {
        bool breakthrough = level % 10 == 9, reachedByBreakthrough = level % 10 == 0;
        int talent = level == 1 ? 1 : level is 10 or 20 or 30 ? 1 + level / 10 : 0;
        return new cat_lvup
        {
            id = level, atk = Curves.HeroGrowth(level), ap = Curves.HeroGrowth(level), hp = Curves.HeroGrowth(level),
            type = breakthrough ? HeroSteps.Breakthrough : HeroSteps.Experience,
            exp_number = breakthrough ? 0 : Curves.HeroExperienceOf(level), item_consume = Curves.HeroLevelCost(level, breakthrough),
            unlock_talent = talent, awake_skill = reachedByBreakthrough && talent == 0 ? 1 : 0,
        };
    });

    /// <summary>Seventeen steps: three of each colour from green to orange, five red. Heroes start at their own colour.</summary>
    public static IEnumerable<cat_qualup> Qualities() => Enumerable.Range(1, Curves.QualitySouls.Length + 1).Select(step =>
    {
        int colour = Math.Min(2 + (step - 1) / 3, 6), rank = step - 3 * (colour - 2);
        bool top = step > Curves.QualitySouls.Length;
        return new cat_qualup
        {
            id = step, quality = colour, level = rank, cat_level = Curves.HeroLevelForQuality(step),
            atk = Curves.QualityGrowth(step), ap = Curves.QualityGrowth(step), hp = Curves.QualityGrowth(step),
            soul_number = top ? 0 : Curves.QualitySouls[step - 1],
            camp_stone = top ? 0 : Curves.CampStones(step),
            name_langId = (30000 + colour).ToString(), levelName = rank == 1 ? "" : " +" + (rank - 1),
            head_frame = "item-frame-" + colour, number_res = "quality-tag-" + colour, tag_bg = "quality-tag-" + colour,
            block_res = "star-full", catlistQualityName = "item-frame-" + colour,
        };
    });

    public static IEnumerable<team_lvup> TeamLevels() => Enumerable.Range(1, Curves.TeamLevels).Select(level => new team_lvup
    {
        id = level, exp = level == Curves.TeamLevels ? int.MaxValue : Curves.TeamExperience(level),
        stamina_toplimit = Curves.StaminaLimit, cat_lv_limit = Curves.HeroLevelLimit(level),
    });
}
