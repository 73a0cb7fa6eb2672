using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Attacks on their way: whom they hit, and when.</summary>
public sealed class AttackTests : IDisposable
{
    readonly BoardFixture board = new(seen: true);

    public void Dispose()
    {
        board.Dispose();
        Assert.Empty(board.Game.Complaints);
    }

    Entity Cat(int row, int column) => War(board.Fight.Cat(Ginger, row, column));

    /// <summary>A monster that has fallen onto its tile already.</summary>
    Entity Monster(int row, int column)
    {
        var monster = War(board.Fight.Monster(Scout, row, column));
        board.Game.Run(0.2);
        return monster;
    }

    static Entity War(Entity unit)
    {
        unit.SetEntityCtrlState(EntityCtrlState.War);
        return unit;
    }

    /// <summary>A big skill of 100 damage that looks like this, and is aimed at some units.</summary>
    static SkillData Aim(Entity owner, string look, Entity[] targets, Action<skill>? more = null)
    {
        var looks = LevelResCache.instance.GetFightConfigs(owner.entityInfo.charResource.id, owner.entityInfo.type == ObjectType.hero);
        Array.Fill(looks, Json.Read<FightTemplate>(look));
        var row = new skill
        {
            id = 990001, skill_type = 2, target_type = 1, function_type = 1,
            atk_value = [0], ap_value = [0], base_value = [100], damage_value = [[1, 0], [2, 0], [3, 0]],
        };
        more?.Invoke(row);
        var data = new SkillData(row, owner);
        data.attackTargets.AddRange(targets);
        return data;
    }

    static float Lost(Entity unit) => unit.entityInfo.baseAtrribute.maxHp - unit.entityInfo.baseAtrribute.hp;

    /// <summary>Steps until something is true, and tells how many that took.</summary>
    int Until(Func<bool> happened)
    {
        for (int steps = 0; steps < 5 * Fight.Rate; steps++)
        {
            if (happened()) return steps;
            board.Step();
        }
        throw new TimeoutException();
    }

    [Fact]
    public void A_blow_hurts_and_shows_in_the_frame_in_which_the_attacker_strikes()
    {
        var (cat, monster) = (board.Fight.Cat(Ginger, 7, 3), board.Fight.Monster(Scout, 6, 3));
        board.Fight.Start();
        bool struck = false;
        EventManager.AddListener(EventName.SpineHitEvent, moment => struck |= ((SpineStateEvent)moment!).id == cat.entityInfo.id);
        Until(() => struck);
        Assert.True(Lost(monster) > 0);
        var figure = monster.entityInfo.modelRender!;
        Assert.True(figure.FillStrength > 0 && figure.Stretch.Y < 1);
        Assert.Contains(Stage.Current.Root.Descendants(), node => node.Shown && node.Get<PlayedArt>() != null);
        board.Game.Run(1);
        monster.SetModelAtive(false);
        Assert.Equal((0, 1), (figure.FillStrength, figure.Stretch.Y));
    }

    [Fact]
    public void A_blow_without_a_flash_does_not_dim_the_next_flash()
    {
        var monster = Monster(6, 3);
        float[] bright = [.. new HitInfo?[]
        {
            new() { fillPhase = 0.8f, loopCount = 1, time = 100 }, new() { fillPhase = 0, loopCount = 5 }, null,
        }.Select(light =>
        {
            EntityEffect.PlayEffect(monster.entityInfo.modelRender!.Object, light);
            return monster.entityInfo.modelRender.FillStrength;
        })];
        Assert.True(bright[0] > 0);
        Assert.Equal([bright[0], 0, bright[0]], bright);
    }

    [Fact]
    public void A_shot_hits_when_it_arrives_and_follows_whom_it_is_aimed_at()
    {
        var (cat, monster) = (Cat(6, 0), Monster(6, 5));
        GameHelp.ShowEffect(Aim(cat, """{"skillType": 1, "skill_1": "arrow", "skill_speed": 500}""", [monster]));
        float way = monster.HitPoint.X - cat.AttackPoint(true).X;
        Assert.Equal(0.99 * way / 5 * Fight.Rate, Until(() => Lost(monster) > 0), 2.0);
        GameHelp.ShowEffect(Aim(cat, """{"skillType": 1, "skill_1": "arrow", "skill_speed": 500, "skill_parabola_height": 1}""",
            [monster]));
        board.Game.Run(0.3);
        monster.UpdateLandId(MapManager.Map.GetTileLandId(3, 5));
        PlayedArt arrow = Stage.Current.FindComponent<PlayedArt>()!;
        float nearest = 9;
        Until(() =>
        {
            nearest = Math.Min(nearest, System.Numerics.Vector3.Distance(arrow.Object.Position, monster.HitPoint));
            return Lost(monster) == 200;
        });
        Assert.True(nearest < 0.5f, $"the arrow misses by {nearest}");
    }

    /// <summary>
    /// Three cats stand in a line. With a limit of 0 the shot ends at the first; one that doesn't end at its limit hits all. It
    /// never hurts friends.
    /// </summary>
    [Theory]
    [InlineData(2, true, "110")]
    [InlineData(0, true, "100")]
    [InlineData(2, false, "111")]
    public void A_shot_goes_through_as_many_cats_as_its_skill_says(int most, bool ends, string expected)
    {
        var shooter = Monster(6, 0);
        Monster(6, 1);
        Entity[] cats = [Cat(6, 2), Cat(6, 4), Cat(6, 6)];
        GameHelp.ShowEffect(Aim(shooter, $$"""{"skillType": 1, "skill_speed": 1000, "skillMoveDuration": 900, "skillDamageInterval": 900, "skillHitOnly": 0, "isEndSkillEffect": {{(ends ? "true" : "false")}}}""",
            [cats[0]], row => row.penetrate_numbers = [most]));
        board.Game.Run(2);
        Assert.Equal(expected, string.Concat(cats.Select(cat => Lost(cat) / 100)));
        Assert.All(GameEnemyManager.instance.GetEnemyList(), monster => Assert.Equal(0, Lost(monster)));
    }

    [Fact]
    public void A_chain_attack_jumps_to_nearby_targets_and_hits_none_twice()
    {
        var cat = Cat(6, 0);
        Entity[] monsters = [Monster(6, 1), Monster(6, 4), Monster(6, 2), Monster(5, 2), Monster(4, 2)];
        GameHelp.ShowEffect(Aim(cat, """{"skillType": 3, "skill_1": "lightning", "skillLinkDistance": 1.2}""",
            [monsters[0]], row => row.target_numbers = [3]));
        Assert.Equal(0, Lost(monsters[0]));
        board.Game.Run(2);
        Assert.Equal("10110", string.Concat(monsters.Select(unit => Lost(unit) / 100)));
    }

    [Fact]
    public void A_sweep_hits_each_target_once_as_it_passes()
    {
        var cat = Cat(6, 3);
        Entity[] monsters = [Monster(6, 0), Monster(2, 6), Monster(9, 3), Monster(0, 1)];
        GameHelp.ShowEffect(Aim(cat, """{"skillType": 4, "skill_1": "fish", "fullScreenSkill": {"rowCount": 26, "rowDistance": 1.081, "targetDistance": 14, "speed": 1400}}""", monsters));
        Until(() => Lost(monsters[0]) > 0);
        Assert.Equal(0, Lost(monsters[1]));
        board.Game.Run(2);
        Assert.All(monsters, monster => Assert.Equal(100, Lost(monster)));
        Assert.DoesNotContain(Stage.Current.Root.Descendants(), node => node.Shown && node.Get<PlayedArt>() != null);
    }

    const string Lunge = """{"skillType": 0, "skill_movingImpactList": [{"type": 1, "distance": 2, "moveTime": 300}]}""";

    [Fact]
    public void A_lunging_cat_hits_foes_in_its_way_and_returns()
    {
        var cat = Cat(6, 0);
        Entity[] monsters = [Monster(6, 1), Monster(6, 2), Monster(6, 4)];
        var home = cat.At;
        GameHelp.ShowEffect(Aim(cat, Lunge, monsters[..2]));
        Until(() => cat.At.X > home.X + 1.9f);
        Assert.True(cat.entityInfo.isBeControl);
        board.Game.Run(0.5);
        Assert.Equal((home, false, false), (cat.At, cat.entityInfo.isBeControl, cat.entityInfo.isMoveing));
        Assert.Equal([100, 100, 0], monsters.Select(Lost));
    }

    /// <summary>Type 2 goes to a free tile and stays there, type 1 returns.</summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(1, 0.5)]
    public void A_cat_right_in_front_of_a_foe_cannot_dash_and_lunges_only_a_little(int type, float expected)
    {
        var cat = Cat(6, 0);
        Entity[] monsters = [Monster(6, 1), Monster(6, 2)];
        var home = cat.At;
        GameHelp.ShowEffect(Aim(cat,
            $$"""{"skillType": 0, "skill_movingImpactList": [{"type": {{type}}, "distance": 2, "moveTime": 300, "penetrate": 1}]}""",
            monsters));
        board.Step();
        Assert.Equal(expected > 0, cat.entityInfo.isMoveing);
        float farthest = 0;
        for (int i = 0; i < Fight.Rate; i++)
        {
            board.Step();
            farthest = Math.Max(farthest, cat.At.X - home.X);
        }
        Assert.Equal((expected, false, home), (MathF.Round(farthest, 1), cat.entityInfo.isMoveing, cat.At));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Interrupted_dash_leaves_the_cat_free_where_it_stopped(bool isStunned)
    {
        var (cat, other) = (Cat(6, 0), Cat(8, 0));
        var monster = Monster(6, 5);
        foreach (var unit in (Entity[])[cat, other])
            GameHelp.ShowEffect(Aim(unit, Lunge.Replace("\"distance\": 2", "\"distance\": 4"), [monster]));
        board.Game.Run(0.1);
        var stun = new buff { id = 990001, buff_type = 11, duration = [1000] };
        Rows.Put(stun);
        if (isStunned) BuffManager.instance.AddBuff(stun, cat, cat);
        else EffectManager.instance.OnClear();
        board.Step();
        Assert.Equal((false, false), (cat.entityInfo.isBeControl, cat.entityInfo.isMoveing));
        Assert.NotEqual(0, cat.Cell.Column);
        Assert.Equal(isStunned, other.entityInfo.isMoveing);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_thief_stunned_before_its_dash_does_not_get_away(bool isStunned)
    {
        var (cat, thief) = (Cat(6, 0), Monster(6, 5));
        GameHelp.ShowEffect(Aim(thief, """{"skillType": 0, "skill_movingImpactList": [{"type": 2, "distance": 0.2, "moveTime": 300, "delayTime": 200, "survive": 1}]}""", [cat]));
        var stun = new buff { id = 990001, buff_type = 11, duration = [1000] };
        Rows.Put(stun);
        if (isStunned) BuffManager.instance.AddBuff(stun, thief, thief);
        board.Game.Run(0.5);
        Assert.Equal(isStunned, GameEnemyManager.instance.GetEnemyList().Contains(thief));
    }

    [Fact]
    public void A_cat_stopped_on_a_monsters_tile_returns_home()
    {
        var cat = Cat(6, 0);
        Entity[] monsters = [.. Enumerable.Range(1, 4).Select(column => Monster(6, column))];
        GameHelp.ShowEffect(Aim(cat, Lunge, [monsters[0]]));
        Until(() => cat.At.X > monsters[0].At.X);
        EffectManager.instance.OnClear();
        Assert.Equal((0, cat.entityInfo.position), (cat.Cell.Column, cat.At));
    }

    [Fact]
    public void Cats_in_a_match_hurt_only_the_other_side()
    {
        State.SetCurrentWarType(WarType.PVP);
        var (cat, friend) = (Cat(6, 0), Cat(6, 1));
        var rival =
            GameCatManager.instance.Place(cat.entityInfo.catInfo!, 1, MapManager.Map.GetTileLandId(6, 2), CampType.Enemy, isShowAni: false);
        War(rival);
        GameHelp.ShowEffect(Aim(cat, "{}", [friend, rival]));
        Assert.Equal((0, 100), (Lost(friend), Lost(rival)));
    }

    /// <summary>In the editor, the first three come from the attacker's template; in the game, they come from the tables.</summary>
    [Theory]
    [InlineData("cats that a shot hits", 1, 3)]
    [InlineData("seconds of a buff", 1, 3)]
    [InlineData("tiles of a push", 1, 2)]
    [InlineData("pose of who is hit", (int)ModelState.Idle, (int)ModelState.Hit)]
    [InlineData("new shape that is told", 0, Inky)]
    [InlineData("monsters told to be gone", 0, 1)]
    [InlineData("cats known before a fight", 0, 2)]
    public void Skills_follow_other_rules_in_the_skill_editor(string what, int ordinary, int tried)
    {
        foreach (var (isTried, expected) in ((bool, int)[])[(false, ordinary), (true, tried)])
        {
            (State.isSkillEditor, State.isLockBlood) = (isTried, false);
            // Each in its own row of the board.
            Assert.Equal((isTried, expected), (isTried, TryOut(what, isTried ? 7 : 4)));
        }
    }

    int TryOut(string what, int row)
    {
        const int Some = 990001, Moment = (int)BuffCondition.UseSkill;
        var (cat, monster) = (Cat(row, 0), Monster(row, 1));
        var effect = new buff { id = Some, buff_condition = Moment, duration = [1000], buff_value = [[Inky]] };
        int told = 0;
        Rows.Put(effect);
        switch (what)
        {
            case "cats that a shot hits":
                Entity[] cats = [Cat(row, 2), Cat(row, 4), Cat(row, 6)];
                GameHelp.ShowEffect(Aim(monster, """{"skillType": 1, "skill_speed": 1000, "skillMoveDuration": 900, "skillDamageInterval": 900, "skillHitOnly": 0, "skillPenetrateCount": 3}""",
                    [cats[0]], skill => skill.penetrate_numbers = [1]));
                board.Game.Run(2);
                return cats.Count(unit => Lost(unit) > 0);
            case "seconds of a buff":
                effect.buff_type = (int)BuffType.addVertigo;
                Aim(cat, """{"buffEffectList": [{"buffId": 990001, "duration": 3000}]}""", []);
                BuffManager.instance.AddBuff(effect, monster, cat);
                return (int)Math.Round(monster.charSkillSystem.Buffs[0].durationTime);
            case "tiles of a push":
                (effect.buff_type, effect.buff_value) = ((int)BuffType.Knockback, [[50, 120, 480, 0, 0, 1]]);
                var push = Aim(cat, $$"""{"buffEffectList": [{"buffId": 990001, "buffCondition": {{Moment}}, "knockDownInfoList": [{"height": 50, "distance": 230, "speed": 480}]}]}""",
                    [monster], skill => skill.buff = [Some]);
                BuffActionShow.OnCheckBuff(push, BuffCondition.UseSkill, default);
                board.Game.Run(2);
                return monster.Cell.Column - 1;
            case "pose of who is hit":
                GameHelp.ShowEffect(Aim(cat, "{}", [monster]));
                return (int)monster.entityInfo.modelState;
            case "new shape that is told":
                effect.buff_type = (int)BuffType.addShapeShifting;
                EventName.EditorTransformCatId.Hear(shape => told = shape);
                BuffManager.instance.AddBuff(effect, cat, cat);
                board.Game.Run(3);
                return told;
            case "monsters told to be gone":
                EventName.EditorRemoveEntity.Hear(id => told += id == monster.entityInfo.id ? 1 : 0);
                GameHelp.ShowEffect(Aim(monster,
                    """{"skill_movingImpactList": [{"type": 2, "distance": 2, "moveTime": 300, "survive": 1}]}""", [Cat(row, 5)]));
                board.Game.Run(1);
                Assert.DoesNotContain(monster, GameEnemyManager.instance.GetEnemyList());
                return told;
            default:
                return monster.Foes.Count;
        }
    }

    [Fact]
    public void An_exploding_monster_dies_and_hurts_its_foes()
    {
        var (cat, chili) = (board.Fight.Cat(Ginger, 6, 3), board.Fight.Monster(20071, 5, 3));
        board.Fight.Start();
        board.Game.Run(0.5);
        chili.entityInfo.SetMp(1000);
        Until(() => GameEnemyManager.instance.GetEnemyList().Count == 0);
        Assert.True(Lost(cat) > 900);
    }

    [Fact]
    public void A_swing_lands_at_the_key_frame_of_its_art()
    {
        var (cat, monster) = (Cat(6, 0), Monster(6, 1));
        GameHelp.ShowAtkEffect(Aim(cat, """{"skill_1": "slash"}""", [monster]));
        Assert.Equal(6, Until(() => Lost(monster) > 0));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 90)]
    public void Swing_art_points_at_the_target_or_in_the_attack_direction(int targets, float angle)
    {
        var (cat, monster) = (Cat(6, 0), Monster(6, 1));
        cat.entityInfo.attackDir = AttackDir.Up;
        GameHelp.ShowAtkEffect(Aim(cat, """{"skill_1": "slash", "isSkillAngleChange": true}""",
            [monster], row => (row.atk_range, row.target_numbers) = ([1], [targets])));
        Assert.Equal(angle, Stage.Current.Root.Descendants().Single(node => node.Shown && node.Name == "slash").LocalAngle, tolerance: 30f);
    }

    [Fact]
    public void Blows_repeat_at_intervals_and_stop_with_the_round()
    {
        var (cat, monster) = (Cat(6, 0), Monster(6, 1));
        var data = Aim(cat, """{"skillHitMultipleDamageInfo": {"damageNum": 2, "damageInterval": 200}}""", [monster]);
        GameHelp.ShowEffect(data);
        float[] lost = [.. Enumerable.Range(0, 3).Select(_ =>
        {
            float now = Lost(monster);
            board.Game.Run(0.21);
            return now;
        })];
        Assert.Equal([100, 200, 300], lost);
        GameHelp.ShowEffect(Aim(cat, """{"skill_hit_delayTime": 300}""", [monster]));
        EffectManager.instance.OnClear();
        board.Game.Run(1);
        Assert.Equal(300, Lost(monster));
    }
}
