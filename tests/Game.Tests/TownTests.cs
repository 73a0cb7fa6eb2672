using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Wire;

namespace Starstack.Game.Tests;

/// <summary>What the town's buildings and sciences come to, with all that helps them.</summary>
public sealed class TownTests : IDisposable
{
    const int Mine = 21, Institute = 31, Science = 1011;

    readonly GameStage game = new();

    public TownTests()
    {
        Rows.Put(new town { id = Mine, building_type = 2, save_time = 480 }, new town { id = Institute, building_type = 2 });
        Rows.Put(new town_building_upgrade { id = 21001, building_id = Mine, level = 1, basic_output = [[21002, 60]] },
            new town_building_upgrade { id = 21002, building_id = Mine, level = 2, basic_output = [[21002, 100]] },
            new town_building_upgrade { id = 31001, building_id = Institute, level = 1, building_addition = 1000 });
        Rows.Put(
            new town_institute_science
            {
                id = Science, effect_type = 5, group = 2, layer = 1, base_duration = 10, per_duration = 5, level_value_per = 1000,
            },
            new town_institute_science { id = 1012, effect_type = 6, group = 2, layer = 1, level_value_per = 3600 },
            new town_institute_science { id = 1021, effect_type = 7, group = 2, layer = 2, level_value_per = 60 });
        Rows.Put(new effect_type { id = 5, type_effect = 26, effect_parameter = [Mine], variable_format = 2 },
            new effect_type { id = 6, type_effect = 30, effect_parameter = [Mine], variable_format = 1 },
            new effect_type { id = 7, type_effect = 25, effect_parameter = [2], variable_format = 1 });
        // A cat without any power still helps by 15 %.
        Rows.Put(new sundry { id = 601, parameter = [500] }, new sundry { id = 604, parameter = [50, 1500] });
        Rows.Put(new privilege_card_effect { id = 3011, parameter = 1000, variable_format = 2 },
            new privilege_card_effect { id = 3012, parameter = 90, variable_format = 1 });
    }

    public void Dispose() => game.Dispose();

    /// <summary>Builds a mine with two workers and a cat, and an institute.</summary>
    static void Build(int catsAtInstitute)
    {
        _ = Town;
        Deliver(Protocol.GetTownInfo.GetTownInfoServe(), new TownGetInfo
        {
            building_obj_list =
            [
                new() { id = Mine, lv = 1, worker_num = 2, hero_list = [new iikv(7, 1)] },
                new() { id = Institute, lv = 1, hero_list = [.. Enumerable.Range(1, catsAtInstitute).Select(place => new iikv(7, place))] },
            ],
        });
    }

    static void Research(params ScienceObj[] sciences) =>
        Player.GetTownInstituteInfo(new NetRepeatTownInstituteInfo { science_obj_list = [.. sciences] });

    [Fact]
    public void A_new_building_does_not_open_for_the_next_player()
    {
        Build(catsAtInstitute: 0);
        foreach (bool another in (bool[])[false, true])
        {
            int request = Net.SendToServer(new TownUnlockBuilding(Institute), 0, 0);
            if (another) GameNetWork.instance.Notes.RefuseAll();
            Deliver(Protocol.GetTownInfo.GetTownUnlockBuilding(), new EmptyRequest(), request);
            Assert.Equal(!another, GameUIManager.isVisible(UIModule.TechInstitutePanel));
            GameUIManager.Close(UIModule.TechInstitutePanel);
        }
    }

    [Fact]
    public void Research_is_quicker_with_cats_at_the_institute()
    {
        Research(new ScienceObj { id = Science, lv = 2 });
        Assert.Equal(1200, GameHelp.GetTechResearchTime(Science));
        Build(catsAtInstitute: 1);
        Assert.Equal(960, GameHelp.GetTechResearchTime(Science));
        Research(new ScienceObj { id = Science, lv = 2 }, new ScienceObj { id = 1021, lv = 3 });
        Assert.Equal(960 - 180, GameHelp.GetTechResearchTime(Science));
    }

    /// <summary>There is a badge only while something can be studied.</summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Research_badge_shows_only_if_something_is_left(int level, bool hasMore)
    {
        foreach (var row in town_institute_science.All) row.level_max = 2;
        Build(catsAtInstitute: 0);
        Research([.. town_institute_science.All.Select(row => new ScienceObj { id = row.id, lv = row.id == Science ? level : 2 })]);
        GameUIManager.Open(UIModule.TechInstitutePanel);
        Assert.Equal(hasMore, GameUIManager.Get<TechInstitutePanel>()!.FindGo("Root/techResearch/btnResearch/dot").Active);
    }

    [Fact]
    public void Buildings_read_the_row_of_their_level()
    {
        Assert.Equal(0, GameHelp.GetBuildingResearchEfficiency(Institute, isUplevel: false));
        Town.AllBuildingObj[Institute] = new BuildingObj { id = Institute, lv = 0 };
        Assert.Equal((0, 0.1f),
            (GameHelp.GetBuildingResearchEfficiency(Institute, isUplevel: false),
                GameHelp.GetBuildingResearchEfficiency(Institute, isUplevel: true)));
    }

    [Fact]
    public void Workers_and_cats_improve_a_mine_as_do_research_and_the_card()
    {
        Build(catsAtInstitute: 0);
        var mine = new ResourceBuilding(ResourceType.GoldBuild);
        Assert.Equal((60 * 1.25, 100 * 1.25, 480), Figures());
        Research(new ScienceObj { id = Science, lv = 1 }, new ScienceObj { id = 1012, lv = 1 });
        Assert.Equal((60 * 1.35, 100 * 1.35, 540), Figures());
        Town.privilege_card_obj_list.privilege_card_obj_list.Add(new() { id = PrivilegeCards.Town, left_time = 1 });
        Assert.Equal((60 * 1.45, 100 * 1.45, 541), Figures());

        (double, double, int) Figures() =>
            (Math.Round(mine.CalculateProductionRate(), 3), Math.Round(mine.NextCalculateProductionRate(), 3), mine.GetCurrentCapacity());
    }

    [Fact]
    public void A_cat_that_takes_an_occupied_place_swaps_homes()
    {
        Build(catsAtInstitute: 0);
        var town = Town;
        town.MoveIn(8, Institute, 2);
        Assert.Equal((7, 8), (town.PostAt(Mine, 1)?.hero_id, town.PostAt(Institute, 2)?.hero_id));
        town.MoveIn(8, Mine, 1);
        Assert.Equal((8, 7), (town.PostAt(Mine, 1)?.hero_id, town.PostAt(Institute, 2)?.hero_id));
        town.MoveIn(9, Mine, 1);
        Assert.Null(town.HomeOf(8));
        town.MoveIn(7, Institute, 1);
        Assert.Equal((7, null), (town.PostAt(Institute, 1)?.hero_id, town.PostAt(Institute, 2)?.hero_id));
    }

    /// <summary>Cat 7 lives in the mine.</summary>
    [Theory]
    [InlineData(new[] { 7 }, false)]
    [InlineData(new[] { 7, 8 }, true)]
    public void A_free_place_lights_the_badge_only_if_a_cat_has_no_home(int[] heroes, bool calls)
    {
        Rows.Put(new town { id = Mine, building_type = 2, garrison_levels = [1, 1] });
        Rows.Put([.. heroes.Select(id => new cat { id = id })]);
        Player.heroListInfo.hero_base_obj_list = [.. heroes.Select(id => new NetHeroBaseInfo { id = id })];
        Build(catsAtInstitute: 0);
        Assert.Equal(calls ? 1 : 0, RedDotManager.instance.GetCount(RedConfig.mainCityTabRedPath));
    }

    /// <summary>Hourglasses of one, five, fifteen and sixty minutes: the long ones first, and one too long at the end.</summary>
    [Theory]
    [InlineData(150, new[] { 3, 1, 1, 1 }, "1x2 1x1", 30)]
    [InlineData(150, new[] { 2, 1, 1, 1 }, "1x2 2x1", 270)] // there is no third hourglass of one minute
    [InlineData(1000, new[] { 9, 1, 0, 0 }, "2x1 1x9", 0)]
    [InlineData(100, new[] { 0, 0, 1, 0 }, "3x1", 800)]
    [InlineData(4000, new[] { 5, 0, 0, 0 }, "1x5", 0)]
    [InlineData(4000, new[] { 0, 0, 0, 0 }, "", 0)]
    public void Hourglasses_are_chosen_by_the_time_that_is_left(int seconds, int[] owned, string expected, int waste)
    {
        var (items, wasted) = SpeedUps.Choose(seconds, [(1, 60), (2, 300), (3, 900), (4, 3600)], id => owned[id - 1]);
        Assert.Equal((expected, waste), (string.Join(' ', items.Select(entry => $"{entry.id}x{entry.num}")), wasted));
    }

    [Fact]
    public void Sciences_are_grouped_by_tree_and_layer()
    {
        Assert.Equal([Science, 1012], GameHelp.GetUpgradeData(2, 1)!.Select(row => row.id));
        Assert.Equal([1021], GameHelp.GetUpgradeData(2, 2)!.Select(row => row.id));
        Assert.Null(GameHelp.GetUpgradeData(2, 3));
        Assert.Null(GameHelp.GetUpgradeData(1, 1));
    }

    [Fact]
    public void A_purse_never_spends_more_than_it_has()
    {
        var purse = new SceneObject("purse").Add<PlayerResourceManager>();
        var second = new SceneObject("second").Add<PlayerResourceManager>();
        game.Run(0.1);
        int changes = 0;
        purse.OnResourcesUpdated += () => changes++;
        purse.AddWood(5);
        Assert.Equal((false, true), (purse.TrySpendWood(6), purse.TrySpendWood(4)));
        Assert.Equal((1, 2), (purse.Wood, changes));
        Assert.True(second.Destroyed);
        Assert.Same(purse, PlayerResourceManager.Instance);
    }
}
