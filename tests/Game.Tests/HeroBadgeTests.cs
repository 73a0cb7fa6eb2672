using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>Whether something can be done for a hero.</summary>
public sealed class HeroBadgeTests : IDisposable
{
    const int Hero = 7, Friend = 8, Weapon = 1, LevelFeature = 1011, EquipmentFeature = 1040;

    readonly GameStage game = new();

    public HeroBadgeTests()
    {
        Rows.Put(new function_open { id = LevelFeature }, new function_open { id = EquipmentFeature });
        Player.AddOpenFunctionList(EquipmentFeature, false);
        Rows.Put(new cat { id = Hero }, new cat { id = Friend });
        // Green with three stars, blue with one, and blue with two.
        Rows.Put(new item { id = 21, quality = 2, subclass = Weapon }, new item { id = 31, quality = 3, subclass = Weapon },
            new item { id = 32, quality = 3, subclass = Weapon });
        Rows.Put(new equipment { id = 21, group = Weapon, level = 3 }, new equipment { id = 31, group = Weapon, level = 1 },
            new equipment { id = 32, group = Weapon, level = 2 });
    }

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(21, 9, 31, 1, 0, true)]
    [InlineData(31, 9, 32, 1, 0, true)]
    [InlineData(31, 1, 31, 2, 0, true)]
    [InlineData(31, 2, 31, 2, 0, false)]
    [InlineData(31, 1, 21, 9, 0, false)]
    [InlineData(21, 1, 32, 9, Friend, false)] // another hero wears it
    [InlineData(0, 0, 32, 9, 0, false)] // CanHeroEquipment tells of empty slots
    public void A_better_piece_is_offered_if_no_hero_wears_it(int worn, int wornLevel, int other, int otherLevel, int wearer, bool better)
    {
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list = [new() { uid = 1, id = worn == 0 ? 21 : worn, lv = wornLevel, hero_id = Hero },
                new() { uid = 2, id = other, lv = otherLevel, hero_id = wearer }],
            hero_equip_obj_list = [new() { hero_id = Hero, group_list = [new() { key = Weapon, value = worn == 0 ? 0 : 1 }] }],
        });
        Assert.Equal(better, GameHelp.CanEquipHigherTier(Hero, Weapon));
        Assert.Equal(worn == 0, GameHelp.CanHeroEquipment(Hero));
        Assert.Equal(worn == 0, GameHelp.CanHeroEquipment(Hero, EquipmentType.Weapon));
        Assert.False(GameHelp.CanHeroEquipment(Hero, EquipmentType.Boots));
    }

    [Fact]
    public void Spare_gear_puts_a_badge_only_on_heroes_the_player_owns()
    {
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero }] });
        Player.GetEquipmentInfo(new EquipmentInfo { equipment_obj_list = [new() { uid = 1, id = 21, lv = 1 }], hero_equip_obj_list = [] });
        Assert.True(GameHelp.CanHeroRise(Hero));
        Assert.False(GameHelp.CanHeroRise(Friend));
    }

    [Theory]
    [InlineData(null, null, false)]
    [InlineData(0, 1, true)]
    [InlineData(0, null, false)]
    [InlineData(null, 1, false)] // a hero without a note ends the search
    [InlineData(0, 0, false)]
    public void A_new_hero_of_the_line_up_is_announced(int? first, int? second, bool isNew)
    {
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero }, new() { id = Friend }] });
        var notes = Player.isClickBool;
        notes[99] = 1;
        if (first is { } seen) notes[Hero] = seen;
        if (second is { } known) notes[Friend] = known;
        Assert.Equal(isNew, GameHelp.isNewCatClick());
        // Heroes outside the line-up don't count.
        State.fireIDs = [[0], [Friend]];
        State.inFireHeroQueueId = 1;
        Assert.Equal(second == 1, GameHelp.isNewCatClick());
    }

    [Fact]
    public void A_level_up_is_offered_once_it_is_unlocked_and_affordable()
    {
        Rows.Put(new cat_lvup { id = 1, type = 1, exp_number = 60, item_consume = [[21002, 10]] }, new cat_lvup { id = 2 });
        Rows.Put(new team_lvup { id = 1, cat_lv_limit = 2 });
        Player.playerExp.Lv = 1;
        Player.roleInfo.gold = 10;
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero, lv = 1, exp = 50 }] });
        GamePropsManager.instance.AddPropsCount(22001, 10);
        Assert.False(GameHelp.CanHeroLevelUp(Hero));
        Player.AddOpenFunctionList(LevelFeature, false);
        Assert.True(GameHelp.CanHeroLevelUp(Hero));
        Assert.False(GameHelp.CanHeroLevelUp(Friend));
        GamePropsManager.instance.AddPropsCount(22001, -1);
        Assert.False(GameHelp.CanHeroLevelUp(Hero));
    }
}
