using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What fights read from the tables.</summary>
public sealed class FightRuleTests : IDisposable
{
    const int Sword = 91101, BetterSword = 91102, Plaster = 92014, Tin = 92011, Chair = 92015;

    /// <summary>A hero with magic alone, and one without magic.</summary>
    const int Witch = 1, Knight = 2;

    readonly GameStage game = new();

    public FightRuleTests()
    {
        State.langType = langageType.en;
        Rows.Put(Text(1602, "Magic"), Text(1, "Hits for [1], naps for [12]."), Text(2, "Critical +{0}"), Text(3, "{0} more coins"));
        Rows.Put(new equip { id = Sword, group = 1, level = 1, props = [2, 1250] },
            new equip { id = BetterSword, group = 1, level = 2, props = [4, 3000] });
        Rows.Put(new equip_part { id = 1, group = 1, skill_list = [5, 6] });
        Rows.Put(new equip_skill { id = 5, format = 2, des_langId = 2, des_variable = [2500] },
            new equip_skill { id = 6, format = 1, des_langId = 3, des_variable = [30] },
            new equip_skill { id = 7, des = "Purrs" });
        Rows.Put(Thing(Sword, 91, 1), Thing(BetterSword, 91, 2), Thing(Plaster, 92), Thing(Tin, 92), Thing(Chair, 92));
        Rows.Put(new sundry { id = 121, parameter = [Plaster] });
        Rows.Put(new cat { id = Witch, normal_atk_id = 11 }, new cat { id = Knight, normal_atk_id = 12 });
        Rows.Put(new skill { id = 11, atk_value = [0], ap_value = [10000] }, new skill { id = 12, atk_value = [10000], ap_value = [0] });
        Levels.catList.AddRange([Witch, Knight]);
    }

    public void Dispose() => game.Dispose();

    static language Text(int id, string words) => new() { id = id, english = words };

    static item Thing(int id, int type, int level = 0) => new() { id = id, type = type, level = level };

    [Fact]
    public void Skill_texts_show_numbers_of_their_owner()
    {
        Rows.Put(new skill
        {
            id = 9, des_lang_id = 1, atk_value = [15000], ap_value = [2500], damage_value = [[1, 500], [2, 5000], [3, 0]],
        });
        Assert.Equal("Hits for <color=#5cb100>450</color>, naps for <color=#5cb100>25%</color>.", SkillHelp.ToSkillDescAttribue(9, 300, 0));
        Assert.Equal("Hits for <color=#5cb100>600</color>, naps for <color=#5cb100>30%</color>.",
            SkillHelp.ToSkillDescAttribue(9, 300, 0, starSteps: 2));
        Assert.Equal("", SkillHelp.ToSkillDescAttribue(10, 300, 0));
    }

    [Fact]
    public void The_text_of_gear_lists_its_attribute_and_lines()
    {
        var (sword, better) = (equip.Get(Sword)!, equip.Get(BetterSword)!);
        Assert.Equal("Magic +12%\n", SkillHelp.GetWeapenDes(null, sword));
        Assert.Equal("Magic +12%\nCritical +25%\n30 more coins\nPurrs\n", SkillHelp.GetWeapenDes([5, 6, -1, 7], sword));
        // An unknown line doesn't hide the others.
        Assert.Equal("Critical +25%\n", SkillHelp.GetWeapenDes([5, 99], better));
    }

    [Fact]
    public void Gear_rolls_a_line_from_its_second_level_on()
    {
        Assert.Equal([5, 6], Enumerable.Range(0, 50).Select(_ => SkillHelp.GetRandomEquipSkill(Sword)).Distinct().Order());
        Assert.Equal(0, SkillHelp.GetRandomEquipSkill(Tin));
        Assert.Empty(SkillHelp.RollEquipSkill(Sword));

        var next = EquipInfo.UpEquipLevel(1, 1);
        Assert.Equal(BetterSword, next.equipInfo?.id);
        Assert.Contains(Assert.Single(next.equipSkills), new[] { 5, 6 });
        var last = EquipInfo.UpEquipLevel(1, 2);
        Assert.Null(last.equipInfo);
        Assert.Empty(last.equipSkills);
    }

    [Fact]
    public void A_quartermaster_offers_three_different_things()
    {
        Rows.Put(new fight_quartermaster
        {
            id = 3, level = 2, reward_1 = 1, weight_1 = 90, reward_2 = 1, weight_2 = 90, reward_3 = 2, weight_3 = 10,
            reward_4 = 3, weight_4 = 10, reward_5 = 4, weight_5 = 10,
        });
        Rows.Put(Reward(1, BetterSword), Reward(2, Plaster), Reward(3, Tin), Reward(4, Chair));
        for (int i = 0; i < 50; i++)
        {
            var offers = EventOffer.FromQuartermaster(3, heartsWhole: true);
            Assert.Equal([BetterSword, Tin, Chair], offers.Select(offer => offer.Item.id).Order());
            Assert.All(offers, offer => Assert.Equal((0, offer.Item.id == BetterSword ? 1 : 0), (offer.Price, offer.EquipSkillIds.Count)));
        }
        Assert.Contains(Enumerable.Range(0, 50).SelectMany(_ => EventOffer.FromQuartermaster(3, heartsWhole: false)), offer =>
            offer.Item.id == Plaster);

        static fight_quartermaster_group Reward(int group, int thing) => new() { id = group, group = group, level = 2, reward = [thing] };
    }

    [Fact]
    public void A_merchant_offers_its_goods_at_its_price()
    {
        Rows.Put(new fight_businessman { id = 1, goods_1 = 11, weight_1 = 10, goods_2 = 12, weight_2 = 10 });
        Rows.Put(new fight_businessman_goods { id = 11, item_id = Tin, price = 50 },
            new fight_businessman_goods { id = 12, item_id = Sword, price = 13 });
        Assert.Equal([(Tin, 40), (Sword, 10)],
            EventOffer.FromMerchant(1, 0.8f).Select(offer => (offer.Item.id, offer.Price)).OrderByDescending(offer => offer.Price));
        Assert.Empty(EventOffer.FromMerchant(2, 1));
        // Gear that strengthens magic isn't offered if no hero has any.
        Levels.catList.Remove(Witch);
        Assert.Equal(Tin, Assert.Single(EventOffer.FromMerchant(1, 1)).Item.id);
    }

    /// <summary>
    /// The unit has 150 attack and a critical rate of 0.1. Shares are added to rates; other attributes are multiplied by them.
    /// </summary>
    [Theory]
    [InlineData(3, new[] { 1, 200 }, 0, 200.0)]
    [InlineData(3, new[] { 11, 2000 }, 0, 0.3)]
    [InlineData(4, new[] { 1, 2000 }, 5, 35.0)]
    [InlineData(4, new[] { 2000 }, 1, 1.2)]
    [InlineData(17, new[] { 2000 }, 1, 2001.0)]
    [InlineData(42, new[] { 20271, 2 }, 0, null)]
    [InlineData(11, new int[0], 0, null)]
    public void Buffs_are_numbers_or_parts_of_an_attribute(int type, int[] value, int flat, double? size)
    {
        Rows.Put(new attribute_type { id = 1, format = 1 }, new attribute_type { id = 11, format = 2 });
        float? counted = BuffNumbers.CountValue(new buff { buff_type = type, buff_value = [value], buff_value_2 = flat },
            (attribute, part) => attribute == AttributesType.critRate ? 0.1f + part : 150 * part);
        Assert.Equal(size, counted == null ? null : Math.Round(counted.Value, 4));
    }

    [Fact]
    public void Buffs_have_a_time_and_a_kind_of_damage()
    {
        Assert.Equal([3, 2, 0, -1], new[] { Lasts(3, 3000), Lasts(2, 1000, 2000, 3000), Lasts(1, 0), Lasts(1, -1) });
        Assert.Equal([DamageType.magic, DamageType.physical, DamageType.magic, DamageType.buff],
            new[] { Kind(0, 17, 1), Kind(0, 16, 1), Kind(2, 1, 1), Kind(2, 17) });

        static float Lasts(int step, params int[] duration) => BuffNumbers.Duration(new buff { duration = duration }, step);
        static DamageType Kind(int named, params int[] value) =>
            BuffNumbers.GetDamageType(new buff { damage_type = named, buff_value = [value] });
    }
}
