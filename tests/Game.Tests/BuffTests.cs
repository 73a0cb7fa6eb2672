using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>
/// What each kind of buff does to a cat with an attack of 105 and 1875 health, of which it has 1000 left. The buff comes from
/// a cat with twice as much of all that, and 2000 health left.
/// </summary>
public sealed class BuffTests : IDisposable
{
    const int SomeBuff = 7;

    static readonly Dictionary<string, Func<Entity, double>> Of = new()
    {
        ["health"] = unit => unit.entityInfo.baseAtrribute.hp,
        ["mana"] = unit => unit.entityInfo.baseAtrribute.mp,
        ["attack"] = unit => unit.entityInfo.GetEntityAttribute(AttributesType.atk),
        ["attacks a second"] = unit => unit.entityInfo.GetEntityAttribute(AttributesType.atkSpeed),
        ["stolen life"] = unit => unit.entityInfo.GetEntityAttribute(AttributesType.vampireRate),
        ["stopped"] = unit => unit.entityInfo.IsInterruptAll() ? 1 : 0,
        ["held"] = unit => unit.entityInfo.isBeControl ? 1 : 0,
        ["immune"] = unit => unit.entityInfo.CheckImmunizationState(2) ? 1 : 0,
        ["shield"] = unit => unit.entityInfo.buffProInfo.shieldValue,
        ["more healing"] = unit => unit.entityInfo.buffProInfo.healingRate,
        ["more mana"] = unit => unit.entityInfo.buffProInfo.addMpRate,
        ["more damage"] = unit => unit.entityInfo.buffProInfo.addDamageRate,
        ["thorns"] = unit => unit.entityInfo.buffProInfo.physicalReboundRate,
        ["magic thorns"] = unit => unit.entityInfo.buffProInfo.magicReboundRate,
        ["splash"] = unit => unit.entityInfo.buffProInfo.splashDamageBuffID,
        ["answer"] = unit => unit.entityInfo.buffProInfo.triggerBuffId,
        ["harder attacks"] = unit => unit.entityInfo.buffProInfo.normalDamageCount * unit.entityInfo.buffProInfo.addNormalDamage,
        ["magic attacks"] = unit => unit.entityInfo.buffProInfo.normalAloneDamageCount * unit.entityInfo.buffProInfo.normalAloneDamage,
        ["wider attacks"] = unit => unit.entityInfo.buffProInfo.normalStyleId,
    };

    readonly BoardFixture board = new(seen: true);
    readonly Entity cat, other;

    public BuffTests()
    {
        (cat, other) = (board.Fight.Cat(Ginger, 9, 3), board.Fight.Cat(Ginger, 9, 4, star: 2));
        foreach (var unit in (Entity[])[cat, other]) unit.SetEntityCtrlState(EntityCtrlState.War);
        cat.entityInfo.SetHp(1000);
        other.entityInfo.SetHp(2000);
    }

    public void Dispose() => board.Dispose();

    static buff Row(int type, int[] value, int duration, int flat = 0, int[]? segments = null) => new()
    {
        id = SomeBuff, buff_type = type, buff_value = value.Length > 0 ? [value] : [], buff_value_2 = flat, duration = [duration],
        segmented_damage = segments ?? [], number_of_times = [3],
        target_type = 4, condition_supplement_parameter = [0, 5500],
    };

    /// <param name="course">Seconds from the start, each with what is measured by then.</param>
    [Theory]
    [InlineData(1, new[] { 100 }, 0, 3000, "health", "0:900 2.9:900 3.2:800")]
    [InlineData(1, new[] { 1, 500 }, 20, 2000, "health", "0:460 2.2:0")]
    [InlineData(1, new[] { 100 }, 0, 9000, "health", "0:900 1.1:800 2.1:700 3.1:600 8:600", new[] { 3, 1000, 0 })]
    [InlineData(1, new[] { 100 }, 0, 9000, "health", "0:900 0.6:800 1.6:700 8:700", new[] { 1, 1000, 500 })]
    [InlineData(2, new[] { 1, 5000 }, 0, 0, "health", "0:895 2:895")]
    [InlineData(2, new[] { 1, 5000 }, 0, 2500, "health", "0:895 1.1:790 2.2:685 3:685", new[] { 5, 1000, 0 })]
    [InlineData(3, new[] { 1, 50 }, 0, 3000, "attack", "0:155 2.9:155 3.1:105")]
    [InlineData(3, new[] { 1, 50 }, 0, 0, "attack", "0:105")]
    [InlineData(3, new[] { 15, 3000 }, 0, 2000, "stolen life", "0:0.3 1.9:0.3 2.1:0")]
    [InlineData(4, new[] { 1, 4000 }, 0, 2000, "attack", "0:147 2.1:105")]
    [InlineData(4, new[] { 3, -2000 }, 0, 2000, "attacks a second", "0:0.8 2.1:1")]
    [InlineData(4, new[] { 1, 4000 }, 0, 0, "attack", "0:147 9:147")]
    [InlineData(4, new[] { 4, -10000 }, 0, 1000, "stopped", "0:1 1.1:0")]
    [InlineData(4, new[] { 4, -9000 }, 0, 1000, "stopped", "0:0")]
    [InlineData(5, new[] { 100 }, 0, 1000, "health", "0:1100 1.1:1200 3:1200")]
    [InlineData(6, new[] { 5, 600 }, 0, 100, "health", "0:1225 3:1225", new[] { 1, 1000, 0 })]
    [InlineData(7, new[] { 1000 }, 5, 100, "health", "0:1205 3:1205", new[] { 1, 1000, 0 })]
    [InlineData(9, new[] { 2500 }, 0, 1000, "more healing", "0:0.25 1.1:0")]
    [InlineData(9, new[] { 2500 }, 0, 0, "more healing", "0:0.25 5:0.25")]
    [InlineData(11, new int[0], 0, 800, "stopped", "0:1 0.7:1 0.9:0")]
    [InlineData(12, new int[0], 0, 2000, "stopped", "0:1 1.9:1 2.1:0")]
    [InlineData(16, new[] { 2000 }, 0, 0, "mana", "0:70 2:70")]
    [InlineData(17, new[] { -20 }, 0, 0, "mana", "0:30")]
    [InlineData(17, new[] { -80 }, 0, 0, "mana", "0:0")]
    [InlineData(18, new[] { 5000 }, 0, 1000, "more mana", "0:0.5 1.1:0")]
    [InlineData(21, new[] { 5, 1000 }, 0, 1000, "shield", "0:187 0.9:187 1.1:0")]
    [InlineData(23, new[] { 9 }, 0, 1000, "answer", "0:9 1.1:0")]
    [InlineData(23, new[] { 9 }, 0, -1, "answer", "0:9 9:9")]
    [InlineData(26, new[] { 2 }, 0, 1000, "immune", "0:1 1.1:0")]
    [InlineData(27, new[] { 2 }, 0, -1, "immune", "0:1 9:1")]
    [InlineData(31, new[] { 5000 }, 0, 1000, "splash", "0:7 1.1:0")]
    [InlineData(34, new[] { 5000 }, 0, 0, "splash", "0:7 9:7")]
    [InlineData(35, new[] { 15, 1000 }, 0, 1000, "stolen life", "0:0.1 1.1:0")]
    [InlineData(36, new[] { 15, 1000 }, 0, -1, "stolen life", "0:0.1 9:0.1")]
    [InlineData(37, new[] { 2000 }, 0, 1000, "thorns", "0:0.2 1.1:0")]
    [InlineData(37, new[] { 2000 }, 0, 0, "thorns", "0:0.2 9:0.2")]
    [InlineData(38, new[] { 2000 }, 0, 1000, "magic thorns", "0:0.2 1.1:0")]
    [InlineData(38, new[] { 2000 }, 0, 0, "magic thorns", "0:0")]
    [InlineData(38, new[] { 2000 }, 0, -1, "magic thorns", "0:0.2 9:0.2")]
    [InlineData(51, new[] { 5000 }, 0, 1000, "shield", "0:0")]
    [InlineData(52, new[] { 2000 }, 0, 1000, "more damage", "0:0.2 1.1:0")]
    [InlineData(53, new[] { -2000 }, 0, -1, "more damage", "0:0")]
    [InlineData(56, new[] { 1, 5000 }, 0, 1000, "harder attacks", "0:157.5 1.1:0")]
    [InlineData(56, new[] { 1, 5000 }, 0, -1, "harder attacks", "0:157.5 9:157.5")]
    [InlineData(57, new[] { 2 }, 0, -1, "wider attacks", "0:2 9:2")]
    [InlineData(58, new[] { 1, 5000 }, 0, 1000, "magic attacks", "0:157.5 1.1:0")]
    [InlineData(61, new[] { 1, 5000 }, 0, 9000, "health", "0:1000 1.9:1000 2.1:895 2.6:790 4.1:475 9:475", new[] { 5, 500, 2000 })]
    [InlineData(62, new[] { 1, 5000 }, 0, 9000, "health", "0:1000 0.6:895 1.1:790 2.6:475 9:475", new[] { 5, 500, 2000 })]
    [InlineData(62, new[] { 1, 5000 }, 0, 3000, "health", "0:895 1.1:790 2.1:685 9:685", new[] { 3, 1000, 0 })]
    [InlineData(62, new[] { 1, 5000 }, 0, 2000, "health", "0:895 1.9:895 2.1:790 9:790")]
    [InlineData(63, new[] { 1, 5000 }, 0, 5000, "health", "0:895 1.1:790 4.1:475 9:475", new[] { 5, 1000, 0 })]
    [InlineData(66, new int[0], 0, 0, "health", "0:0")]
    [InlineData(13, new[] { 1 }, 0, 1000, "held", "0:1 0.9:1 1.1:0")]
    [InlineData(81, new[] { 1 }, 0, 1000, "held", "0:1 0.9:1 1.1:0")]
    [InlineData(81, new[] { 1 }, 0, 0, "held", "0:0")]
    public void Each_buff_has_its_effect(int type, int[] value, int flat, int duration, string what, string course, int[]? segments = null)
    {
        var row = Row(type, value, duration, flat, segments);
        Rows.Put(row);
        BuffManager.instance.AddBuff(row, cat, other);
        double now = 0;
        var met = new List<string>();
        foreach (var time in course.Split(' ').Select(step => double.Parse(step.Split(':')[0])))
        {
            board.Game.Run(time - now);
            now = time;
            met.Add($"{time}:{Math.Round(Of[what](cat), 2)}");
        }
        Assert.Equal(course, string.Join(' ', met));
    }

    [Fact]
    public void A_stun_of_zero_length_at_a_star_step_lasts_only_a_moment()
    {
        var starry = board.Fight.Cat(Ginger, 9, 5, star: 3);
        BuffManager.instance.AddBuff(new buff { id = SomeBuff, buff_type = 11, duration = [3000, 0] }, starry, other);
        Assert.True(starry.entityInfo.IsInterruptAll());
        board.Game.Run(0.1);
        Assert.False(starry.entityInfo.IsInterruptAll());
    }

    [Fact]
    public void Debug_mode_lists_buffs_above_their_unit()
    {
        BuffManager.instance.AddBuff(Row(3, [1, 50], 1000), cat, other);
        Assert.Empty(cat.entityInfo.testBuffNode!.Children);
        State.isDebug = true;
        BuffManager.instance.AddBuff(new buff { id = SomeBuff + 1, buff_type = 3, buff_value = [[1, 50]], duration = [2000] }, cat, other);
        BuffManager.instance.AddBuff(new buff { id = SomeBuff + 2, buff_type = 3, buff_value = [[1, 50]], duration = [1000] }, cat, other);
        board.Game.Run(0.5);
        Assert.Equal(["PropertyValueBuff 0.5", "PropertyValueBuff 0.5"],
            cat.entityInfo.testBuffNode.Children.Select(text => text.GetInChildren<WorldLabel>()!.Text));
        board.Game.Run(0.6);
        Assert.Single(cat.entityInfo.testBuffNode.Children);
    }

    /// <summary>Rows further up are drawn earlier, and flames burn behind Ginger.</summary>
    [Fact]
    public void Flames_of_a_buff_stay_behind_the_cat_in_every_row()
    {
        const int Rage = 1101111;
        BuffManager.instance.AddBuff(buff.Get(Rage)!, cat, cat);
        var flames = cat.entityInfo.spineGoBuffNode3!.GetInChildren<WorldSkeleton>()!;
        foreach (int row in (int[])[9, 3, 7])
        {
            cat.SetLandId(BoardFixture.Land(row, 3));
            board.Step();
            Assert.Equal(cat.entityInfo.modelRender!.Order - 1, flames.Order);
        }
    }

    [Fact]
    public void Stun_stars_and_shield_bubbles_last_as_long_as_stun_and_shield()
    {
        const int ShortStun = 1201111, LongStun = 20101111, Shielded = 1201113, AlarmBat = 20101;
        var bucket = board.Fight.Cat(Bucket, 11, 3);
        BuffManager.instance.AddBuff(buff.Get(ShortStun)!, cat, bucket);
        BuffManager.instance.AddBuff(buff.Get(LongStun)!, cat, board.Fight.Monster(AlarmBat, 0, 0));
        BuffManager.instance.AddBuff(buff.Get(Shielded)!, cat, bucket);
        cat.Heal(10, bucket);
        Assert.Equal("shield-bubble stun-stars", Seen());
        board.Game.Run(1);
        Assert.Equal("shield-bubble stun-stars", Seen());
        board.Game.Run(1);
        Assert.Equal("shield-bubble", Seen());
        cat.OnDamage(cat.entityInfo.buffProInfo.shieldValue + 1, DamageType.magic, DamageFromType.buff, other.entityInfo.id);
        Assert.Equal("", Seen());

        string Seen() =>
            string.Join(' ', new[] { cat.entityInfo.spineGoBuffNode1!, cat.entityInfo.spineGoBuffNode2! }
                .SelectMany(place => place.Children).Select(art => art.Name));
    }

    [Fact]
    public void A_shield_bubble_is_kept_for_reuse_when_its_cat_is_removed()
    {
        cat.entityInfo.baseAtrribute.shieldValue = 100;
        EventName.UpdateShield.Raise(cat.entityInfo.id);
        var bubble = cat.entityInfo.entityGo!.Descendants().Single(art => art.Name == "shield-bubble");
        GameCatManager.instance.RemoveEntity(cat);
        board.Step();
        Assert.True(bubble.Alive());
    }

    [Fact]
    public void A_buff_never_counts_twice_and_ends_with_the_round()
    {
        var row = Row(3, [1, 50], 3000);
        BuffManager.instance.AddBuff(row, cat, other);
        board.Game.Run(2);
        BuffManager.instance.AddBuff(row, cat, other);
        Assert.Equal(155, Of["attack"](cat));
        board.Game.Run(1.1);
        Assert.Equal(105, Of["attack"](cat));
        foreach (var (type, value) in ((int, int)[])[(37, 2000), (23, 9), (18, 5000)])
            BuffManager.instance.AddBuff(new buff { id = type, buff_type = type, buff_value = [[value]], duration = [0] }, cat, other);
        cat.ResetBaseInfo();
        Assert.Equal((0, 0, 0), (Of["thorns"](cat), Of["answer"](cat), Of["more mana"](cat)));
    }

    [Theory]
    [InlineData(37, "thorns")]
    [InlineData(38, "magic thorns")]
    [InlineData(52, "more damage", 9000)]
    [InlineData(9, "more healing")]
    [InlineData(18, "more mana")]
    public void A_buff_that_ends_takes_back_only_its_own_share(int type, string what, int lasts = -1)
    {
        foreach (var (id, part, duration) in ((int, int, int)[])[(8, 750, lasts), (9, 2000, 1000)])
            BuffManager.instance.AddBuff(new buff { id = id, buff_type = type, buff_value = [[part]], duration = [duration] }, cat, other);
        Assert.Equal(0.275, Of[what](cat), 0.0001);
        board.Game.Run(1.1);
        Assert.Equal(0.075, Of[what](cat), 0.0001);
    }

    [Theory]
    [InlineData(1000, 0.8)] // longer than it flies
    [InlineData(100, 0.3)]
    public void A_silenced_and_pushed_cat_is_free_only_after_both_end(int silence, double moment)
    {
        BuffManager.instance.AddBuff(Row(13, [], silence), cat, other);
        PullAttackAction.RunAction(cat, other, PullAttackActionInfo.From([50, 120, 480, 0, 0, 1]));
        board.Game.Run(moment);
        Assert.True(cat.entityInfo.isBeControl);
        board.Game.Run(1);
        Assert.False(cat.entityInfo.isBeControl);
    }

    [Fact]
    public void Lasting_damage_stays_on_its_target_when_the_attacker_uses_another_skill()
    {
        var foe = board.Fight.Monster(Scout, 8, 3);
        foe.SetEntityCtrlState(EntityCtrlState.War);
        var row = new buff { id = SomeBuff, buff_type = 2, buff_value = [[1, 1000]], duration = [5000], segmented_damage = [4, 1000, 0] };
        cat.charSkillSystem.AttackUseSkill(cat.charSkillManager.curNormalAtkData!);
        BuffManager.instance.AddBuff(row, foe, cat);
        float after = foe.entityInfo.baseAtrribute.hp;
        cat.charSkillSystem.AttackUseSkill(new SkillData(new skill { id = 990300, skill_type = 2, target_type = 4 }, cat));
        board.Game.Run(1.1);
        Assert.True(foe.entityInfo.baseAtrribute.hp < after && Of["health"](cat) == 1000);
    }

    [Theory]
    [InlineData(21, 70)] // DamageOverflow, which acts twice
    [InlineData(2, 60)]
    public void A_blow_triggers_buffs_that_wait_for_it(int moment, int mana)
    {
        Rows.Put(new buff { id = SomeBuff, buff_condition = moment, buff_type = 17, buff_value = [[10]], duration = [0] });
        cat.entityInfo.artifactAttributeBuffs.Add(SomeBuff);
        GameHelp.DispathSkill(cat.charSkillManager.curNormalAtkData!, SkillUseState.damage, other, isGroup: true);
        Assert.Equal(mana, Of["mana"](other));
    }

    [Fact]
    public void A_blow_triggers_the_artifacts_of_both_sides()
    {
        buff[] rows = [.. ((int[])[8, 9])
            .Select(id => new buff { id = id, buff_condition = 3, buff_type = 52, buff_value = [[2000]], duration = [1000] })];
        Rows.Put(rows);
        var monster = board.Fight.Monster(Scout, 8, 3);
        monster.SetEntityCtrlState(EntityCtrlState.War);
        cat.entityInfo.artifactAttributeBuffs.Add(8);
        monster.entityInfo.artifactAttributeBuffs.Add(9);
        GameHelp.DispathSkill(cat.charSkillManager.curNormalAtkData!, SkillUseState.damage, monster, isGroup: true);
        Assert.Equal(0.4, Of["more damage"](monster), 0.001);
    }

    [Fact]
    public void A_buff_shares_attack_between_linked_cats_as_long_as_it_lasts()
    {
        (cat.entityInfo.buffProInfo.linkTargetId, other.entityInfo.buffProInfo.linkTargetId) = (other.entityInfo.id, cat.entityInfo.id);
        BuffManager.instance.AddBuff(new buff { id = SomeBuff, buff_type = 71, buff_value = [[1, 5000], [2, 5000]], duration = [1000] },
            cat, other);
        Assert.Equal(210, Of["attack"](cat));
        board.Game.Run(1.1);
        Assert.Equal(105, Of["attack"](cat));
    }

    [Theory]
    [InlineData(0, 0, "1 2 3")] // all that the skill strikes, except immune ones
    [InlineData(1, 2, "1 2")]
    public void Buffs_for_foes_are_put_on_those_whom_the_skill_strikes(int target, int count, string expected)
    {
        var row = new buff
        {
            id = SomeBuff, buff_condition = 2, buff_type = 52, buff_value = [[2000]], duration = [1000],
            target_type = target, target_numbers = count > 0 ? [count] : [], plus_minus = 2,
        };
        Rows.Put(row);
        var data = new SkillData(new skill { id = 990200, skill_type = 2, target_type = 1, buff = [SomeBuff] }, cat);
        var monsters = Enumerable.Range(0, 4).Select(i => board.Fight.Monster(Scout, 6, i)).ToArray();
        monsters[0].entityInfo.SetImmunizationState(2);
        data.attackTargets.AddRange(monsters);
        cat.charSkillSystem.CheckBuffCondition(data, BuffCondition.ToDamage);
        Assert.Equal(expected,
            string.Join(' ', monsters.Index().Where(pair => Of["more damage"](pair.Item) > 0).Select(pair => pair.Index)));
    }

    [Theory]
    [InlineData(0, 0, "1 2 3")]
    [InlineData(2, 11, "2 3")] // only some: those with the most stars
    [InlineData(0, 7, "1")] // only the one linked with the caster
    public void Buffs_for_friends_are_put_on_others_in_the_skill_area(int count, int condition, string expected)
    {
        Rows.Put(new buff
        {
            id = SomeBuff, buff_condition = 1, buff_type = 53, buff_value = [[2000]], duration = [1000],
            target_type = 2, target_condition = condition, target_numbers = count > 0 ? [count] : [],
        });
        Entity[] cats = [cat, board.Fight.Cat(Inky, 8, 3, 1), board.Fight.Cat(Inky, 8, 4, 3), board.Fight.Cat(Inky, 10, 4, 2),
            board.Fight.Cat(Inky, 10, 0, 7)];
        foreach (var unit in cats) GameCatManager.instance.OnRunFight(unit);
        cat.entityInfo.buffProInfo.linkTargetId = cats[1].entityInfo.id;
        cat.charSkillSystem.CheckBuffCondition(new SkillData(new skill
        {
            id = 990201 + condition, skill_type = 2, target_type = 1, atk_range = [1], buff = [SomeBuff],
        }, cat), BuffCondition.UseSkill);
        Assert.Equal(expected, string.Join(' ', cats.Index().Where(pair => Of["more damage"](pair.Item) > 0).Select(pair => pair.Index)));
    }

    [Fact]
    public void A_skill_never_triggers_the_same_skill_of_its_target()
    {
        Entity[] cats =
            [board.Fight.Cat(AwakeMajesty, 10, 3), board.Fight.Cat(AwakeMajesty, 10, 4, star: 5), board.Fight.Cat(Ginger, 10, 5, star: 7)];
        foreach (var unit in cats) GameCatManager.instance.OnRunFight(unit);
        GameHelp.DispathSkill(cats[0].charSkillManager.curSkillData!, SkillUseState.begin, cats[1], isGroup: true);
        Assert.Equal([0, 0, 2], cats.Select(unit => unit.charSkillSystem.Buffs.Count));
    }

    [Fact]
    public void A_buff_for_the_strongest_ignores_cats_that_only_joined_the_last_fight()
    {
        const int Treasure = 50803, ItsBuff = 50008;
        var treasures = Player.artifactInfo;
        treasures.artifact_obj_list[1] = new() { uid = 1, id = Treasure };
        treasures.artifact_formation_list.Add(new() { key = 1, value = 1 });
        board.Fight.Start();
        GameCatManager.instance.DynamicAddCat(MapManager.Map.GetTileLandId(9, 5), Ginger, 7, ModelDir.right, Ginger, CampType.Player);
        // In the tower, the line-up may still be coming when the fight begins.
        var late = board.Fight.Cat(Ginger, 9, 6, star: 7);
        GameCatManager.instance.OnRunFight(late);
        GameCatManager.instance.OnResetCats();
        GameCatManager.instance.RemoveEntity(late);
        board.Fight.Start();
        Assert.Equal([false, true], ((Entity[])[cat, other]).Select(unit => unit.charSkillSystem.HasBuff(ItsBuff)));
    }

    [Fact]
    public void Counter_buff_is_put_on_the_attacker()
    {
        Rows.Put(new buff { id = 8, buff_condition = 15, buff_type = 4, buff_value = [[3, -4000]], duration = [2500] });
        var monster = board.Fight.Monster(Scout, 8, 3);
        monster.SetEntityCtrlState(EntityCtrlState.War);
        monster.entityInfo.buffProInfo.triggerBuffId = 8;
        GameHelp.DispathSkill(cat.charSkillManager.curNormalAtkData!, SkillUseState.damage, monster, isGroup: true);
        Assert.Equal(0.6, Of["attacks a second"](cat), 0.001);
    }
}
