using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>How heroes rise, and their line-ups.</summary>
public sealed class HeroRuleTests : Purse
{
    [Theory]
    [InlineData(1, 0, 1, "21002 10 22001 60", 0, 0)]
    [InlineData(1, 50, 1, "21002 10 22001 9", 1011, Experience)]
    [InlineData(1, 60, 1, "22001 60", 1011, Gold)]
    [InlineData(2, 0, 1, "22002 5", 1011, Gold)]
    [InlineData(2, 0, 1, "21002 20", 1011, Stone)]
    [InlineData(2, 0, 1, "21002 20 22002 5", 0, 0)]
    [InlineData(3, 0, 1, "21002 99 31 12", 3111, 2)]
    [InlineData(3, 0, 2, "21002 99 31 12", 3111, 1)]
    [InlineData(3, 0, 3, "21002 30 31 10", 1011, Soul)]
    [InlineData(3, 0, 3, "21002 30 31 10 22003 2", 0, 0)]
    [InlineData(4, 0, 3, "21002 99 22001 99 31 99", 3001, 0)]
    public void A_hero_level_needs_goods_and_a_high_enough_team_level(int level, int experience, int team,
        string goods, int text, int about)
    {
        Put(new cat { id = 7, soul_item = Soul });
        Put(new cat_lvup { id = 1, type = 1, exp_number = 60, item_consume = [[Gold, 10]] },
            new cat_lvup { id = 2, type = 2, item_consume = [[Stone, 5], [Gold, 20]] },
            new cat_lvup { id = 3, type = 3, soul_number = 12, item_consume = [[Gold, 30]] }, new cat_lvup { id = 4 });
        Put(new team_lvup { id = 1, cat_lv_limit = 3 }, new team_lvup { id = 2, cat_lv_limit = 3 },
            new team_lvup { id = 3, cat_lv_limit = 9 });
        Fill(goods);
        Assert.Equal((text, about),
            Told(HeroSteps.ObstacleToNextLevel(tables, new NetHeroBaseInfo { id = 7, lv = level, exp = experience }, team, Owned)));
    }

    [Theory]
    [InlineData(1, 5, "31 10 41 3", 0, 0)]
    [InlineData(1, 5, "31 9 22003 50 41 3", 1011, Soul)] // universal souls don't count here
    [InlineData(1, 5, "31 10 41 2", 1011, CampSoul)]
    [InlineData(1, 4, "31 10 41 3", 3045, 5)]
    [InlineData(2, 9, "31 99 41 99", 3004, 0)]
    public void A_hero_needs_its_own_souls_for_a_higher_quality(int quality, int level, string goods, int text, int about)
    {
        Put(new cat { id = 7, soul_item = Soul, camp = 2 });
        Put(new cat_camp { id = 2, camp_soul = CampSoul });
        Put(new cat_qualup { id = 1, soul_number = 10, camp_stone = 3, cat_level = 5 }, new cat_qualup { id = 2 });
        Fill(goods);
        Assert.Equal((text, about),
            Told(HeroSteps.ObstacleToNextQuality(tables, new NetHeroBaseInfo { id = 7, lv = level, quality = quality }, Owned)));
    }

    [Theory]
    [InlineData(new[] { 1, 11, 12, 13, 0 }, 0)]
    [InlineData(new[] { 1, 11, 12, 13, 14 }, 2037)]
    [InlineData(new[] { 1, 2, 3, 4, 21 }, 0)]
    [InlineData(new[] { 1, 21, 0, 0, 22 }, 2038)]
    public void Line_ups_allow_one_linking_hero_and_three_slow_starters(int[] heroes, int refusal)
    {
        Put([.. Enumerable.Range(1, 29)
            .Select(id => new cat { id = id, is_late = id / 10 == 1 ? 1 : 0, is_connect = id / 10 == 2 ? 1 : 0 })]);
        Put(new sundry { id = 104, parameter = [3] });
        Assert.Equal(refusal, LineUps.ObstacleIn(tables, heroes)?.Text ?? 0);
    }
}
