using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>Buildings, sciences and missions of the town.</summary>
public sealed class TownRuleTests
{
    static readonly town
        castle = new() { id = 11, building_type = 1, garrison_levels = [1, 5, 10] },
        mine = new() { id = 21, building_type = 2, save_time = 480 },
        forge = new() { id = 23, building_type = 2 },
        temple = new() { id = 33, building_type = 3 };

    [Fact]
    public void All_bonuses_of_a_building_add_up()
    {
        var step = new town_building_upgrade { building_addition = 500, basic_output = [[21002, 60], [1, 5]] };
        Assert.Equal(63, TownBuildings.Output(step, 0, 500, 0, 0, 0), 3);
        Assert.Equal(60 * 1.5, TownBuildings.Output(step, 2, 500, heroes: 0.1f, card: 0.1f, sciences: 0.15f), 3);
    }

    [Theory]
    [InlineData(59, 0, 480)]
    [InlineData(3600, 0, 540)]
    [InlineData(0, 90, 481)]
    [InlineData(59, 59, 480)]
    public void Storage_grows_by_whole_minutes(float sciences, float card, int minutes) =>
        Assert.Equal(minutes, TownBuildings.Storage(mine, sciences, card));

    [Fact]
    public void Workers_beyond_the_table_cost_as_much_as_the_last()
    {
        town_recruitment[] workers = [new() { id = 1 }, new() { id = 2 }];
        Assert.Equal([1, 2, 2, 2], new[] { 0, 1, 2, 3 }.Select(hired => TownBuildings.NextWorker(workers, hired)?.id));
    }

    [Theory]
    [InlineData(2, 4, false)]
    [InlineData(2, 5, true)]
    [InlineData(3, 9, false)]
    [InlineData(4, 99, false)]
    public void Levels_open_places_for_heroes(int place, int level, bool open) =>
        Assert.Equal(open, TownBuildings.HasPlace(castle, place, level));

    [Fact]
    public void Some_buildings_change_looks_by_level()
    {
        var grown = new[] { 0, 4, 5, 12 }.Select(level =>
            TownBuildings.Picture(new() { build_res = "castle-1", garrison_levels = [1, 5, 10] }, level));
        Assert.Equal(["castle-1", "castle-1", "castle-2", "castle-3"], grown);
        Assert.Equal("temple", TownBuildings.Picture(new() { build_res = "temple", garrison_levels = [1, 5] }, 9));
    }

    /// <summary>To rise from level 10, the castle needs the other buildings at level 8.</summary>
    [Theory]
    [InlineData(11, 8, 8, false)]
    [InlineData(11, 7, 9, true)]
    [InlineData(11, 8, 0, true)]
    [InlineData(21, 9, 0, false)]
    [InlineData(21, 10, 0, true)]
    [InlineData(33, 10, 0, false)]
    public void A_building_waits_for_the_levels_of_others(int building, int mineLevel, int forgeLevel, bool waits)
    {
        town[] all = [castle, mine, forge, temple];
        int LevelOf(int id) => id switch { 11 or 33 => 10, 21 => mineLevel, _ => forgeLevel };
        var step = new town_building_upgrade { level = LevelOf(building), other_building_level = building == 11 ? 8 : 0 };
        Assert.Equal(waits, TownBuildings.IsHeldBack(all.First(row => row.id == building), step, all, LevelOf));
        step.other_building_level = 0;
        Assert.Equal(waits && building != 11, TownBuildings.IsHeldBack(all.First(row => row.id == building), step, all, LevelOf));
    }

    [Theory]
    [InlineData(0, 0, 1200, 40)]
    [InlineData(0.25f, 0, 960, 32)]
    [InlineData(0, 30, 1170, 40)]
    [InlineData(0, 5000, 0, 0)]
    public void Research_takes_time_and_is_paid_by_the_minute(float efficiency, float saved, int seconds, int price)
    {
        var science = new town_institute_science { base_duration = 10, per_duration = 5 };
        Assert.Equal(seconds, Sciences.Time(science, 2, efficiency, saved));
        Assert.Equal((21001, price), Sciences.Price(seconds, new itemInfo(21001, 2)) is var paid ? (paid.id, paid.num) : default);
    }

    [Theory]
    [InlineData(2, 1, 1, 5, 3, true)]
    [InlineData(2, 0, 1, 4, 3, false)]
    [InlineData(2, 0, 1, 5, 2, false)]
    [InlineData(2, 0, 6, 6, 3, false)]
    [InlineData(2, 0, 6, 7, 3, true)]
    [InlineData(2, 1, 6, 6, 3, true)]
    [InlineData(1, 0, 9, 0, 0, true)]
    public void Most_sciences_cannot_surpass_those_they_build_on(int layer, int canSurpass, int level, int frontLevel,
        int institute, bool open)
    {
        var science = new town_institute_science
        {
            front_science = layer == 1 ? [] : [[1011, 5]], can_surpass = canSurpass, front_building = [[31, 3]],
        };
        Assert.Equal(open, Sciences.IsOpen(science, level, _ => frontLevel, _ => institute));
    }

    [Theory]
    [InlineData(2, 0, 1, 150, 3, 0.045f, "+4.5%")]
    [InlineData(1, 1, 1, 3600, 4, 14400, "+4")]
    [InlineData(1, 2, 2, 120, 3, 360, "-6")]
    [InlineData(1, 0, 1, 5, 0, 0, "+0")]
    public void Sciences_tell_what_they_add(int format, int time, int sign, int perLevel, int levels, float value, string told)
    {
        var science = new town_institute_science { level_value_per = perLevel };
        var effect = new effect_type { variable_format = format, time_format = time, des_type = sign };
        Assert.Equal(value, Sciences.Value(science, effect, levels), 6);
        Assert.Equal(told, Sciences.Text(science, effect, levels));
    }

    [Fact]
    public void A_mission_pays_more_for_each_extra_hero_and_each_hero_of_its_camp()
    {
        var mission = new town_bounty_mission { reward = [[1, 100], [2, 50], [3, 7]], bonus_camp = 4 };
        IEnumerable<int> Paid(int heroRate, int campRate, params int[] camps) =>
            Bounties.Reward(mission, camps, heroRate, campRate).Select(item => item.num);
        Assert.Equal([140, 70, 10], Paid(2000, 1000, 4, 4));
        Assert.Equal([130, 65, 9], Paid(1000, 500, 4, 4, 1));
        Assert.Equal([100, 50, 7], Paid(2000, 1000));
        Assert.Equal([0, 1, 10, 11], new[] { 0, 1, 3600, 3601 }.Select(left => Bounties.PriceOfEnding(left, hour: 10)));
    }
}
