using System.Numerics;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Big skills that do more than strike, each used once by the figure that has it, and broken off at any moment.</summary>
public sealed class SkillTests : IDisposable
{
    readonly BoardFixture board = new();

    public void Dispose() => board.Dispose();

    /// <summary>Turns a unit into one that can take anything and does nothing.</summary>
    static Entity Dummy(Entity unit)
    {
        unit.entityInfo.isAutoPathFinding = false;
        unit.entityInfo.baseAtrribute.SetAttribute(AttributesType.maxHp, 1000000);
        unit.entityInfo.baseAtrribute.SetAttribute(AttributesType.curHp, 500000);
        return unit;
    }

    void Use(Entity unit)
    {
        board.Fight.Start();
        unit.entityInfo.SetMp(100);
    }

    static string At(Entity unit) => $"{unit.Cell.Row}_{unit.Cell.Column}";

    static bool IsFree(Entity unit) =>
        unit.entityInfo
            is { isBeControl: false, isSkillMoveControl: false, isAttacking: false, isLockState: false, baseAtrribute.invincible: false };

    /// <summary>For extensions: nothing in the game hears these.</summary>
    [Fact]
    public void A_skill_raises_events_when_it_aims_pays_strikes_and_ends()
    {
        var (cat, foe) = (board.Fight.Cat(Ginger, 10, 3), Dummy(board.Fight.Monster(Scout, 9, 3)));
        var heard = new List<string>();
        EventName.OnAddUpdate.Hear(unit => heard.Add(unit == cat ? "acts" : ""));
        EventName.PlaySkillRange.Hear(id => heard.Add($"aims {id == cat.entityInfo.id}"));
        EventName.CostProperty.Hear(id => heard.Add($"pays {id == cat.entityInfo.id}"));
        EventName.SkillState.Hear(use =>
        {
            if (use.skillId == cat.charSkillManager.curSkillData!.baseSkillInfo.id)
                heard.Add($"{use.state} {use.attacker == cat && use.injurer == foe}");
        });
        EventManager.AddListener(EventName.SpineFunctionHitEvent, strike =>
            heard.Add($"strikes {((SpineStateEvent)strike!).id == cat.entityInfo.id}"));
        Use(cat);
        board.Game.Run(1.2);
        Assert.Equal(["acts", "aims True", "pays True", "begin True", "damage True", "strikes True", "end True"],
            heard.Where(word => word != ""));
    }

    [Fact]
    public void Each_leap_goes_to_the_farthest_foe_not_yet_struck_and_lands_behind_it()
    {
        var ninja = board.Fight.Cat(Shush, 10, 3, star: 3);
        Entity[] foes = [Dummy(board.Fight.Monster(Scout, 8, 3)), Dummy(board.Fight.Monster(Scout, 4, 1)),
            Dummy(board.Fight.Monster(Scout, 2, 5)), Dummy(board.Fight.Monster(Scout, 6, 5))];
        foreach (var foe in foes) foe.entityInfo.attackDir = AttackDir.Down;
        Use(ninja);
        var way = new List<string> { At(ninja) };
        while (way.Count < 4)
        {
            board.Step();
            // Nothing can push it off its way.
            if (ninja.entityInfo.baseAtrribute.invincible)
                PullAttackAction.RunAction(ninja, foes[0], PullAttackActionInfo.From([50, 120, 480, 0, 0, 1]));
            if (At(ninja) != way[^1]) way.Add(At(ninja));
        }
        Assert.Equal(["10_3", "1_5", "7_3", "3_1"], way);
        board.Game.Run(1);
        Assert.True(foes[2].entityInfo.baseAtrribute.hp < 500000 && foes[1].entityInfo.baseAtrribute.hp < 500000);
    }

    [Fact]
    public void A_rescuer_leaps_to_the_weakest_friend_without_changing_its_skill_row()
    {
        var (tank, hurt) = (board.Fight.Cat(Bucket, 12, 0), Dummy(board.Fight.Cat(Ginger, 8, 5)));
        var foe = Dummy(board.Fight.Monster(Scout, 7, 5));
        Use(tank);
        hurt.entityInfo.SetHp(1000);
        board.Game.Run(2);
        Assert.Equal(1, Math.Max(Math.Abs(tank.Cell.Row - hurt.Cell.Row), Math.Abs(tank.Cell.Column - hurt.Cell.Column)));
        Assert.True(foe.entityInfo.baseAtrribute.hp < 500000);
        Assert.Equal(11, tank.charSkillManager.curSkillData!.baseSkillInfo.target_condition);
        Assert.True(hurt.entityInfo.buffProInfo.shieldValue > 0);
    }

    [Fact]
    public void An_arrow_pierces_foes_on_its_line_and_misses_those_next_to_it()
    {
        var archer = board.Fight.Cat(Twang, 10, 3);
        Entity[] foes =
            [.. new[] { (7, 3), (5, 3), (3, 3), (1, 3), (7, 4) }.Select(at => Dummy(board.Fight.Monster(Scout, at.Item1, at.Item2)))];
        Use(archer);
        board.Game.Run(1.2);
        Assert.Equal([true, true, true, false, false], foes.Select(foe => foe.entityInfo.baseAtrribute.hp < 500000));
    }

    /// <summary>They appear next to the summoner, or else straight above it, or else straight below. Their tiles are reserved.</summary>
    [Theory]
    [InlineData("4_3", "", "3_3 4_2")]
    [InlineData("4_3", "3_2 3_3 3_4 4_2 4_4 5_2 5_3", "5_4 2_3")]
    [InlineData("1_0", "0_0 0_1 1_1 2_0 2_1", "3_0 4_0")]
    [InlineData("0_0", "0_1 1_0 1_1 2_0 3_0 4_0 5_0", "")]
    public void Summoned_units_appear_near_their_summoner_or_not_at_all(string at, string taken, string expected)
    {
        static Cell[] Cells(string text) => [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(Cell.Parse)];
        foreach (var (row, column) in Cells(taken)) board.Fight.Obstacle(1, row, column);
        var (caller, places) = (board.Fight.Monster(Admiral, Cell.Parse(at).Row, Cell.Parse(at).Column), Cells(expected));
        Dummy(board.Fight.Cat(Ginger, 3, 1));
        Use(caller);
        bool areKept = false;
        for (int step = 0; step < 2 * Fight.Rate && GameEnemyManager.instance.GetEnemyList().Count == 1; step++)
        {
            areKept = places.All(place => !MapManager.Map.IsReachable(place, 0));
            board.Step();
        }
        Assert.True(areKept && caller.entityInfo.baseAtrribute.mp < 100);
        Assert.Equal(expected, string.Join(' ', GameEnemyManager.instance.GetEnemyList().Skip(1).Select(At)));
    }

    /// <summary>How often a unit gets a shield or company when it uses its skill thirty times.</summary>
    int Helped(Entity unit)
    {
        board.Fight.Start();
        int helped = 0;
        for (int use = 0; use < Uses; use++)
        {
            unit.entityInfo.baseAtrribute.shieldValue = 0;
            unit.entityInfo.SetMp(100);
            board.Game.Run(2.5);
            Entity[] called = [.. unit.Friends.Where(friend => friend != unit)];
            if (unit.entityInfo.baseAtrribute.shieldValue > 0 || called.Length > 0) helped++;
            foreach (var friend in called) friend.Leave();
        }
        return helped;
    }

    const int Uses = 30;

    /// <summary>Otherwise, two sides that can't beat each other would fight on forever.</summary>
    [Theory]
    [InlineData(Admiral)]
    [InlineData(Fishbowl)]
    public void No_monster_summons_others_or_shields_itself_forever(int kind)
    {
        var monster = board.Fight.Monster(kind, 5, 3);
        Dummy(board.Fight.Cat(Ginger, 6, 3));
        Assert.InRange(Helped(monster), 5, 20);
        // The goldfish comes out all the same.
        monster.ReadyDie();
        board.Game.Run(2);
        Assert.Equal(kind == Fishbowl ? [Goldfish] : [],
            GameEnemyManager.instance.GetEnemyList().Select(left => left.entityInfo.resConfigId));
    }

    [Fact]
    public void A_cat_shields_itself_as_often_as_it_can()
    {
        var cat = board.Fight.Cat(SirTin, 6, 3);
        Dummy(board.Fight.Monster(Scout, 5, 3));
        Assert.Equal(Uses, Helped(cat));
    }

    [Fact]
    public void A_reserved_tile_is_free_again_when_the_summoner_is_gone()
    {
        var caller = board.Fight.Monster(Admiral, 4, 3);
        Dummy(board.Fight.Cat(Ginger, 4, 1));
        Use(caller);
        while (MapManager.Map.IsReachable(new(3, 3), 0)) board.Step();
        caller.Leave();
        Assert.True(MapManager.Map.IsReachable(new(3, 3), 0));
    }

    /// <summary>Monsters of a new wave land on their own tiles, even if a summoned one is about to appear there.</summary>
    [Fact]
    public void A_landing_monster_never_shares_a_tile_with_a_summoned_one()
    {
        var caller = board.Fight.Monster(Admiral, 4, 3);
        Dummy(board.Fight.Cat(Ginger, 4, 1));
        Use(caller);
        while (MapManager.Map.IsReachable(new(3, 3), 0)) board.Step();
        GameEnemyManager.instance.OnCreateMonster(new() { mapGrid = "4_3", id = Scout }, addStar: 0);
        while (GameEnemyManager.instance.GetEnemyList().Count < 4) board.Step();
        Assert.Equal(["4_3", "3_3", "4_4", "4_2"], GameEnemyManager.instance.GetEnemyList().Select(At));
    }

    [Fact]
    public void Bursting_monsters_hurt_all_around_and_die()
    {
        var (chili, near, far) =
            (board.Fight.Monster(Hothead, 6, 3), Dummy(board.Fight.Cat(Ginger, 7, 4)), Dummy(board.Fight.Cat(Ginger, 9, 3)));
        Use(chili);
        board.Game.Run(2);
        Assert.True(near.entityInfo.baseAtrribute.hp < 500000 && far.entityInfo.baseAtrribute.hp == 500000);
        Assert.Empty(GameEnemyManager.instance.GetEnemyList());
    }

    [Theory]
    [InlineData(9, "12_3")] // too near: back first, and only then the shot
    [InlineData(7, "10_3")]
    public void An_archer_steps_back_before_it_shoots(int row, string expected)
    {
        var archer = board.Fight.Cat(Twang, 10, 3);
        var foe = Dummy(board.Fight.Monster(Scout, row, 3));
        Use(archer);
        string stood = "";
        while (foe.entityInfo.baseAtrribute.hp == 500000)
        {
            board.Step();
            stood = At(archer);
        }
        Assert.Equal(expected, stood);
    }

    [Fact]
    public void Healers_help_those_around_them()
    {
        var (cook, near, far) = (board.Fight.Cat(Ladle, 10, 3), Dummy(board.Fight.Cat(Ginger, 9, 4)), Dummy(board.Fight.Cat(Ginger, 6, 3)));
        Dummy(board.Fight.Monster(Scout, 0, 3));
        Use(cook);
        cook.entityInfo.SetHp(100);
        board.Game.Run(2);
        Assert.True(cook.entityInfo.baseAtrribute.hp > 100 && near.entityInfo.baseAtrribute.hp > 500000);
        Assert.Equal(500000, far.entityInfo.baseAtrribute.hp);
        // A unit that isn't helped doesn't look helped.
        Assert.DoesNotContain(far, cook.charSkillManager.curSkillData!.attackTargets);
    }

    [Fact]
    public void A_snail_heals_itself_only_once()
    {
        var snail = board.Fight.Monster(Teapot, 2, 3);
        Dummy(board.Fight.Cat(Ginger, 12, 3));
        board.Fight.Start();
        float Sip()
        {
            snail.entityInfo.SetHp(1000);
            snail.entityInfo.SetMp(100);
            board.Game.Run(2);
            return snail.entityInfo.baseAtrribute.hp;
        }
        Assert.InRange(Sip(), 2800, 3000);
        Assert.Equal(1000, Sip());
    }

    [Fact]
    public void The_sunbeam_helps_for_a_while()
    {
        var (sun, friend) = (board.Fight.Cat(Sunny, 10, 3), Dummy(board.Fight.Cat(Ginger, 9, 4)));
        sun.UpdateConnectTarget();
        Dummy(board.Fight.Monster(Scout, 0, 3));
        Use(sun);
        board.Game.Run(3);
        float half = friend.entityInfo.baseAtrribute.hp;
        Assert.True(half > 500000 && friend.entityInfo.GetEntityAttribute(AttributesType.atk) > 105);
        board.Game.Run(6);
        Assert.True(friend.entityInfo.baseAtrribute.hp > half && IsFree(sun));
        Assert.Equal(105, friend.entityInfo.GetEntityAttribute(AttributesType.atk));
    }

    [Fact]
    public void The_sunbeam_goes_on_after_a_stun()
    {
        var (sun, friend) = (board.Fight.Cat(Sunny, 10, 3), Dummy(board.Fight.Cat(Ginger, 9, 4)));
        sun.UpdateConnectTarget();
        Dummy(board.Fight.Monster(Scout, 0, 3));
        Use(sun);
        board.Game.Run(2);
        var stun = new buff { id = 7, buff_type = 11, duration = [500] };
        Rows.Put(stun);
        BuffManager.instance.AddBuff(stun, sun, friend);
        float before = friend.entityInfo.baseAtrribute.hp;
        board.Game.Run(0.5);
        Assert.Equal(before, friend.entityInfo.baseAtrribute.hp);
        board.Game.Run(3);
        Assert.True(friend.entityInfo.baseAtrribute.hp > before + 100);
        board.Game.Run(2);
        Assert.True(IsFree(sun));
    }

    [Theory]
    [InlineData(CampType.Player)]
    [InlineData(CampType.Enemy)]
    public void Linked_cats_stay_linked_on_both_sides_when_they_change_shape(CampType camp)
    {
        var cats = GameCatManager.instance;
        var (sun, queen) = (cats.Place(cat.Get(Sunny)!, 1, MapManager.Map.GetTileLandId(6, 3), camp),
            cats.Place(cat.Get(Majesty)!, 1, MapManager.Map.GetTileLandId(6, 5), camp));
        Dummy(cats.Place(cat.Get(Ginger)!, 1, MapManager.Map.GetTileLandId(5, 5),
            camp == CampType.Player ? CampType.Enemy : CampType.Player));
        State.SetCurrentWarType(WarType.PVP);
        board.Fight.Start();
        cats.UpdateLinkCat();
        Assert.Equal(queen.entityInfo.id, sun.entityInfo.buffProInfo.linkTargetId);
        cats.Place(cat.Get(Ginger)!, 1, MapManager.Map.GetTileLandId(6, 4), camp);
        queen.entityInfo.SetMp(100);
        board.Game.Run(3);
        Assert.Equal(Majesty + 1, cats.GetCat(sun.entityInfo.buffProInfo.linkTargetId)?.entityInfo.resConfigId);
    }

    /// <summary>No figure has such rows. Sunny tries them, as its skill movement has a beginning, a middle and an end.</summary>
    [Theory]
    [InlineData(2, 7, "", "SkillEnd", 1)] // a link without a time heals once
    [InlineData(2, 0, "", "SkillEnd", 1)]
    [InlineData(1, 0, SkillData.Collision, "", 0)]
    [InlineData(1, 0, SkillData.HealingAP, "", 0)]
    public void Each_impact_ends_in_its_own_way(int function, int condition, string impact, string ending, int heals)
    {
        var (sun, friend) = (board.Fight.Cat(Sunny, 10, 3), Dummy(board.Fight.Cat(Ginger, 9, 4)));
        var foe = Dummy(board.Fight.Monster(Scout, 9, 3));
        board.Game.Run(1);
        sun.UpdateConnectTarget();
        foreach (var unit in (Entity[])[sun, friend, foe]) unit.SetEntityCtrlState(EntityCtrlState.War);
        var row = new skill
        {
            id = 990400, skill_type = 2, function_type = function, target_type = function == 2 ? 2 : 1, target_condition = condition,
            atk_range = [1], atk_value = [0], ap_value = [5000], base_value = [0], skill_consume = [1, 10],
        };
        var use = new SkillData(row, sun) { animationName = ModelState.SkillReady, impactType = impact };
        sun.SetModelAnimationState(ModelState.SkillReady);
        float magic = sun.entityInfo.baseAtrribute.GetAttribute(AttributesType.ap);
        Assert.True(sun.charSkillSystem.AttackUseSkill(use));
        var (seen, farthest) = (new HashSet<string>(), 0f);
        for (int i = 0; i < 3 * Fight.Rate; i++)
        {
            board.Step();
            seen.Add($"{sun.entityInfo.modelState}");
            farthest = Math.Max(farthest, Vector3.Distance(sun.At, sun.entityInfo.position));
        }
        Assert.Equal(ending.Length > 0, seen.Contains("SkillEnd"));
        Assert.Equal(500000 + heals * 40, friend.entityInfo.baseAtrribute.hp);
        Assert.Equal(impact == SkillData.Collision, farthest > 0.9f);
        Assert.Equal(impact == SkillData.HealingAP ? magic / 2 : magic, sun.entityInfo.baseAtrribute.GetAttribute(AttributesType.ap));
        Assert.True(IsFree(sun) && sun.At == sun.entityInfo.position);
    }

    [Fact]
    public void Magic_from_buffs_does_not_strengthen_a_shield()
    {
        var tin = board.Fight.Cat(SirTin, 10, 3);
        int plain = SkillHelp.CalculateSkillAp(tin.charSkillManager.curSkillData!);
        tin.entityInfo.AddPropertyValue(AttributesType.ap, 7, 100);
        Assert.Equal((plain, true),
            (SkillHelp.CalculateSkillAp(tin.charSkillManager.curSkillData!),
                plain < SkillProperty.GetSkillHealing(tin.charSkillManager.curSkillData!)));
    }

    [Fact]
    public void A_swallowed_cat_comes_out_again_onto_the_board()
    {
        var (mammoth, cat) = (board.Fight.Monster(Mammoth, 6, 3), Dummy(board.Fight.Cat(Ginger, 7, 3)));
        Use(mammoth);
        while (!cat.entityInfo.isSwallowed) board.Step();
        board.Game.Run(1.5);
        Assert.False(cat.entityInfo.entityGo!.Active);
        board.Game.Run(4);
        Assert.True(cat.entityInfo is { isSwallowed: false, entityGo.Active: true } && IsFree(cat));
        Assert.Equal((cat.entityInfo.localPosition, 1), (cat.entityInfo.entityGo!.LocalPosition, cat.entityInfo.entityGo.LocalScale.X));
        // The mammoth fights on, though its movement ended long before its victim came out.
        Assert.True(mammoth.charSkillManager.curNormalAtkData!.skillCdLastTime > 0);
    }

    [Fact]
    public void A_cat_that_falls_while_swallowed_is_whole_next_round()
    {
        board.Fight.Monster(Mammoth, 6, 3);
        var cat = Dummy(board.Fight.Cat(Ginger, 7, 3));
        Use(GameEnemyManager.instance.GetEnemyList()[0]);
        while (!cat.entityInfo.isSwallowed) board.Step();
        board.Game.Run(1);
        cat.OnDamage(10000000, DamageType.buff, DamageFromType.buff, 0);
        board.Game.Run(4);
        GameCatManager.instance.OnResetCats();
        Assert.Equal((1, true), (cat.entityInfo.entityGo!.LocalScale.X, cat.entityInfo.starGo!.Active));
    }

    [Fact]
    public void A_boss_with_little_health_vanishes_in_the_hat()
    {
        var (magician, boss) = (board.Fight.Cat(Tada, 8, 3), Dummy(board.Fight.Monster(Mammoth, 6, 3)));
        Use(magician);
        boss.entityInfo.SetHp(200000);
        board.Game.Run(2);
        Assert.Empty(GameEnemyManager.instance.GetEnemyList());
        Assert.Equal((true, 200000), (IsFree(magician), magician.entityInfo.DamageDataInfo.allDamageValue));
    }

    /// <summary>Whether the skill's owner or all its foes die: the others are free, and no tile stays taken.</summary>
    [Theory]
    [InlineData(Bucket)]
    [InlineData(SirTin)]
    [InlineData(Shush)]
    [InlineData(Ladle)]
    [InlineData(Sunny)]
    [InlineData(Twang)]
    [InlineData(Peach)]
    [InlineData(Tada)]
    [InlineData(Crab)]
    [InlineData(Mammoth)]
    [InlineData(Magpie)]
    [InlineData(Spritzer)]
    public void An_interrupted_skill_frees_all_units_and_tiles(int id)
    {
        for (double moment = 0.1; moment < 2; moment += 0.25)
            foreach (bool casterDies in (bool[])[true, false])
            {
                var fight = new TrialFight(1);
                bool isCat = id < 10000;
                var caster = isCat ? fight.Cat(id, 10, 3) : fight.Monster(id, 10, 3);
                Entity[] foes =
                    [.. Enumerable.Range(0, 3).Select(i => Dummy(isCat ? fight.Monster(Scout, 8, 2 + i) : fight.Cat(Ginger, 8, 2 + i)))];
                var friend = Dummy(isCat ? fight.Cat(Ginger, 9, 5) : fight.Monster(Scout, 9, 5));
                fight.Start();
                caster.entityInfo.SetMp(200);
                // The hat takes only the weak.
                if (id == Tada) foes[1].entityInfo.SetHp(100000);
                board.Game.Run(moment);
                foreach (var unit in casterDies ? [caster] : foes) unit.OnDamage(10000000, DamageType.buff, DamageFromType.buff, 0);
                board.Game.Run(4);
                Entity[] left = [.. GameCatManager.instance.GetWarAreaLiveCatEntitys(), .. GameEnemyManager.instance.GetEnemyList()];
                Assert.Equal(casterDies ? left.Contains(foes[1]) ? 4 : 3 : 2, left.Length);
                Assert.All(left, unit =>
                    Assert.True(IsFree(unit) || unit == caster && unit.entityInfo.charState != CharState.None, $"{unit} at {moment}"));
                var taken = Enumerable.Range(0, 91).Where(at => !MapManager.Map.IsReachable(new(at / 7, at % 7), 0))
                    .Select(at => MapManager.Map.GetTileLandId(at / 7, at % 7));
                Assert.Equal(left.Select(unit => unit.entityInfo.landId).Order(), taken.Order());
            }
    }
}
