using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Units that hit each other, and what happens to those hit.</summary>
public sealed class BlowTests : IDisposable
{
    readonly BoardFixture board = new();
    readonly Entity cat, monster;

    public BlowTests()
    {
        (cat, monster) = (board.Fight.Cat(Ginger, 7, 3), board.Fight.Monster(Scout, 6, 3));
        foreach (var unit in (Entity[])[cat, monster]) unit.SetEntityCtrlState(EntityCtrlState.War);
    }

    public void Dispose() => board.Dispose();

    static SkillData Skill(Entity owner, int type = 1, int attack = 10000, int magic = 0, int flat = 0) => new(new skill
    {
        id = 990100 + type, skill_type = type, target_type = 1, function_type = 1,
        atk_value = [attack], ap_value = [magic], base_value = [flat], damage_value = [[1, 1000], [2, 2000], [3, 7]],
    }, owner);

    static float Health(Entity unit) => unit.entityInfo.baseAtrribute.hp;

    static void Set(Entity unit, AttributesType type, float value) => unit.entityInfo.AddPropertyValue(type, 1, value);

    [Fact]
    public void Fight_ends_with_one_winner()
    {
        board.Fight.Start();
        board.Game.Run(30);
        Assert.Equal((0, 1), (GameCatManager.instance.GetWarAreaLiveCatEntitys().Count, GameEnemyManager.instance.GetEnemyList().Count));
        Assert.Equal((MapData.Free, null), (MapManager.Map.GetTileValue(new(7, 3)), GameHelp.GetGridEntity(cat.entityInfo.landId)));
        Assert.True(Health(monster) < monster.entityInfo.baseAtrribute.maxHp);
        Assert.Empty(board.Game.Complaints);
    }

    /// <summary>A cat with an attack of 105 and a magic of 50, both doubled by each star; a defence of 900 halves what comes.</summary>
    [Theory]
    [InlineData(1, 10000, 0, 50, 155)]
    [InlineData(1, 0, 20000, 0, 100)]
    [InlineData(1, 10000, 20000, 0, 205)]
    [InlineData(3, 10000, 10000, 0, 420 * 1.1 + 200 * 1.2 + 7)]
    [InlineData(1, 10000, 0, 0, 53, AttributesType.defense, 900)]
    [InlineData(1, 10000, 0, 0, 53, AttributesType.physicalDefense, 900)]
    [InlineData(1, 10000, 0, 0, 105, AttributesType.magicDefense, 900)]
    [InlineData(1, 10000, 0, 0, 84, AttributesType.damageReduction, 0.2)]
    [InlineData(1, 0, 20000, 0, 80, AttributesType.magicDamageReduction, 0.2)]
    [InlineData(1, 0, 20000, 0, 100, AttributesType.physicalDamageReduction, 0.2)]
    [InlineData(1, 10000, 0, 0, 126, AttributesType.physicalDamageIncrease, 0.2, true)]
    [InlineData(1, 0, 20000, 0, 120, AttributesType.magicDamageIncrease, 0.2, true)]
    [InlineData(1, 0, 20000, 0, 100, AttributesType.physicalDamageIncrease, 0.2, true)]
    public void Damage_depends_on_skill_attacker_and_target(int star, int attack, int magic, int flat, double expected,
        AttributesType attribute = AttributesType.none, double value = 0, bool isStrikers = false)
    {
        var (striker, struck) = (board.Fight.Cat(Ginger, 9, 0, star), board.Fight.Cat(Ginger, 9, 1));
        if (value > 0) Set(isStrikers ? striker : struck, attribute, (float)value);
        Assert.Equal(expected,
            SkillProperty.GetSkillDamage(Skill(striker, 1, attack, magic, flat).baseSkillInfo, striker.entityInfo, struck.entityInfo)
                .damageValue,
            0.5);
    }

    [Fact]
    public void Normal_damage_lands_all_at_once_and_skill_damage_blow_by_blow()
    {
        float whole = Health(monster);
        foreach (var (type, amount) in new[] { (1, 100), (1, 100), (2, 100), (2, 30) })
            SkillHelp.OnUseSkillDamage(Skill(cat, type, 0, 0, amount), monster, isMultiple: false);
        Assert.Equal(whole, Health(monster));
        monster.OnTriggerNormalDamage();
        Assert.Equal(whole - 200, Health(monster));
        monster.OnTriggerSkillDamage();
        Assert.Equal(whole - 300, Health(monster));
        monster.OnTriggerSkillDamage();
        monster.OnTriggerSkillDamage();
        Assert.Equal(whole - 330, Health(monster));
    }

    [Fact]
    public void Level_damage_bonus_applies_to_all_blows()
    {
        float whole = Health(monster);
        cat.entityInfo.damagePercent = 0.5f;
        foreach (int type in (int[])[1, 2]) SkillHelp.OnUseSkillDamage(Skill(cat, type, 0, 0, 100), monster, isMultiple: false);
        monster.OnTriggerNormalDamage();
        monster.OnTriggerSkillDamage();
        Assert.Equal(whole - 300, Health(monster));
    }

    /// <summary>Two attacks hit harder by 50, and the first adds 30 as a blow of its own; big skills don't count.</summary>
    [Fact]
    public void Attack_bonus_from_buffs_gets_used_up()
    {
        var set = cat.entityInfo.buffProInfo;
        (set.addNormalDamage, set.normalDamageCount, set.normalAloneDamage, set.normalAloneDamageCount) = (50, 2, 30, 1);
        float[] wounds = [.. new[] { 2, 1, 1, 1 }.Select(type =>
        {
            float before = Health(monster);
            SkillHelp.OnUseSkillDamage(Skill(cat, type, 0, 0, 100), monster, isMultiple: false);
            monster.OnTriggerNormalDamage();
            monster.OnTriggerSkillDamage();
            return before - Health(monster);
        })];
        Assert.Equal([100, 180, 150, 100], wounds);
    }

    /// <summary>Each kind of blow has a chance of its own, and both have the general one. Here any chance is raised to certainty.</summary>
    [Theory]
    [InlineData(AttributesType.physicalCritRate, true, false)]
    [InlineData(AttributesType.magicCritRate, false, true)]
    [InlineData(AttributesType.critRate, true, true)]
    [InlineData(AttributesType.none, false, false)]
    public void Critical_blows_are_harder_and_each_kind_is_counted(AttributesType rate, bool physical, bool magic)
    {
        (State.levelCritMultipleMax, State.levelCritMin) = (2, 0);
        Set(cat, AttributesType.critRate, -cat.entityInfo.GetEntityAttribute(AttributesType.critRate));
        if (rate != AttributesType.none) Set(cat, rate, 0.1f);
        Set(cat, AttributesType.critDamage, 1);
        var (claws, spell) = (physical ? 210 : 105, magic ? 200 : 100);
        Assert.Equal((claws, spell), (Wound(10000, 0), Wound(0, 20000)));
        var (dealt, taken) = (cat.entityInfo.DamageDataInfo, monster.entityInfo.DamageDataInfo);
        Assert.Equal((claws, spell, claws + spell), (dealt.atkDamageValue, dealt.apDamageValue, dealt.allDamageValue));
        Assert.Equal((claws, spell, claws + spell), (taken.sufferAtkDamageValue, taken.sufferApDamageValue, taken.allSufferDamageValue));

        float Wound(int attack, int ap)
        {
            float before = Health(monster);
            SkillHelp.OnUseSkillDamage(Skill(cat, 1, attack, ap), monster, isMultiple: false);
            monster.OnTriggerNormalDamage();
            return before - Health(monster);
        }
    }

    [Fact]
    public void Thorns_and_stolen_life_reach_the_attacker_when_its_blow_lands()
    {
        Set(cat, AttributesType.vampireRate, 0.505f);
        monster.entityInfo.buffProInfo.magicReboundRate = 0.1f;
        cat.entityInfo.SetHp(1000);
        SkillHelp.OnUseSkillDamage(Skill(cat, 1, 0, 0, 300), monster, isMultiple: false);
        Assert.Equal(1000, Health(cat));
        monster.OnTriggerNormalDamage();
        // The thorns of buffs prick twice, and the 151.5 that a buff steals are rounded down.
        Assert.Equal(1000 + 151 - 2 * 30, Health(cat));
    }

    [Theory]
    [InlineData(10, 3)]
    [InlineData(19, 5)]
    public void Life_steal_from_buffs_is_rounded_down(int damage, int expected)
    {
        const int HealsBy30Percent = 1101111;
        BuffManager.instance.AddBuff(buff.Get(HealsBy30Percent)!, cat, cat);
        Assert.Equal(expected, cat.entityInfo.GetVampire(new(damage, DamageType.physical)));
    }

    [Fact]
    public void Thorns_hurt_the_attacker_even_if_a_shield_takes_the_blow()
    {
        monster.entityInfo.baseAtrribute.shieldValue = 1000;
        monster.entityInfo.buffProInfo.magicReboundRate = 0.1f;
        var (before, whole) = (Health(cat), Health(monster));
        SkillHelp.OnUseSkillDamage(Skill(cat, 1, 0, 0, 300), monster, isMultiple: false);
        monster.OnTriggerNormalDamage();
        Assert.Equal((before - 2 * 30, whole), (Health(cat), Health(monster)));
    }

    [Fact]
    public void Shields_absorb_damage_and_invincible_units_take_none()
    {
        float whole = Health(monster);
        void Hit()
        {
            SkillHelp.OnUseSkillDamage(Skill(cat, 1, 0, 0, 100), monster, isMultiple: false);
            monster.OnTriggerNormalDamage();
        }
        (monster.entityInfo.baseAtrribute.shieldValue, monster.entityInfo.buffProInfo.shieldValue) = (120, 50);
        Hit();
        Assert.Equal((whole, 20, 50),
            (Health(monster), monster.entityInfo.baseAtrribute.shieldValue, monster.entityInfo.buffProInfo.shieldValue));
        Hit();
        Assert.Equal((whole - 30, 0, 0),
            (Health(monster), monster.entityInfo.baseAtrribute.shieldValue, monster.entityInfo.buffProInfo.shieldValue));
        monster.entityInfo.baseAtrribute.invincible = true;
        Hit();
        monster.entityInfo.baseAtrribute.invincible = false;
        Assert.Equal(whole - 30, Health(monster));
    }

    [Fact]
    public void Absolute_defence_blocks_one_blow_for_each_point()
    {
        Set(cat, AttributesType.absoluteDefense, 2);
        float whole = Health(cat);
        float[] left = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            SkillHelp.OnUseSkillDamage(Skill(monster, 1, 0, 0, 100), cat, isMultiple: false);
            cat.OnTriggerNormalDamage();
            return whole - Health(cat);
        })];
        Assert.Equal([0, 0, 100], left);
    }

    [Fact]
    public void Splash_damage_cannot_loop_forever()
    {
        Rows.Put(new buff { id = 1, buff_type = 31, buff_value = [[5000]], damage_range = [1] });
        foreach (var unit in (Entity[])[cat, monster]) unit.entityInfo.buffProInfo.splashDamageBuffID = 1;
        var friend = board.Fight.Monster(Scout, 6, 4);
        friend.SetEntityCtrlState(EntityCtrlState.War);
        float whole = Health(friend);
        var (cats, monsters) = (Health(cat), Health(monster));
        monster.OnDamage(100, DamageType.physical, DamageFromType.skill, cat.entityInfo.id);
        // A neighbour is only hurt by the cat's splash.
        Assert.Equal((50, 125, whole - 25), (cats - Health(cat), monsters - Health(monster), Health(friend)));
    }

    [Fact]
    public void A_blessed_cat_gains_mana_when_it_kills()
    {
        AttributeManager.AddBless(BlessType.ManaGainOnKill, 0.5f);
        var mana = cat.entityInfo.baseAtrribute;
        cat.entityInfo.SetMp(0);
        monster.OnDamage(10, DamageType.physical, DamageFromType.skill, cat.entityInfo.id);
        Assert.Equal(0, mana.mp);
        monster.OnDamage(1000000, DamageType.physical, DamageFromType.skill, cat.entityInfo.id);
        Assert.Equal((int)(mana.maxMp / 2), mana.mp);
    }

    [Fact]
    public void A_hidden_unit_that_dies_still_leaves_the_board()
    {
        monster.SetModelAtive(false);
        monster.OnDamage(1000000, DamageType.buff, DamageFromType.buff, cat.entityInfo.id);
        board.Game.Run(1);
        Assert.Single(GameEnemyManager.instance.GetEnemyList());
        board.Game.Run(1);
        Assert.Empty(GameEnemyManager.instance.GetEnemyList());
    }

    /// <summary>Rows without health make such units.</summary>
    [Fact]
    public void Units_without_health_fall_even_if_never_hit()
    {
        board.Fight.Start();
        foreach (var unit in (Entity[])[cat, monster]) unit.entityInfo.baseAtrribute.SetHp(0);
        board.Game.Run(2);
        Assert.Equal((0, 0), (GameCatManager.instance.GetWarAreaLiveCatEntitys().Count, GameEnemyManager.instance.GetEnemyList().Count));
    }
}
