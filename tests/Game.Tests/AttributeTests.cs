using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What makes a hero strong, on numbers that can be done by head.</summary>
public sealed class AttributeTests : IDisposable
{
    const int Hero = 7, Friend = 8;

    readonly GameStage game = new();

    public AttributeTests()
    {
        Rows.Put(new cat { id = Hero, atk = 100, atk_speed = 100, max_hp = 1000, skill_id = [71, 72, 73] }, new cat { id = Friend, atk = 50, skill_id = [81] });
        Rows.Put(new cat_lvup { id = 1 }, new cat_lvup { id = 10, atk = 0.25f, unlock_talent = 1 }, new cat_lvup { id = 40, unlock_talent = 3 });
        Rows.Put(new cat_qualup { id = 1 }, new cat_qualup { id = 2, atk = 0.5f, awake_skill = 2 });
        // An attack bonus of 10 as a number; 20 % for friends; attack speed in ten-thousandths.
        Rows.Put(Bonus(1, kind: 3, attribute: 1, value: 10), Bonus(2, kind: 1, attribute: 1, value: 2000, target: 2), Bonus(3, kind: 3, attribute: 3, value: 1000));
        Rows.Put(new skill { id = 71 }, new skill { id = 72, attribute_buff = [1, 3] }, new skill { id = 73 }, new skill { id = 81, attribute_buff = [2] });
        Player.SetHeroList(new NetHeroListInfo { hero_base_obj_list = [new() { id = Hero, lv = 10, quality = 2 }, new() { id = Friend, lv = 1, quality = 1 }] });
    }

    static playerModel Player => PlayerManager.instance.SelfPlayer;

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
    public void All_parts_add_up_in_their_ways()
    {
        // (100 + 25 %, rounded, + 10) x (1 + 50 % of quality)
        Assert.Equal(202.5f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atk), 3);
        GameGlobalVar.instance.fightCatIds = [Hero, Friend];
        Assert.Equal(229.5f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atk), 3);
        // Speed takes its bonus in ten-thousandths, and nothing of quality.
        Assert.Equal(1.1f, AttributeManager.GetHeroAllAttribute(Hero, AttributesType.atkSpeed), 3);
        Assert.Equal(110, GameHelp.CountHeroAttribute(0, 0, 0, Hero, AttributesType.atkSpeed));
    }

    [Fact]
    public void A_bond_counts_for_each_artifact_deployed()
    {
        Rows.Put(new artifact { id = 5, attribute_foun = [5, 1], strengthen_addition = [5, 2], format = 1 });
        Rows.Put(new artifact_bonds { id = 9, bonds_attribute = [1, 100] });
        Player.GetArtifactInfo(new ArtifactInfo
        {
            artifact_formation_list = [new() { key = 1, value = 1 }, new() { key = 2, value = 2 }, new() { key = 3 }], activated_bonds_id_list = [9],
            artifact_obj_list = [new() { uid = 1, id = 5, lv = 1 }, new() { uid = 2, id = 5, lv = 4 }],
        });
        var parts = AttributeManager.GetArtifactAttributeValue();
        Assert.Equal((200f, 8f), (parts[AttributesType.atk].NumberValue, parts[AttributesType.maxHp].NumberValue));
    }

    [Fact]
    public void A_level_raised_here_isnt_taken_back_by_an_older_push()
    {
        GameGlobalVar.instance.isHeroLevelUp = true;
        Player.UpdateHeroLevel(Hero, 1);
        Player.AddHeroData(Hero, new NetHeroBaseInfo { id = Hero, lv = 10, quality = 2 });
        Assert.Equal(11, Player.GetCatData(Hero)!.heroBaseInfo.lv);
        GameGlobalVar.instance.isHeroLevelUp = false;
        Player.AddHeroData(Hero, new NetHeroBaseInfo { id = Hero, lv = 10, quality = 2 });
        Assert.Equal(10, Player.GetCatData(Hero)!.heroBaseInfo.lv);
    }
}
