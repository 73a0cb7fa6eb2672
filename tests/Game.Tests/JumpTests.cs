using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>"Go there", on the real tables and with the tab bar.</summary>
public sealed class JumpTests : IDisposable
{
    const int TownFeature = 4010, Castle = 4011, Home = 2, WearGear = 1040;

    readonly GameStage game = new();

    public JumpTests()
    {
        ConfigManager.instance.OnInit();
        foreach (var feature in function_open.All.Where(feature => feature.id != TownFeature))
            Player.AddOpenFunctionList(feature.id, false);
        Player.SetHeroList(new NetHeroListInfo
        {
            hero_base_obj_list = [new() { id = Ginger, lv = 1, quality = 1 }, new() { id = Bucket, lv = 1, quality = 1 }],
        });
        State.fightCatIds = [0, Ginger, Bucket];
        GameUIManager.Open(UIModule.MainTabBarPanel);
    }

    public void Dispose() => game.Dispose();

    static void Jump(int id) => GameHelp.JumpOpenPanel(id, UILayerConfig.UITaskLayer);

    [Fact]
    public void Every_jump_leads_to_its_tab_and_a_screen_that_the_game_knows()
    {
        Player.AddOpenFunctionList(TownFeature, false);
        foreach (var row in ui_jump.All)
        {
            EventName.MainTabBarSelect.Raise((row.selectPos + 1) % 5);
            Jump(row.id);
            Assert.Equal((row.id, row.selectPos, (PanelType)row.ui_type), (row.id, Town.selectPos, State.JumpPanelType));
        }
    }

    [Fact]
    public void A_locked_tab_can_be_reached_once_it_opens()
    {
        Jump(Castle);
        Assert.Equal(Home, Town.selectPos);
        Player.AddOpenFunctionList(TownFeature, false);
        Jump(Castle);
        Assert.Equal((4, false), (Town.selectPos, GameUIManager.isVisible(UIModule.AllBuildLevelUpPanel))); // there is no castle yet
    }

    [Fact]
    public void A_jump_to_a_building_in_a_locked_town_does_not_open_it_later()
    {
        const int TownTab = 4;
        bool Shown() => GameUIManager.isVisible(UIModule.AllBuildLevelUpPanel);
        Town.AllBuildingObj[TownBuildings.CastleId] = new BuildingObj { id = TownBuildings.CastleId, lv = 1 };
        Jump(Castle);
        Player.AddOpenFunctionList(TownFeature, false);
        EventName.MainTabBarSelect.Raise(TownTab);
        Assert.False(Shown());
        Jump(Castle);
        Assert.True(Shown());
    }

    [Fact]
    public void A_jump_to_treasures_opens_them_once_and_not_at_a_later_visit()
    {
        const int Heroes = 1010, HeroTab = 1;
        int treasures = ui_jump.All.First(row => row is { ui_type: (int)PanelType.HeroListPanelType, default_page: "2" }).id;
        bool Shown() => GameUIManager.Get<HeroListUI>()!.FindGo("Artifact").Active;
        MainCityManager.instance.AddEvent();
        State.fireIDs = [[0, 0, 0, 0, 0]];
        Player.openFunctionList.Remove(Heroes);
        Jump(treasures);
        Player.AddOpenFunctionList(Heroes, false);
        EventName.MainTabBarSelect.Raise(HeroTab);
        Assert.False(Shown());
        Jump(treasures);
        Assert.True(Shown());
        EventName.MainTabBarSelect.Raise(Home);
        Jump(treasures);
        Assert.True(Shown());
        EventName.MainTabBarSelect.Raise(Home);
        EventName.MainTabBarSelect.Raise(HeroTab);
        Assert.False(Shown());
    }

    [Fact]
    public void The_task_screen_opens_at_the_requested_tab_or_else_the_first()
    {
        const int WeeklyTasks = 3042;
        bool IsOn(int tab) => GameUIManager.Get<AllTaskPanelUI>()!.FindToggle($"tabs/tab{tab}").IsOn;
        Jump(WeeklyTasks);
        Assert.True(IsOn(2));
        GameUIManager.Close(UIModule.AllTaskPanelUI);
        GameUIManager.Open(UIModule.AllTaskPanelUI);
        Assert.True(IsOn(1));
    }

    const int Scratcher = 41002, Slippers = 44002;

    [Theory]
    [InlineData(Slippers, Ginger)]
    [InlineData(Scratcher, Bucket)] // Ginger has one, Bucket has none
    public void The_jump_to_gear_finds_an_empty_slot_for_a_spare_piece(int free, int hero)
    {
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list = [new() { uid = 1, id = Scratcher, lv = 1, hero_id = Ginger }, new() { uid = 2, id = free, lv = 1 }],
            hero_equip_obj_list = [new() { hero_id = Ginger, group_list = [new() { key = (int)EquipmentType.Weapon, value = 1 }] }],
        });
        Jump(WearGear);
        AssertCanWear(hero);
        // A defeat leads there, too: to a slot of the beaten cats, not of the line-up at home.
        GameUIManager.OnCloseAll();
        Levels.catList.Add(Bucket);
        State.failSelectGrowthModuleType = GrowthModuleType.EquipmentEnhancement;
        GameUIManager.Open(UIModule.MainTabBarPanel);
        AssertCanWear(Bucket);
    }

    static void AssertCanWear(int hero)
    {
        Assert.Equal(GameHelp.GetItemName(hero), GameUIManager.Get<HeroUpGradeUI>()!.FindTextMeshPro("topHero/playerBg/PlayerText").Text);
        var gear = GameUIManager.Get<HeroLevelEquipPanel>()!;
        Assert.Equal((true, true, false), (gear.isEnable, gear.FindGo("equipInfoItem/notEquip").Active, gear.FindGo("txtTip").Active));
    }

    [Fact]
    public void The_shop_opens_over_the_current_tab_and_the_night_market_over_its_own()
    {
        int Asked() => GameNetWork.instance.Notes.Pending<ShopGetInfo>().Last().shop_id;
        Rows.Put(new ui_jump { id = 1, ui_type = (int)PanelType.ShopUIPanelType, selectPos = Home, default_page = "2" },
            new ui_jump { id = 2, ui_type = (int)PanelType.NightMarketPanel, selectPos = Home, interface_close = 1 });
        EventName.MainTabBarSelect.Raise(1);
        Jump(1);
        Assert.Equal((1, PanelType.None, 1), (Town.selectPos, State.JumpPanelType, Asked()));
        Jump(2);
        Assert.Equal((Home, PanelType.NightMarketPanel, 2), (Town.selectPos, State.JumpPanelType, Asked()));
    }

    [Fact]
    public void Item_sources_stay_closed_during_a_fight()
    {
        GameHelp.OpenPropWherePanel(Goods.Gold);
        Assert.True(GameUIManager.isVisible(UIModule.PropWherePanel));
        GameUIManager.OnCloseAll();
        GameHelp.OpenPropWherePanel(Goods.Gold);
        Assert.False(GameUIManager.isVisible(UIModule.PropWherePanel));
    }
}
