using Starstack.Engine;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>What a unit is by itself: its strength, its movements, its bar, and how it comes onto the board.</summary>
public sealed class UnitTests : IDisposable
{
    const int SomeBuff = 1;

    readonly BoardFixture board = new(seen: true);

    public void Dispose() => board.Dispose();

    [Fact]
    public void Stars_multiply_attributes_while_buffs_add_to_them_until_the_round_ends()
    {
        var (plain, starry) = (board.Fight.Cat(Ginger, 9, 0).entityInfo, board.Fight.Cat(Ginger, 9, 1, star: 3));
        var info = starry.entityInfo;
        float Now(AttributesType type) => info.GetEntityAttribute(type);
        var (attack, crit) = (Now(AttributesType.atk), Now(AttributesType.critRate));
        Assert.Equal(4 * plain.GetEntityAttribute(AttributesType.atk), attack);
        Assert.Equal((4 * plain.baseAtrribute.hp, info.baseAtrribute.maxHp), (info.baseAtrribute.hp, info.baseAtrribute.hp));

        info.AddPropertyValue(AttributesType.atk, SomeBuff, 30.4f);
        info.AddPropertyValue(AttributesType.critRate, SomeBuff, 0.25f);
        Assert.Equal((attack + 30, crit + 0.25f), (Now(AttributesType.atk), Now(AttributesType.critRate)));
        info.AddPropertyValue(AttributesType.critRate, SomeBuff, 7);
        Assert.Equal(State.LevelCritMax, info.GetChance(AttributesType.critRate));

        info.SetHp(1);
        starry.ResetBaseInfo();
        Assert.Equal((attack, crit, info.baseAtrribute.maxHp),
            (info.baseAtrribute.GetAttribute(AttributesType.atk), Now(AttributesType.critRate), info.baseAtrribute.hp));
    }

    [Fact]
    public void A_cat_with_too_many_stars_is_as_strong_as_with_one()
    {
        Rows.Put(new cat_merge { id = 1, steps = 1, atk = 3, ap = 1, hp = 1, multiple = 1 });
        Assert.Equal(3 * 105, board.Fight.Cat(Ginger, 9, 0, star: 9).entityInfo.GetEntityAttribute(AttributesType.atk));
        Assert.Single(board.Game.Complaints);
    }

    [Fact]
    public void Cats_face_right_and_monsters_left_from_the_start()
    {
        var (cat, monster) = (board.Fight.Cat(Ginger, 9, 0), board.Fight.Monster(Scout, 0, 3));
        Assert.True(cat.AttackPoint(isSkill: true).X > cat.At.X);
        Assert.True(monster.AttackPoint(isSkill: true).X < monster.At.X);
    }

    [Fact]
    public void An_attack_lands_once_and_ends_before_its_cat_idles()
    {
        var cat = board.Fight.Cat(Ginger, 9, 0);
        var told = new List<string>();
        foreach (var name in (string[])[EventName.SpineHitEvent, EventName.EntityAnimationFinish])
            EventManager.AddListener(name, moment => told.Add($"{name} {((SpineStateEvent)moment!).stateName}"));
        cat.SetModelAnimationState(ModelState.Attack);
        board.Game.Run(0.2);
        cat.PlayAnimation(SpineState.Idle);
        board.Game.Run(0.3);
        Assert.Equal(["hitEvent hitEvent"], told);
        board.Game.Run(1);
        Assert.Equal(["hitEvent hitEvent", $"{EventName.EntityAnimationFinish} attack"], told);
        Assert.Equal(SpineState.Idle, cat.entityInfo.modelRender!.Skeleton.Current?.Name);
    }

    [Fact]
    public void An_archer_stops_aiming_at_its_target_after_the_round()
    {
        var archer = board.Fight.Cat(Twang, 9, 0);
        var aim = archer.entityInfo.modelRender!.Skeleton.Target!;
        var ahead = (aim.X, aim.Y);
        archer.entityInfo.attackEnemyId = board.Fight.Monster(Scout, 6, 4).entityInfo.id;
        archer.SetModelAnimationState(ModelState.Attack);
        archer.OnTrackTarget();
        Assert.NotEqual(ahead, (aim.X, aim.Y));
        archer.ResetBaseInfo();
        Assert.Equal(ahead, (aim.X, aim.Y));
    }

    [Fact]
    public void Key_frame_listener_hears_only_its_frame_until_removed()
    {
        var figure = board.Fight.Cat(Ginger, 9, 0).entityInfo.modelRender!.Skeleton;
        var (events, told) = (new SpineEventHelper(figure), new List<string>());
        void Hear(KeyFrame moment) => told.Add(moment.Name);
        events.AddCustomEventHandler(EventName.SpineHitEvent, Hear);
        events.AddEndEventHandler(entry => told.Add($"{entry.Name} ends"));
        figure.Play("attack");
        board.Game.Run(2);
        events.RemoveCustomEventHandler(EventName.SpineHitEvent, Hear);
        figure.Play("attack");
        board.Game.Run(2);
        Assert.Equal([EventName.SpineHitEvent, "attack ends", "attack ends"], told.Where(name => !name.StartsWith("idle")));
    }

    [Fact]
    public void Shield_follows_health_on_the_bar_and_lines_divide_it()
    {
        var bar = board.Fight.Cat(Ginger, 9, 0).entityInfo.barNode!;
        bar.UpdateHp(0.5f);
        bar.UpdateShield(0.25f);
        Assert.Equal((0.42f, 0.21f, 0f),
            (bar.HpBar!.Width!.Value, bar.shieldBar!.Width!.Value, MathF.Round(bar.shieldBar.Object.LocalPosition.X, 4)));
        float[] Lines() =>
            [.. bar.Object.Children.Where(node => node.Name.StartsWith("line") && node.Active)
                .Select(node => MathF.Round(node.LocalPosition.X, 2))];
        bar.UpdateBloodLine(4);
        Assert.Equal([-0.21f, 0, 0.21f], Lines());
        bar.UpdateBloodLine(2);
        Assert.Equal([0f], Lines());
        bar.UpdateBloodLine(1);
        Assert.Empty(Lines());
    }

    [Fact]
    public void Monsters_of_a_round_get_one_extra_star_plus_those_of_the_difficulty()
    {
        var unit = GameEnemyManager.instance.OnCreateMonster(new LevelGridInfo { mapGrid = "3_2", id = Scout, starLv = 1 }, 2)!;
        Assert.Equal((4, new Cell(2, 2)), (unit.entityInfo.baseAtrribute.starLv, unit.Cell));
    }

    [Fact]
    public void A_healer_links_the_nearest_cat_of_another_kind_and_a_new_one_when_that_is_gone()
    {
        var (healer, twin, near, far) =
            (board.Fight.Cat(Sunny, 10, 0), board.Fight.Cat(Sunny, 10, 1), board.Fight.Cat(Ginger, 10, 2), board.Fight.Cat(Ginger, 10, 5));
        int[] Links() => [.. new[] { healer, near, far }.Select(cat => cat.entityInfo.buffProInfo.linkTargetId)];
        healer.UpdateConnectTarget();
        Assert.Equal([near.entityInfo.id, healer.entityInfo.id, 0], Links());
        GameCatManager.instance.RemoveEntity(near);
        healer.UpdateConnectTarget();
        Assert.Equal([far.entityInfo.id, 0, healer.entityInfo.id], Links());
    }

    [Theory]
    [InlineData(SirTin)] // with a shield
    [InlineData(Peach)] // with mana
    public void A_cat_returns_to_the_fight_after_using_a_helping_skill(int id)
    {
        var (cat, friend, monster) = (board.Fight.Cat(id, 9, 3), board.Fight.Cat(Ginger, 9, 4), board.Fight.Monster(Scout, 1, 3));
        board.Game.Run(0.2);
        foreach (var other in (Entity[])[friend, monster]) other.Hold(HeldBy.Silence);
        board.Fight.Start();
        cat.AddMp(1000);
        board.Game.Run(4);
        Assert.Equal(0, cat.entityInfo.baseAtrribute.mp);
        Assert.InRange(cat.Cell.Row, 0, 8);
    }

    [Fact]
    public void Cats_in_a_match_move_on_when_a_foe_falls()
    {
        State.SetCurrentWarType(WarType.PVP);
        Entity Place(int row, CampType camp) =>
            GameCatManager.instance.Place(cat.Get(Ginger)!, 1, MapManager.Map.GetTileLandId(row, 3), camp);
        var (own, near, far) = (Place(10, CampType.Player), Place(5, CampType.Enemy), Place(1, CampType.Enemy));
        board.Game.Run(0.2);
        foreach (var foe in (Entity[])[near, far]) foe.Hold(HeldBy.Silence);
        board.Fight.Start();
        board.Game.Run(0.3);
        Assert.Equal(near.entityInfo.id, own.entityInfo.trackEnemyId);
        near.OnDamage(1000000, DamageType.buff, DamageFromType.buff, own.entityInfo.id);
        board.Game.Run(5);
        Assert.Equal(far.entityInfo.id, own.entityInfo.attackEnemyId);
    }
}
