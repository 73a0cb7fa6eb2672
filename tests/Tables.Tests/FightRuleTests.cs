using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>How to read the rows of skills, and of offers between rounds.</summary>
public sealed class FightRuleTests
{
    static readonly skill Punch = new()
    {
        function_type = 1, atk_value = [1500], ap_value = [0], base_value = [100], damage_value = [[0, 0], [0, 500], [0, 50]],
        des_variable = [[1.5f, 2], [4, 6]],
    };

    [Fact]
    public void Healing_swaps_the_growth_of_attack_and_magic()
    {
        Assert.Equal(new SkillAmount(1500, 0, 100), SkillAmount.Damage(Punch, 1));
        Assert.Equal(new SkillAmount(1500, 1000, 200), SkillAmount.Damage(Punch, 3));
        Assert.Equal(new SkillAmount(2500, 0, 200), SkillAmount.Healing(Punch, 3));
        Assert.Equal(450, SkillAmount.Healing(Punch, 3).From(1000, 9999));
        Assert.Equal(SkillAmount.Damage(Punch, 3), SkillAmount.Of(Punch, 3));
    }

    [Theory]
    [InlineData("[1] of [1]", 1, "45 of 45")]
    [InlineData("[1], [2], [3], [12]", 3, "75, 0, 200, 0%")]
    [InlineData("[21]% for [22]", 1, "1.5% for 4")]
    [InlineData("[21]%", 3, "0%")]
    [InlineData("{The nearest [22]|All} nap, or {some|all} do.", 2, "The nearest 6 nap, or some do.")]
    [InlineData("{The nearest [22]|All} nap, or {some|all} do.", 3, "All nap, or all do.")]
    [InlineData("Naps.", 1, "Naps.")]
    public void Descriptions_are_filled_in_for_a_step(string text, int step, string told) =>
        Assert.Equal(told, SkillTexts.Fill(text, Punch, step, 300, 400));

    [Fact]
    public void Magic_shares_are_shown_in_percent() =>
        Assert.Equal("<25%> and <12.34%>", SkillTexts.Fill("[12] and ", new skill { ap_value = [2500] }, 1, 0, 0, value => $"<{value}>")
            + SkillTexts.Fill("[12]", new skill { ap_value = [1234] }, 1, 0, 0, value => $"<{value}>"));

    [Fact]
    public void Lists_by_step_have_an_entry_for_each_step_or_one_for_all()
    {
        int[] one = [7], four = [1, 2, 3, 4], elite = [0, 2];
        Assert.Equal([7, 3, 0, 0, 2, 0],
            new[] { one.AtStep(3), four.AtStep(3), elite.AtStep(0), elite.AtStep(1), elite.AtStep(2), elite.AtStep(3) });
        Assert.Equal(0, Array.Empty<int>().AtStep(1));
    }

    [Fact]
    public void Plasters_are_offered_only_after_a_heart_is_lost()
    {
        const int plaster = 92014;
        var master = new fight_quartermaster
        {
            level = 2, reward_1 = 1, weight_1 = 5, reward_2 = 2, weight_2 = 6, reward_3 = 3, reward_4 = 4, weight_4 = 7,
        };
        fight_quartermaster_group[] rewards =
        [
            new() { group = 1, level = 1, reward = [91101] }, new() { group = 1, level = 2, reward = [91102] },
            // A group whose first row holds plasters counts as plasters at every level.
            new() { group = 2, level = 1, reward = [plaster] }, new() { group = 2, level = 2, reward = [92015] },
        ];
        Assert.Equal([(1, 5), (4, 7)], FightOffers.Groups(master, rewards, plaster, heartsWhole: true));
        Assert.Equal([(1, 5), (2, 6), (4, 7)], FightOffers.Groups(master, rewards, plaster, heartsWhole: false));
        Assert.Equal([91102, 92015, 0], new[] { 1, 2, 4 }.Select(group => FightOffers.Item(rewards, group, master.level)));
    }

    [Theory]
    [InlineData(50, 0.8f, 40)]
    [InlineData(13, 0.8f, 10)]
    [InlineData(25, 0.9f, 23)]
    [InlineData(35, 1, 35)]
    public void Discounts_are_rounded(int price, float factor, int paid) =>
        Assert.Equal(paid, FightOffers.Price(new fight_businessman_goods { price = price }, factor));
}
