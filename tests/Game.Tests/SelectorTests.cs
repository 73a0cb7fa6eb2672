using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Whom skills choose. A cat stands in row 9, column 3 and looks to the left; monsters are named by their cells.</summary>
public sealed class SelectorTests : IDisposable
{
    readonly BoardFixture board = new();
    readonly Entity cat;

    public SelectorTests()
    {
        cat = board.Fight.Cat(Ginger, 9, 3);
        cat.SetModelDir(ModelDir.left);
    }

    public void Dispose() => board.Dispose();

    static string Cells(IEnumerable<Entity> units) => string.Join(' ', units.Select(unit => $"{unit.Cell.Row}_{unit.Cell.Column}"));

    string Select(SkillTargetCondition condition, int count, SearchFor purpose = SearchFor.Readiness, int range = 0, int type = 2)
    {
        var found = new List<Entity>();
        SectorAttackSelector.SelectTarget(new SkillData(new skill
        {
            skill_type = type, target_type = 1, target_condition = (int)condition, target_numbers = [count], atk_range = [range],
        }, cat), purpose, found);
        return Cells(found);
    }

    [Theory]
    [InlineData("8_3 7_3 6_3", SkillTargetCondition.None, 2, "8_3 7_3")]
    [InlineData("8_3 7_3 6_3", SkillTargetCondition.None, 0, "8_3 7_3 6_3")]
    [InlineData("6_3 8_3 7_3", SkillTargetCondition.InArea, 2, "6_3 8_3")]
    [InlineData("6_3 7_3 8_3", SkillTargetCondition.Nearest, 1, "8_3")]
    [InlineData("6_3 7_3 8_3", SkillTargetCondition.Nearest, 5, "8_3 7_3 6_3")]
    [InlineData("6_3 7_3 8_3 5_3", SkillTargetCondition.Nearest, 2, "8_3 7_3")]
    [InlineData("6_3 7_3 8_3 5_3", SkillTargetCondition.Nearest, 2, "8_3 6_3", "8_3")] // the cat follows 8_3, which replaces 7_3, the nearest of the others
    [InlineData("6_3 7_3 8_3 5_3", SkillTargetCondition.Nearest, 1, "8_3", "8_3")]
    [InlineData("6_3 7_3 8_3 5_3", SkillTargetCondition.Nearest, 1, "8_3", "5_3")]
    [InlineData("8_3 8_4 8_2 5_3", SkillTargetCondition.Nearest, 2, "8_3 8_2")] // it faces left
    [InlineData("8_3 8_2 8_4 5_3", SkillTargetCondition.Nearest, 2, "8_3 8_2")]
    [InlineData("8_3 6_3 1_3", SkillTargetCondition.Farthest, 2, "1_3 6_3")]
    [InlineData("8_3 6_2 6_4", SkillTargetCondition.Farthest, 1, "6_4")] // of two equally far, the right one
    [InlineData("8_3 6_4 6_2", SkillTargetCondition.FarthestArea, 1, "6_4")]
    public void A_skill_picks_the_right_targets(string monsters, SkillTargetCondition condition, int count,
        string expected, string followed = "")
    {
        foreach (var place in monsters.Split(' '))
        {
            var unit = board.Fight.Monster(Scout, place[0] - '0', place[2] - '0');
            if (place == followed) cat.entityInfo.trackEnemyId = unit.entityInfo.id;
        }
        Assert.Equal(expected, Select(condition, count));
    }

    [Theory]
    [InlineData(0, "8_3 7_3")] // any foe, again and again
    [InlineData(2, "7_3")] // one after the other
    public void A_repeated_attack_with_limited_targets_spares_struck_foes(int count, string expected)
    {
        var struck = board.Fight.Monster(Scout, 8, 3);
        board.Fight.Monster(Scout, 7, 3);
        cat.entityInfo.roundAttackIds.Add(struck.entityInfo.id);
        Assert.Equal(expected, Select(SkillTargetCondition.Random, count));
    }

    [Theory]
    [InlineData(0, "6_3 8_3")]
    [InlineData(2, "8_3")]
    [InlineData(3, "")]
    public void A_skill_row_picks_all_or_the_nearest(int condition, string expected)
    {
        Rows.Put(new skill { id = 990500, target_condition = condition });
        Assert.Equal(expected,
            Cells(SkillProperty.GetAtkTarget(990500, cat, [board.Fight.Monster(Scout, 6, 3), board.Fight.Monster(Scout, 8, 3)])));
    }

    [Fact]
    public void Weak_targets_are_chosen_by_health_or_health_percentage()
    {
        var (small, tall) = (board.Fight.Monster(Scout, 6, 0), board.Fight.Monster(Scout, 6, 1, star: 3));
        small.entityInfo.SetHp(3000);
        tall.entityInfo.SetHp(3500);
        Assert.Equal(("6_0", "6_1"), (Select(SkillTargetCondition.MinBlood, 1), Select(SkillTargetCondition.MinBloodPercent, 1)));
    }

    [Fact]
    public void A_skill_for_the_farthest_foe_needs_one_in_range_but_reaches_anywhere()
    {
        var near = board.Fight.Monster(Scout, 8, 3);
        board.Fight.Monster(Scout, 1, 3);
        Assert.Equal(("8_3", "1_3"),
            (Select(SkillTargetCondition.Farthest, 1, range: 1), Select(SkillTargetCondition.Farthest, 1, SearchFor.Trigger, range: 1)));
        near.OnDamage(1000000, DamageType.buff, DamageFromType.buff, 0);
        near.entityInfo.SetHp(0);
        Assert.Equal("", Select(SkillTargetCondition.Farthest, 1, range: 1));
    }

    [Fact]
    public void A_repeated_attack_prefers_foes_it_has_not_struck()
    {
        foreach (int column in (int[])[0, 1, 2]) board.Fight.Monster(Scout, 6, column);
        var struck = cat.entityInfo.roundAttackIds;
        var course = new List<string>();
        for (int i = 0; i < 4; i++)
        {
            course.Add(Select(SkillTargetCondition.Random, 1));
            var hit = GameEnemyManager.instance.GetEnemyList().First(unit => Cells([unit]) == course[^1]);
            struck.Add(hit.entityInfo.id);
            cat.entityInfo.SetAttackTargetId(hit.entityInfo.id, TargetKind.Skill);
        }
        Assert.Equal(["6_0", "6_1", "6_2", "6_0"], course);
    }

    [Fact]
    public void A_skill_around_its_target_hits_those_next_to_it()
    {
        foreach (var (row, column) in ((int, int)[])[(6, 3), (5, 3), (5, 4), (2, 3)]) board.Fight.Monster(Scout, row, column);
        var data = new SkillData(new skill
        {
            skill_type = 2, target_type = 1, target_condition = 2, target_numbers = [1], atk_range = [4],
            target_change = 1, damage_range = [11], damage_numbers = [0],
        }, cat);
        SkillHelp.CheckDamageRange(data);
        Assert.Equal("6_3 5_3 5_4", Cells(data.attackTargets));
    }

    [Theory]
    [InlineData(skillTargetType.Friend, 0, "9_4 9_5")]
    [InlineData(skillTargetType.MyCamp, 0, "9_3 9_4 9_5")]
    [InlineData(skillTargetType.Self, 0, "9_3")]
    [InlineData(skillTargetType.Enemy, 11, "9_5")]
    public void Friends_are_found_wherever_they_stand(skillTargetType whom, int condition, string expected)
    {
        var (_, hurt) = (board.Fight.Cat(Ginger, 9, 4), board.Fight.Cat(Ginger, 9, 5));
        board.Fight.Monster(Scout, 8, 3);
        board.Fight.Start();
        hurt.entityInfo.SetHp(100);
        var found = new List<Entity>();
        SectorAttackSelector.SelectTarget(new SkillData(new skill
        {
            skill_type = 2, target_type = (int)whom, target_condition = condition, target_numbers = [1], atk_range = [1],
        }, cat), SearchFor.Trigger, found);
        Assert.Equal(expected, Cells(found));
    }
}
