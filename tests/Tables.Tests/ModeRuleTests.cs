using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>Arena, daily copies, tower, temple and expedition, tested with simple numbers.</summary>
public sealed class ModeRuleTests
{
    static readonly arena_tier[] tiers = [new() { id = 1 }, new() { id = 2, integral = 100 }, new() { id = 3, integral = 300 }];

    static readonly arena_rank_add[] places =
    [
        new() { id = 1, tier_reward_add = 9000 }, new() { id = 2, tier_reward_add = 2000 }, new() { id = 3, tier_reward_add = 1500 },
        new() { id = 4, rank = [4, 50] }, new() { id = 5, rank = [51, 100], tier_reward_add = 500 },
    ];

    [Theory]
    [InlineData(-5, 1, "-5/100")]
    [InlineData(99, 1, "99/100")]
    [InlineData(100, 2, "0/200")]
    [InlineData(150, 2, "50/200")]
    [InlineData(300, 3, "")]
    [InlineData(int.MaxValue, 3, "")]
    public void Points_decide_the_arena_tier(int points, int tier, string progress)
    {
        Assert.Equal(tier, ArenaTiers.Of(tiers, points).Tier?.id);
        Assert.Equal(progress, ArenaTiers.Progress(tiers, points) is var (done, needed) ? $"{done}/{needed}" : "");
    }

    [Theory]
    [InlineData(2, 2, 12, 4)]
    [InlineData(3, 3, 12, 3)]
    [InlineData(4, 4, 10, 3)]
    [InlineData(57, 5, 11, 3)]
    [InlineData(101, null, 10, 3)]
    [InlineData(0, null, 10, 3)]
    public void A_high_place_raises_the_arena_reward(int place, int? row, int ten, int three)
    {
        var bonus = ArenaTiers.Bonus(places, place);
        Assert.Equal(row, bonus?.id);
        Assert.Equal([(21001, ten), (21024, three)], Counts(ArenaTiers.Settlement([[21001, 10], [21024, 3]], bonus)));
    }

    [Theory]
    [InlineData(1000, 1000, 18, 12)]
    [InlineData(1000, 1100, 22, 14)]
    [InlineData(1000, 9000, 30, 20)]
    [InlineData(9000, 1000, 6, 4)]
    [InlineData(0, 5, 18, 5)]
    [InlineData(0, 0, 18, 0)]
    public void Beating_better_rivals_wins_more_and_points_stop_at_zero(int winner, int loser, int won, int lost) =>
        Assert.Equal((won, lost), ArenaMatches.Stake(winner, loser));

    /// <summary>One copy pays 5 % for each monster, up to 20 of them. The other pays 10 % for every ten seconds, up to six times.</summary>
    [Theory]
    [InlineData(1, 30, 200, true, 30, 100)]
    [InlineData(1, 7, 20, false, 7, 35)]
    [InlineData(2, 30, 35, true, 3, 30)]
    [InlineData(2, 30, 119, true, 11, 60)]
    [InlineData(2, 30, 60, false, 6, 60)]
    [InlineData(2, 0, 120, true, 6, 60)]
    [InlineData(2, 0, 121, true, null, 0)]
    public void Daily_copies_pay_by_score(int kind, int beaten, int seconds, bool monstersLeft, int? score, int bonus)
    {
        var step = new daily_copy
        {
            type = kind, limit_time = 120, base_reward = [[21002, 100]],
            extra_reward = kind == 1 ? 500 : 1000, extra_paremeter = kind == 1 ? [0, 20] : [10, 6],
        };
        Assert.Equal(score, CopySteps.Score(step, beaten, seconds, monstersLeft));
        Assert.Equal([(21002, bonus)], Counts(CopySteps.Bonus(step, score)));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(-1)]
    public void A_daily_copy_without_a_valid_time_unit_pays_no_bonus(int unit) =>
        Assert.Equal([(1, 0)], Counts(CopySteps.Bonus(PaidByTime(unit), CopySteps.Score(PaidByTime(unit), 0, 50, monstersLeft: true))));

    static daily_copy PaidByTime(int unit) =>
        new() { type = 2, limit_time = 90, base_reward = [[1, 9]], extra_reward = 10000, extra_paremeter = [unit, 5] };

    [Theory]
    [InlineData(0, 1, 1001)]
    [InlineData(1001, 4, 1001)]
    [InlineData(1001, 5, 1002)]
    [InlineData(1002, 9, 1003)]
    [InlineData(1003, 9, 1003)]
    public void Daily_copies_open_by_team_level(int passed, int teamLevel, int shown)
    {
        daily_copy[] steps = [new() { id = 1001, level_limit = 1 }, new() { id = 1002, pre_copy = 1001, level_limit = 5 },
            new() { id = 1003, pre_copy = 1002, level_limit = 9 }];
        var next = CopySteps.Next(steps, passed, teamLevel)!;
        Assert.Equal(shown, next.id);
        Assert.True(CopySteps.IsOpen(next, passed, teamLevel));
        Assert.False(CopySteps.IsOpen(steps[2], passed, 8));
        Assert.False(CopySteps.IsOpen(steps[2], 1001, 9));
    }

    [Fact]
    public void The_tower_ends_at_its_top_floor()
    {
        tower[] floors = [new() { id = 1, start_cat = 1 }, new() { id = 2, start_cat = 3 }];
        Assert.Equal([1, 2, 2], new[] { 0, 1, 2 }.Select(passed => TowerFloors.Next(passed, floors.Length)));
        Assert.Equal([1, 1, 3, 3], new[] { 0, 1, 2, 9 }.Select(passed => TowerFloors.Start(floors, passed)?.start_cat));
    }

    [Fact]
    public void A_floor_has_camp_damage_an_extra_reward_and_a_box()
    {
        var floor = new tower
        {
            id = 5, damage_buff = [[1, 2000], [3, -1500]], base_reward = [[22041, 7]], extra_reward = 5000,
            round_number = 3, progress_reward = [[22005, 1]],
        };
        Assert.Equal([0.2f, 0, -0.15f], new[] { 1, 2, 3 }.Select(camp => TowerFloors.Damage(floor, camp)));
        Assert.Equal([(22041, 11)], Counts(TowerFloors.Extra(floor)));
        Assert.Equal([false, true, false],
            [TowerFloors.BoxWaits(floor, 4, []), TowerFloors.BoxWaits(floor, 5, []), TowerFloors.BoxWaits(floor, 5, [5])]);
        Assert.False(TowerFloors.BoxWaits(new tower { id = 4 }, 5, []));
    }

    [Theory]
    [InlineData(2, 1, 1550, 0.155f, "15.5%")]
    [InlineData(2, 1, 1234, 0.1234f, "12.3%")]
    [InlineData(2, 2, 1234, 0.1234f, "12.34%")]
    [InlineData(2, 0, 1250, 0.125f, "13%")]
    [InlineData(1, 1, 3, 3, "3")]
    public void Blessings_are_numbers_or_rates(int format, int decimals, int value, float counts, string told)
    {
        var kind = new temple_blessing_type { variable_format = format, decima_point = decimals };
        Assert.Equal(counts, Blessings.Value(kind, value));
        Assert.Equal(told, Blessings.Text(kind, value));
    }

    [Theory]
    [InlineData(8, 5, 10, 2)]
    [InlineData(0, 5, 3, 3)]
    [InlineData(10, 1, 5, 0)]
    public void Gods_rise_as_far_as_points_and_levels_go(int level, int asked, int points, int rise)
    {
        temple_catgod_lvup[] levels = [.. Enumerable.Range(0, 11).Select(step => new temple_catgod_lvup { level = step })];
        Assert.Equal(10, Blessings.TopLevel(levels));
        Assert.Equal(rise, Blessings.Rise(levels, level, asked, points));
    }

    [Theory]
    [InlineData(1, 99, 1, 99)]
    [InlineData(1, 100, 2, 0)]
    [InlineData(1, 350, 3, 50)]
    [InlineData(3, 5000, 3, 5000)]
    public void Experience_of_the_expedition_becomes_levels(int level, int experience, int reached, int left)
    {
        expedition[] levels =
            [new() { id = 1, need_exp = 100, star_max = 3 }, new() { id = 2, need_exp = 200 }, new() { id = 3, need_exp = 300 }];
        Assert.Equal((reached, left), Expeditions.Rise(levels, level, experience));
        Assert.Equal(level, Expeditions.Before(levels, reached, left, experience));
        Assert.Equal([true, false, false],
            [Expeditions.CanRaise(levels[0], 2, 1), Expeditions.CanRaise(levels[0], 3, 1), Expeditions.CanRaise(levels[0], 2, 0)]);
    }

    [Fact]
    public void Fights_of_the_expedition_grow_with_its_level()
    {
        expedition_event_content[] events = [new() { id = 101, type = 1 },
            .. Enumerable.Range(1, 6).Select(i => new expedition_event_content { id = 400 + i, type = 4, monster = [[i * 2, 7]] })];
        Assert.Equal([101], Ids(1));
        Assert.Equal([101, 402, 401], Ids(5));
        Assert.Equal([101, 406, 405, 404], Ids(30));

        IEnumerable<int> Ids(int level) => Expeditions.Events(events, level).Select(row => row.id);
    }

    static IEnumerable<(int, int)> Counts(List<itemInfo> goods) => goods.Select(item => (item.id, item.num));
}
