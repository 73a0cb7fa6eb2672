using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What makes a hero strong, in numbers for mental arithmetic.</summary>
public sealed class AttributeTests : IDisposable
{
    const int Hero = 7, Friend = 8;

    readonly GameStage game = new();

    public AttributeTests()
    {
        Rows.Put(new cat { id = Hero, atk = 100, atk_speed = 100, max_hp = 1000, skill_id = [71, 72, 73] },
            new cat { id = Friend, atk = 50, skill_id = [81] });
        Rows.Put(new cat_lvup { id = 1 }, new cat_lvup { id = 10, atk = 0.25f, unlock_talent = 1 },
            new cat_lvup { id = 40, unlock_talent = 3 });
        Rows.Put(new cat_qualup { id = 1 }, new cat_qualup { id = 2, atk = 0.5f, awake_skill = 2 });
        // An attack bonus of 10 as a number; 20 % for friends; attack speed in ten-thousandths.
        Rows.Put(Bonus(1, kind: 3, attribute: 1, value: 10), Bonus(2, kind: 1, attribute: 1, value: 2000, target: 2),
            Bonus(3, kind: 3, attribute: 3, value: 1000));
        Rows.Put(new skill { id = 71 }, new skill { id = 72, attribute_buff = [1, 3] }, new skill { id = 73 },
            new skill { id = 81, attribute_buff = [2] });
        Player.SetHeroList(new NetHeroListInfo
        {
            hero_base_obj_list = [new() { id = Hero, lv = 10, quality = 2 }, new() { id = Friend, lv = 1, quality = 1 }],
        });
    }

    static buff Bonus(int id, int kind, int attribute, int value, int target = 4) =>
        new() { id = id, buff_type = kind, buff_value = [[attribute, value]], target_type = target, duration = [0] };

    public void Dispose() => game.Dispose();

    [Fact]
    public void Talents_come_with_levels_and_quality()
    {
        Assert.Equal([71, 72], Player.GetHeroTalentSkill(Hero));
        Assert.Equal([81], Player.GetHeroTalentSkill(Friend));
    }

    [Fact]
    public void Attributes_include_all_bonuses()
    {
        // (100 + 25 %, rounded, + 10) x (1 + 50 % for quality)
        Assert.Equal(202.5f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atk), 3);
        State.fightCatIds = [Hero, Friend];
        Assert.Equal(229.5f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atk), 3);
        // Speed takes its bonus in ten-thousandths, but none for quality.
        Assert.Equal(1.1f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atkSpeed), 3);
        Assert.Equal(110, AttributeManager.Of(Hero).At(10, 2, AttributesType.atkSpeed));
    }

    /// <summary>(1 + 25 % + 50 %) of 100, and 10 from the latest talent, which also gives a tenth of an attack per second.</summary>
    [Fact]
    public void Attribute_shortcut_uses_level_quality_and_last_talent()
    {
        Assert.Equal(185, AttributeManager.GetAttribute(Hero, AttributesType.atk), 3);
        Assert.Equal(110, AttributeManager.GetAttribute(Hero, AttributesType.atkSpeed), 3);
        Assert.Equal((10, 2, 1),
            (GameHelp.GetTempleTaskValue(TempleTaskType.HeroLevel), GameHelp.GetTempleAllTaskValue(TempleAllTaskType.HeroLevel, 1),
                GameHelp.GetTempleAllTaskValue(TempleAllTaskType.HeroLevel, 10)));
    }

    [Fact]
    public void Rival_heroes_get_the_bonuses_of_their_own_side()
    {
        var match = new PvpLevelLogic(new()
        {
            hero_base_obj_list = [new() { id = Hero, lv = 10, quality = 2 }, new() { id = Friend, lv = 1, quality = 1 }],
        }, _ => { });
        Assert.Equal(229.5f, match.StrengthOf(Hero)[AttributesType.atk], 3);
    }

    [Fact]
    public void A_bond_counts_for_each_artifact_deployed()
    {
        Rows.Put(new artifact { id = 5, attribute_foun = [5, 1], strengthen_addition = [5, 2], format = 1 });
        Rows.Put(new artifact_bonds { id = 9, bonds_attribute = [1, 100] });
        Player.GetArtifactInfo(new ArtifactInfo
        {
            artifact_formation_list = [new() { key = 1, value = 1 }, new() { key = 2, value = 2 }, new() { key = 3 }],
            activated_bonds_id_list = [9],
            artifact_obj_list = [new() { uid = 1, id = 5, lv = 1 }, new() { uid = 2, id = 5, lv = 4 }],
        });
        var parts = AttributeManager.GetArtifactAttributeValue();
        Assert.Equal((200f, 8f), (parts[AttributesType.atk].NumberValue, parts[AttributesType.maxHp].NumberValue));
    }

    [Theory]
    [InlineData(new[] { 2, 5, 5 }, 3)]
    [InlineData(new[] { 2, 5, 3 }, 2)]
    [InlineData(new[] { 4, 4, 3 }, 1)]
    public void The_talent_with_the_most_bonuses_counts(int[] bonuses, int best)
    {
        // Each bonus of talent n is worth 10 to the n-th.
        Rows.Put([.. Enumerable.Range(1, 3).Select(talent => Bonus(talent, kind: 3, attribute: 1, value: (int)Math.Pow(10, talent)))]);
        Rows.Put([.. bonuses.Select((count, i) => new skill { id = 71 + i, attribute_buff = [.. Enumerable.Repeat(i + 1, count)] })]);
        Rows.Put([.. Enumerable.Range(1, 3).Select(level => new cat_lvup { id = level, unlock_talent = level })]);
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero, lv = 3, quality = 1 }] });
        Assert.Equal(bonuses[best - 1] * Math.Pow(10, best), AttributeManager.GetCatSelfBuffBonus(Hero)[AttributesType.atk].NumberValue);
    }

    [Fact]
    public void Hero_power_counts_all_attributes()
    {
        Rows.Put(new sundry { id = 422, parameter = [10, 20, 8] });
        Rows.Put(new attribute_type { id = 8, convert_attr = [9, 10, 99], format = 1 },
            new attribute_type { id = 11, convert_attr = [12, 13], format = 2 });
        Rows.Put(new cat { id = Hero, atk = 25, atk_speed = 100, max_hp = 1000, quality_level = 2, skill_id = [71] });
        Rows.Put(new cat_lvup { id = 1, atk = -0.5f });
        Research(1, AttributesType.defense, new(900, 0));
        Research(2, AttributesType.critRate, new(0, 0.1f));
        // An attack of 12.5 is rounded to 13. (13 x 10 + 1000 x 0.8) x (speed 1 + 0.25 for each of two defences + 0.05 for each
        // of two critical rates)
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero, lv = 1, quality = 1 }] });
        Assert.Equal(930 * 1.6, AttributeManager.GetHeroCombatPower(Hero), 1);
        // Not owned: 25 and half of it for the quality that it would have, without level and research.
        Player.SetHeroList(new NetHeroListInfo());
        Assert.Equal(37.5 * 10 + 800, AttributeManager.GetHeroCombatPower(Hero), 1);
    }

    static void Research(int id, AttributesType attribute, AttributeValue adds) => Player.mainCityTechAttributes[id] = new TechAttributes
    {
        Id = id, TechEffectType = 1, EffectParameter = [(int)attribute], VariableFormat = adds.NumberValue > 0 ? 1 : 2,
        Value = adds.NumberValue + adds.PercentValue,
    };

    [Fact]
    public void Gear_adds_attributes_by_its_level_and_quality()
    {
        Rows.Put(new equipment { id = 41, group = 1, attribute_foun = [[1, 100]], strengthen_add = [20], format = 1 },
            new equipment { id = 42, group = 2, attribute_foun = [[1, 500]], strengthen_add = [50], format = 2 });
        Rows.Put(new item { id = 41, quality = 4 }, new item { id = 42, quality = 2 });
        Rows.Put([.. new[] { 6, 2, 4 }.Select(quality =>
            new equipment_skill { id = quality, group = 1, quality = quality, type = 1, skill = [11, quality * 100], format = 2 })]);
        Player.GetEquipmentInfo(new EquipmentInfo
        {
            equipment_obj_list = [new() { uid = 1, id = 41, lv = 3 }, new() { uid = 2, id = 42, lv = 1 }],
            hero_equip_obj_list =
                [new() { hero_id = Hero, group_list = [new() { key = 1, value = 1 }, new() { key = 2, value = 2 }, new() { key = 3 }] }],
        });
        Assert.Equal(new AttributeValue(140, 0.05f), AttributeManager.GetEquipmentBaseAttributeValue(Hero)[AttributesType.atk]);
        Assert.Equal(0.06f, AttributeManager.GetEquipmentSkillAndBuffAttributeValue(Hero)[AttributesType.critRate].PercentValue, 5);
        // (125 + 10 + 140) x (1 + 0.5 + 0.05)
        Assert.Equal(426.25f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atk), 2);
        Assert.Equal(0, AttributeManager.GetHeroAllAttribute(0, AttributesType.atk));
    }

    [Fact]
    public void An_older_server_push_does_not_undo_a_level_up()
    {
        State.isHeroLevelUp = true;
        Player.UpdateHeroLevel(Hero, 1);
        Player.AddHeroData(Hero, new NetHeroBaseInfo { id = Hero, lv = 10, quality = 2 });
        Assert.Equal(11, Player.GetCatData(Hero)!.heroBaseInfo.lv);
        State.isHeroLevelUp = false;
        Player.AddHeroData(Hero, new NetHeroBaseInfo { id = Hero, lv = 10, quality = 2 });
        Assert.Equal(10, Player.GetCatData(Hero)!.heroBaseInfo.lv);
    }
}
