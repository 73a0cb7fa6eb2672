using System.Numerics;
using Starstack.Tables;
using Xunit;
using static Starstack.Game.Tests.BoardFixture;
using static Starstack.Game.Tests.Cast;

namespace Starstack.Game.Tests;

/// <summary>Gear of the fight: on the shelf, in the player's hand, and on those who wear it.</summary>
public sealed class FightGearTests : IDisposable
{
    const int Cookie = 92012, Tin = 92011, Yarn = 92013;
    const int Sword = 91101, BetterSword = 91102, BestSword = 91103, Shield = 91201, Bell = 91301, Flask = 91401, BetterFlask = 91402;

    /// <summary>Lines that gear rolls: more critical hits, coins for each round, and a shield at the beginning.</summary>
    const int Critical = 1, Coin = 2, StartShield = 4;

    readonly BoardFixture board = new(seen: true);

    public FightGearTests()
    {
        Assert.SkipUnless(board.Game.Stage.Resources.HasSprite("ginger"), "the art isn't baked yet");
        board.Fight.Arrange();
    }

    static GameCatManager Cats => GameCatManager.instance;
    static GameEquipManager Gear => GameEquipManager.instance;

    public void Dispose()
    {
        Assert.Empty(board.Game.Complaints);
        board.Dispose();
    }

    static EquipInfo Piece(int id, params int[] lines) => new(item.Get(id)!, lines);

    /// <summary>The shelf's places as one sees them: 0 to 6 above, 7 to 13 below.</summary>
    static int[] Places => [.. AreaManager.instance.GetCombinePosList().OrderByDescending(land => At(land).Y).ThenBy(land => At(land).X)];

    static string Shelf() =>
        string.Join(" ",
            Gear.GetCombineEquips().Select(piece => (Place: Array.IndexOf(Places, piece.equipInfo.landId), piece.equipInfo.itemInfo.id))
                .Order().Select(piece => $"{piece.Place}:{piece.id}"));

    static int[] Worn(Entity unit) => [.. unit.entityInfo.inWarEquipInfo.GetEquipList().Select(piece => piece.itemInfo.id)];

    static float Of(Entity unit, AttributesType type) => unit.entityInfo.GetEntityAttribute(type);

    void Drag(Vector3 from, Vector3 to)
    {
        var input = board.Game.Stage.Input;
        input.Press(GameHelp.WorldPointToScreenPoint(from));
        board.Step();
        input.Move(GameHelp.WorldPointToScreenPoint(to));
        board.Step();
        input.Release(input.Position);
        board.Game.Run(1);
    }

    static Vector3 At(int land) => AreaManager.instance.GetLandWorldPosition(land);

    static Vector3 Place(int place) => At(Places[place]);

    /// <summary>Drags the first piece with this id onto a cat's head.</summary>
    void Give(int id, Entity cat) =>
        Drag(Gear.GetCombineEquips().First(piece => piece.equipInfo.itemInfo.id == id).Object.Position, cat.At + new Vector3(0, 0.4f, 0));

    [Fact]
    public void Gear_fills_the_shelf_from_the_right_and_can_be_moved_swapped_and_merged()
    {
        foreach (int id in (int[])[Sword, Sword, Shield]) Gear.AddEquip(id);
        Assert.Equal($"6:{Sword} 12:{Shield} 13:{Sword}", Shelf());
        Drag(Place(12), Place(0));
        Drag(Place(0), Place(13));
        Assert.Equal($"0:{Sword} 6:{Sword} 13:{Shield}", Shelf());
        // Gear can't lie anywhere but on the shelf.
        foreach (var nowhere in (Vector3[])[At(Land(4, 3)), At(Land(11, 3)), new(0, -100, 0)]) Drag(Place(13), nowhere);
        Assert.Equal($"0:{Sword} 6:{Sword} 13:{Shield}", Shelf());
        Drag(Place(0), Place(6));
        Assert.Equal($"6:{BetterSword} 13:{Shield}", Shelf());
        Assert.Single(Gear.GetCombineEquips().Single(piece => piece.equipInfo.itemInfo.id == BetterSword).equipInfo.equipSkillIds);
        Assert.Equal(12, AreaManager.instance.GetCombineEmptyPosCount());
    }

    [Fact]
    public void A_double_press_merges_equal_gear_below_the_highest_level()
    {
        foreach (int id in (int[])[BetterSword, BetterSword, BestSword]) Gear.AddEquip(id, [Critical]);
        void PressTwice(Vector3 at)
        {
            for (int i = 0; i < 2; i++)
            {
                board.Game.Stage.Input.Press(GameHelp.WorldPointToScreenPoint(at));
                board.Step();
                board.Game.Stage.Input.Release(board.Game.Stage.Input.Position);
                board.Step();
            }
            board.Game.Run(1);
        }
        PressTwice(Place(13));
        Assert.Equal($"6:{BestSword} 12:{BestSword}", Shelf());
        // The merged piece has the lines of both, and one that is new.
        Assert.Equal([Critical, Critical], Gear.GetCombineEquips().First().equipInfo.equipSkillIds.Take(2));
        Assert.Equal(3, Gear.GetCombineEquips().First().equipInfo.equipSkillIds.Count);
        PressTwice(Place(6));
        Assert.Equal($"6:{BestSword} 12:{BestSword}", Shelf());
    }

    [Fact]
    public void Cats_and_gear_never_share_a_place_on_the_shelf()
    {
        var cats = Enumerable.Range(0, 3).Select(place => Cats.CreateCat(Places[place], SirTin, 1 + place, isShowAni: false)!).ToArray();
        string Standing() => string.Join(" ", cats.Reverse().Select(cat => Array.IndexOf(Places, cat.entityInfo.landId)));
        Gear.AddEquip(Sword);
        Gear.AddEquip(Shield);
        // Even the lower edge of a tile belongs to its cat.
        Drag(Place(6), Place(1) - new Vector3(0, 0.45f, 0));
        Assert.Equal([Shield], Worn(cats[1]));
        Gear.OnTakeOffEquip(cats[1], cats[1].entityInfo.inWarEquipInfo.GetEquipList()[0]);
        Drag(Place(13), Place(7));
        Drag(cats[0].At, Place(7));
        Assert.Equal("2 1 0", Standing());
        EventName.AutoCombine.Raise();
        Assert.Equal("0 8 1", Standing());
        EventName.SortEntity.Raise();
        Assert.Equal("0 7 8", Standing());
        Assert.Equal($"6:{Sword} 13:{Shield}", Shelf());
        Assert.Equal(9, AreaManager.instance.GetCombineEmptyPosCount());
    }

    [Fact]
    public void Gear_waits_when_the_shelf_is_full()
    {
        for (int i = 0; i < 14; i++) Gear.AddEquip(i % 2 == 0 ? Sword : Bell);
        Gear.AddEquip(Shield);
        Gear.AddEquip(Flask);
        Assert.Equal([Shield, Flask], Gear.GetWaiting().Select(piece => piece.itemInfo.id));
        // So does gear that is taken off.
        var cat = Cat(Ginger, 10, 3);
        Gear.RestEquip(cat, [Piece(BestSword, Critical, Coin)]);
        Gear.OnTakeOffEquip(cat, cat.entityInfo.inWarEquipInfo.GetEquipList()[0]);
        Assert.Empty(Worn(cat));
        Drag(Place(13), Place(12));
        board.Game.Run(1);
        Assert.Equal([Flask, BestSword], Gear.GetWaiting().Select(piece => piece.itemInfo.id));
        Assert.Equal([Critical, Coin], Gear.GetWaiting().Last().equipSkillIds);
        Assert.Contains($":{Shield}", Shelf());
        Gear.Dispose();
        Assert.Equal((0, 0), (Gear.GetCombineEquips().Count, Gear.GetWaiting().Count));
    }

    [Fact]
    public void Cats_wear_up_to_three_pieces_and_merge_equal_ones()
    {
        var cat = Cat(Ginger, 10, 3);
        float attack = Of(cat, AttributesType.atk), health = Of(cat, AttributesType.maxHp);
        foreach (int id in (int[])[Sword, Shield, Bell, Flask, Sword]) Gear.AddEquip(id);
        Give(Sword, cat);
        Assert.Equal(attack * 1.15f, Of(cat, AttributesType.atk), 2);
        Give(Shield, cat);
        Give(Bell, cat);
        Assert.Equal(health * 1.15f, cat.entityInfo.baseAtrribute.hp, 0.6f);
        Give(Flask, cat);
        Assert.Equal([Sword, Shield, Bell], Worn(cat));
        Give(Sword, cat);
        Assert.Equal([Shield, Bell, BetterSword], Worn(cat));
        Assert.Equal(attack * 1.3f, Of(cat, AttributesType.atk), 2);
        Assert.Equal($"5:{Flask}", Shelf());

        // Gear that is taken off keeps its lines.
        var sword = cat.entityInfo.inWarEquipInfo.GetEquipList()[2];
        Gear.OnTakeOffEquip(cat, sword);
        Gear.OnTakeOffEquip(cat, sword);
        Assert.Equal((attack, 2), (Of(cat, AttributesType.atk), Gear.GetCombineEquips().Count));
        Assert.Equal(sword.equipSkillIds, Gear.GetCombineEquips().Last().equipInfo.equipSkillIds);
    }

    [Fact]
    public void Second_piece_for_the_last_free_slot_returns_to_the_shelf()
    {
        var cat = Cat(Ginger, 10, 3);
        Gear.RestEquip(cat, [Piece(Sword), Piece(Shield)]);
        Gear.AddEquip(Bell);
        Gear.AddEquip(Flask);
        foreach (var piece in Gear.GetCombineEquips().ToArray()) Gear.OnGive(piece, cat);
        board.Game.Run(1);
        Assert.Equal([Sword, Shield, Bell], Worn(cat));
        Assert.Equal($"6:{Flask}", Shelf());
        // When a cat leaves, its gear returns to the shelf.
        var other = Cat(SirTin, 10, 4);
        Gear.OnGive(Gear.GetCombineEquips().Single(), other);
        Cats.RemoveEntity(other);
        board.Game.Run(1);
        Assert.Equal($"6:{Flask}", Shelf());
    }

    [Fact]
    public void Gear_lines_add_to_attributes_trigger_buffs_and_earn_coins()
    {
        var cat = Cat(Ginger, 10, 3);
        float critical = Of(cat, AttributesType.critRate);
        Gear.RestEquip(cat, [Piece(BestSword, Critical, Coin, Critical), Piece(Sword), Piece(BetterSword, Coin, StartShield)]);
        Assert.Equal(critical + 0.2f, Of(cat, AttributesType.critRate), 3);
        // Of several swords the best one counts; a worse one without lines isn't worn.
        Give(Sword, cat);
        Assert.Equal([BetterSword, BestSword], Worn(cat));
        Assert.Equal($"13:{Sword}", Shelf());
        Assert.Equal(0.6f, cat.entityInfo.inWarEquipInfo.baseAtrribute.GetAttribute(AttributesType.atk), 3);
        board.Fight.Monster(Scout, 0, 0);
        board.Fight.Start();
        Assert.True(cat.entityInfo.baseAtrribute.shieldValue > 0 || cat.charSkillSystem.Buffs.Count > 0);
        Assert.Equal(10, cat.entityInfo.inWarEquipInfo.rewardCount);
        Gear.OnTakeOffEquip(cat, cat.entityInfo.inWarEquipInfo.GetEquipList()[0]);
        Assert.Empty(cat.entityInfo.inWarEquipInfo.GetBuffs(BuffCondition.EnterRound));
    }

    [Fact]
    public void A_gear_line_worn_twice_has_twice_the_effect()
    {
        const int Hits = 3, Thorns = 5;
        var (one, two) = (Cat(Ginger, 9, 3), Cat(Ginger, 9, 5));
        Gear.RestEquip(one, [Piece(BetterSword, Hits, StartShield, Thorns), Piece(Flask)]);
        Gear.RestEquip(two, [Piece(BetterSword, Hits, StartShield, Thorns, Hits), Piece(Flask, StartShield, Thorns)]);
        board.Fight.Monster(Scout, 0, 0);
        board.Fight.Start();
        var (once, twice) = (one.entityInfo.buffProInfo, two.entityInfo.buffProInfo);
        Assert.True(once is { addNormalDamage: > 0, shieldValue: > 0, physicalReboundRate: > 0 });
        Assert.Equal((once.normalDamageCount, 2 * once.addNormalDamage), (twice.normalDamageCount, twice.addNormalDamage));
        Assert.Equal(2 * once.shieldValue, twice.shieldValue, 1.1);
        Assert.Equal(2 * once.physicalReboundRate, twice.physicalReboundRate, 0.001);
    }

    [Theory]
    [InlineData(1, 0.55)]
    [InlineData(2, 0.6)]
    public void A_flask_may_heal_with_each_big_skill(int lines, double expected)
    {
        const int Healing = 10;
        var cat = Cat(SirTin, 9, 3, star: 7);
        Gear.RestEquip(cat, [Piece(BetterFlask, [.. Enumerable.Repeat(Healing, lines)])]);
        board.Fight.Monster(Scout, 8, 3);
        board.Fight.Start();
        var set = cat.entityInfo.baseAtrribute;
        cat.entityInfo.SetHp(set.maxHp / 2);
        cat.entityInfo.SetMp(set.maxMp);
        board.Game.Run(0.3);
        Assert.Equal(expected, set.hp / set.maxHp, 2);
    }

    [Fact]
    public void Cats_that_merge_keep_the_best_of_their_gear()
    {
        var (staying, merged) = (Cat(SirTin, 10, 3), Cat(SirTin, 12, 0));
        Gear.RestEquip(staying, [Piece(Sword), Piece(Bell)]);
        Gear.RestEquip(merged, [Piece(Sword), Piece(Flask), Piece(Shield)]);
        Drag(merged.At, staying.At);
        Assert.Equal((2, $"13:{Shield}"), (staying.entityInfo.baseAtrribute.starLv, Shelf()));
        Assert.Equal([Bell, Flask, BetterSword], Worn(staying));
        Cats.RemoveEntity(staying);
        Assert.Equal(4, Gear.GetCombineEquips().Count);
    }

    [Fact]
    public void A_cookie_gives_a_star_only_to_cats_with_few_stars()
    {
        var (small, tall) = (Cat(Ginger, 10, 3, star: 4), Cat(SirTin, 10, 5, star: 5));
        Gear.AddEquip(Cookie);
        Give(Cookie, tall);
        Assert.Equal((5, 1), (tall.entityInfo.baseAtrribute.starLv, Gear.GetCombineEquips().Count));
        Give(Cookie, small);
        Assert.Equal((5, 0), (small.entityInfo.baseAtrribute.starLv, Gear.GetCombineEquips().Count));
    }

    [Fact]
    public void Yarn_is_not_wasted_on_a_cat_that_has_all_stars()
    {
        var (small, tallest) = (Cat(Ginger, 10, 3), Cat(SirTin, 10, 5, star: cat_merge.All.Count));
        for (int i = 0; i < 4; i++) Gear.AddEquip(Yarn);
        board.Game.Run(0.4);
        Assert.Equal((5, 7), (small.entityInfo.baseAtrribute.starLv, tallest.entityInfo.baseAtrribute.starLv));
    }

    [Fact]
    public void Gear_goes_to_the_cat_that_gains_most_from_it()
    {
        var (quick, tall) = (Cat(Twang, 10, 3), Cat(Ginger, 10, 5, star: 4));
        Assert.True(Of(quick, AttributesType.atkSpeed) > Of(tall, AttributesType.atkSpeed));
        Assert.Equal([tall, tall], new[] { Bell, Sword }.Select(id => GameEquipManager.BestWearer(Piece(id))));
    }

    [Fact]
    public void Tin_and_yarn_are_used_at_once()
    {
        var cat = Cat(Ginger, 10, 3);
        int before = Coins;
        Gear.AddEquip(Tin);
        Gear.AddEquip(Yarn);
        Assert.Equal((before + 60, 1), (Coins, cat.entityInfo.baseAtrribute.starLv));
        board.Game.Run(0.4);
        Assert.Equal((2, 0), (cat.entityInfo.baseAtrribute.starLv, Gear.GetCombineEquips().Count));
    }

    [Fact]
    public void A_cat_that_changes_shape_keeps_its_gear()
    {
        const int Wakes = 1104111, Sabre = 1;
        Player.heroDatas[Majesty] = new() { heroBaseInfo = new() { id = Majesty, lv = 10, quality = 13 } };
        Player.equipmentInfo.equipment_obj_list[Sabre] =
            new() { uid = Sabre, id = equipment.All.First(row => row.attribute_foun is [[(int)AttributesType.atk, _], ..]).id, lv = 5 };
        Player.equipmentInfo.hero_equip_obj_list[Majesty] = new() { group_list = [new() { key = 1, value = Sabre }] };
        var cat = Cat(Majesty, 10, 3);
        Gear.RestEquip(cat, [Piece(Sword)]);
        board.Fight.Start();
        BuffManager.instance.AddBuff(buff.Get(Wakes)!, cat, cat);
        board.Game.Run(3);
        var king = Assert.Single(Cats.GetWarAreaLiveCatEntitys());
        Assert.Equal((Of(cat, AttributesType.atk), true), (Of(king, AttributesType.atk), king != cat));
        SkillHelp.StaticalHealing(king.entityInfo.id, 100);
        Assert.Equal((Majesty, 100), Cats.GetCatDamageData().Select(row => (row.heroId, row.treatValue)).Single());
        Gear.OnTakeOffEquip(king, king.entityInfo.inWarEquipInfo.GetEquipList()[0]);
        Gear.RestEquip(king, [Piece(Shield)]);
        Cats.OnResetCats();
        Assert.Equal([Shield], Worn(cat));
        Assert.Equal($"13:{Sword}", Shelf());
    }

    [Fact]
    public void New_gear_does_not_heal_in_a_fight()
    {
        var cat = Cat(Ginger, 10, 3);
        Gear.AddEquip(Shield);
        board.Fight.Monster(Scout, 0, 3);
        board.Fight.Start();
        cat.entityInfo.SetHp(cat.entityInfo.baseAtrribute.maxHp / 2);
        cat.entityInfo.SetMp(7);
        Gear.OnGive(Gear.GetCombineEquips().Single(), cat);
        board.Game.Run(0.7);
        var set = cat.entityInfo.baseAtrribute;
        Assert.Equal([Shield], Worn(cat));
        Assert.Equal((0.5, 7f), (Math.Round(set.hp / set.maxHp, 2), set.mp));
    }
}
