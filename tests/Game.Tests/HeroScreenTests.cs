using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>A hero's own screen, which shows purchases at once, before the server answers.</summary>
public sealed class HeroScreenTests : IDisposable
{
    const int Hero = 7, Friend = 8, OtherShape = 9, Stranger = 10, Soul = 31, Stone = 22002;

    readonly GameStage game = new();

    public HeroScreenTests()
    {
        PlayerManager.instance.OnInit();
        Rows.Put(new function_open { id = Openings.HeroLevels }, new function_open { id = Openings.Equipment, show_condition = [1, 1] });
        foreach (int opening in new[] { Openings.HeroLevels, Openings.Equipment }) Player.AddOpenFunctionList(opening, false);
        Rows.Put(new cat { id = Hero, atk = 100, exp_item = Goods.HeroExperience, soul_item = Soul, skill_id = [1, 2, 3] },
            new cat { id = Friend, atk = 100, soul_item = Soul, skill_id = [1] });
        Rows.Put(new cat_lvup { id = 1, type = 1, exp_number = 60, item_consume = [[Goods.Gold, 10]], unlock_talent = 1 },
            new cat_lvup { id = 2, type = 1, exp_number = 80, item_consume = [[Goods.Gold, 10]] },
            new cat_lvup { id = 3, type = 2, item_consume = [[Stone, 5], [Goods.Gold, 10]] },
            new cat_lvup { id = 4, type = 3, soul_number = 12, item_consume = [[Goods.Gold, 10]], unlock_talent = 2 },
            new cat_lvup { id = 5 });
        Rows.Put(new cat_qualup { id = 1, name_langId = "1" });
        Rows.Put(new team_lvup { id = 1, cat_lv_limit = 9 });
        Rows.Put(new item { id = Goods.HeroExperience }, new item { id = Goods.Gold });
        Player.playerExp.Lv = 1;
        Player.roleInfo.gold = 100;
    }

    static IEnumerable<object> Asked => GameNetWork.instance.Notes.Pending<object>();

    public void Dispose() => game.Dispose();

    void Open(int level, int experience = 0)
    {
        Player.SetHeroList(new NetHeroListInfo
        {
            hero_base_obj_list = [new() { id = Hero, lv = level, exp = experience, quality = 1 },
                new() { id = Friend, lv = 1, quality = 1 }],
        });
        GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(Hero, [cat.Get(Hero)!, cat.Get(Friend)!], IsPreview: false));
        game.Run(0.4);
    }

    void Press(string button) => game.Tap(GameUIManager.Get<HeroUpGradeUI>()!.FindGo(button));

    static void Have(params (int Item, int Count)[] goods)
    {
        foreach (var (id, count) in goods) GamePropsManager.instance.AddPropsCount(id, count);
    }

    [Fact]
    public void Quick_presses_buy_every_level_the_player_can_afford()
    {
        Have((Goods.HeroExperience, 130));
        Open(level: 1, experience: 20);
        Press("levetBtn");
        Press("levetBtn");
        // 40 and 80 of 130 are gone, and the player has no stones, which the next level takes.
        Press("levetBtn");
        Assert.Equal([new HeroExpConvert(Hero, 40), new HeroExpConvert(Hero, 80)], Asked);
        Assert.Equal((3, 0), (Player.GetCatData(Hero)!.heroBaseInfo.lv, Player.GetCatData(Hero)!.heroBaseInfo.exp));
        // An older push doesn't take the level back.
        Wire.Deliver(Protocol.Hero.ToHeroBaseObjUpdate(),
            new NetHeroBaseObjInfo { hero_id = Hero, hero_base_obj = new() { id = Hero, lv = 1, exp = 60, quality = 1 } });
        Assert.Equal(3, Player.GetCatData(Hero)!.heroBaseInfo.lv);
    }

    [Fact]
    public void Experience_cannot_be_spent_twice_before_the_answer()
    {
        Have((Goods.HeroExperience, 100));
        GameUIManager.Open(UIModule.MainTabBarPanel);
        Open(level: 1, experience: 20);
        Press("levetBtn");
        Press("levetBtn");
        // 60 are left, and the next level needs 80.
        Assert.Equal([new HeroExpConvert(Hero, 40)], Asked);
        Assert.True(GameUIManager.isVisible(UIModule.PropWherePanel));
        Assert.Equal(2, Player.GetCatData(Hero)!.heroBaseInfo.lv);
    }

    [Fact]
    public void Converted_souls_level_up_the_hero_they_were_converted_for()
    {
        Have((Soul, 10), (Goods.UniversalSoul, 5));
        Open(level: 4);
        Press("levetBtn");
        var souls = Assert.IsType<HeroSoulConvert>(Assert.Single(Asked));
        Assert.Equal((Hero, 2, true), (souls.hero_id, souls.soul_num, souls.ForLevel));
        Assert.Equal(5, Player.GetCatData(Hero)!.heroBaseInfo.lv);
        Assert.True(GameUIManager.isVisible(UIModule.BreakThroughAndAwakeTip));
        GameUIManager.Close(UIModule.BreakThroughAndAwakeTip);
        Press("topHero/rightBtn");
        Assert.Equal(Friend, State.heroIdLvAndQuality);
        Wire.Deliver(Protocol.Hero.ToHeroConvertToHeroSoul(), new EmptyRequest(), request: 1);
        Assert.Equal([new Hero_lv_up(Hero)], Asked);
    }

    /// <summary>An owned hero, another shape of it, and one that isn't owned.</summary>
    [Theory]
    [InlineData(Hero, "151")]
    [InlineData(OtherShape, "151")]
    [InlineData(Stranger, "150")]
    public void Stat_details_match_the_hero_page(int hero, string attack)
    {
        Rows.Put(new cat { id = Hero, atk = 100, skill_id = [1] },
            new cat { id = OtherShape, no_ontology = 1, associated = Hero, atk = 100, skill_id = [1] },
            new cat { id = Stranger, atk = 100, quality_level = 2, skill_id = [1] });
        Rows.Put(new cat_lvup { id = 1 }, new cat_lvup { id = 2, atk = 0.005f });
        Rows.Put(new cat_qualup { id = 1 }, new cat_qualup { id = 2, atk = 0.5f });
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero, lv = 2, quality = 2 }] });
        GameUIManager.Open(UIModule.HeroUpGradeUI, new HeroUpGradeUI.OpenData(hero, [], IsPreview: true));
        GameUIManager.Open(UIModule.AttributeDetailPanel, false);
        Assert.Equal((attack, attack),
            (GameUIManager.Get<HeroUpGradeUI>()!.FindTextMeshPro("levelPage/attributeBg/attack/typeNumText").Text,
                GameUIManager.Get<AttributeDetailPanel>()!.FindTextMeshPro("Root/base/atk/typeNumText").Text));
    }

    [Fact]
    public void One_button_puts_on_the_best_gear_that_is_free()
    {
        Rows.Put([.. new[] { 11, 12, 21 }.Select(id => new equipment { id = id, group = id / 10, level = 1 })]);
        Rows.Put([.. new[] { (11, 2), (12, 4), (21, 3) }.Select(piece =>
            new item { id = piece.Item1, quality = piece.Item2, subclass = piece.Item1 / 10 })]);
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list = [new() { uid = 1, id = 11, lv = 1, hero_id = Hero }, new() { uid = 2, id = 12, lv = 1 },
                new() { uid = 3, id = 12, lv = 9, hero_id = Friend }, new() { uid = 4, id = 21, lv = 1 }],
            hero_equip_obj_list = [new() { hero_id = Hero, group_list = [new() { key = 1, value = 1 }] },
                new() { hero_id = Friend, group_list = [new() { key = 1, value = 3 }] }],
        });
        Open(level: 1);
        Press("topHero/autoEquip");
        Assert.Equal(["1 off", "1 on 2", "2 on 4"], Asked.Select(Dressing));
        Assert.Equal([2L, 4L, 0L, 0L], Worn);
        // Two places stay empty, but nothing fits them.
        Press("topHero/autoEquip");
        Assert.Equal(3, Asked.Count());
        // What the server answers was shown already.
        Wire.Deliver(Protocol.HeroEquip.GetEquipmentUnEquipInfo(), new EmptyRequest(), request: 1);
        Assert.Equal([2L, 4L, 0L, 0L], Worn);

        static string Dressing(object asked) => asked switch
        {
            SendEquipmentEquipInfo on => $"{on.group_id} on {on.equipment_uid}",
            SendEquipmentUnEquipInfo off => $"{off.group_id} off",
            _ => $"{asked}",
        };
    }

    static IEnumerable<long> Worn => Enumerable.Range(1, 4).Select(slot => GameHelp.GetHeroEquipmentUid(Hero, slot));
}
