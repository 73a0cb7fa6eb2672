using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

/// <summary>Equipment and artifacts: what they become, what that costs, and that none is ever lost.</summary>
public sealed class GearTests : VisitorTests
{
    const int Scroll = 22011, Shard = 22021, StarShard = 22023, Crystal = Goods.RefiningCrystal;
    const int Club = 41002, Sword = 41003, Gloves = 42002, Lamp = 50203, BetterLamp = 50204, Conch = 50303;
    const int Artifact = Protocol.Artifact.proto_mod, Equipment = Protocol.HeroEquip.proto_mod;

    protected override async Task Prepare() => await Command("open_function", "");

    [Fact]
    public async Task A_piece_is_strengthened_up_to_its_cap()
    {
        long club = (await Get(Club))[0];
        Assert.Equal(Refusal.NotEnough, await Try(new SendEquipmentStrengthenInfo(club)));
        await Get(Scroll, 200);
        await Get(Goods.Gold, 200_000);
        var first = await visitor.Ask(new SendEquipmentStrengthenInfo(club));
        // The price, then the new state, then the reply.
        Assert.Equal([(9004, 1510), (Equipment, 1510)],
            first.Pushes.Select(push => (push.Module, push.Operation)).Where(push => push.Item1 is 9004 or Equipment));
        Assert.Equal(2, first.Pushed<EquipmentUpdateInfo>(Equipment, 1510).Single().equipment_obj.lv);
        int levels = running.Settings.Tables.Get<equipment>(Club)!.strengthen_level_high;
        for (int level = 2; level < levels; level++) Assert.Equal(Refusal.None, await Try(new SendEquipmentStrengthenInfo(club)));
        var before = await visitor.Everything();
        Assert.Equal(Refusal.Locked, await Try(new SendEquipmentStrengthenInfo(club)));
        Assert.Equal(before, await visitor.Everything());
    }

    /// <summary>A sword takes 300 experience; each of its kind is worth 100, a club 30, a scroll 10.</summary>
    [Fact]
    public async Task A_merged_piece_stays_worn_and_returns_the_surplus()
    {
        await Get(Goods.Gold, 100_000);
        await Get(Scroll, 20);
        var (swords, clubs) = (await Get(Sword, 3), await Get(Club, 2));
        await visitor.Ask(new SendEquipmentEquipInfo(1101, 1, swords[0]));
        var fed = await visitor.Ask(new SendEquipmentSynthesisInfo([swords[0], swords[1], swords[2], clubs[0]], 12)); // 350
        Assert.Equal(0, fed.Code);
        Assert.Equal([9004, 9004, Equipment, Equipment],
            fed.Pushes.Select(push => push.Module).Where(module => module is 9004 or Equipment));
        Assert.Equal([swords[1], swords[2], clubs[0]], fed.Pushed<EquipmentRemoveInfo>(Equipment, 1520).Single().equipment_uid_list);
        var better = fed.Pushed<EquipmentUpdateInfo>(Equipment, 1510).Single().equipment_obj;
        Assert.Equal((swords[0], 41004, 1101), (better.uid, better.id, better.hero_id));
        Assert.Equal(20 - 12 + 5, await Held(Scroll));
        Assert.Equal([better.uid, clubs[1]], (await Pieces()).Select(piece => piece.uid));
    }

    [Fact]
    public async Task Merging_uses_up_the_item_named_in_the_table()
    {
        var tables = running.Settings.Tables;
        tables.Get<sundry>(372)!.parameter_3 = [[10, Scroll], [20, Crystal]];
        tables.Get<equipment_synthesis>(Sword)!.item_consume_2 = [[Crystal]];
        await Get(Goods.Gold, 100_000);
        await Get(Scroll, 15);
        await Get(Crystal, 15);
        Assert.Equal(Refusal.None, await Try(new SendEquipmentSynthesisInfo([(await Get(Sword))[0]], 15)));
        Assert.Equal((15, 0), (await Held(Scroll), await Held(Crystal)));
    }

    /// <summary>As the game does it: both heroes take theirs off, then put on the other's.</summary>
    [Fact]
    public async Task Heroes_exchange_their_pieces()
    {
        await Command("add_item", "1301_1");
        var clubs = await Get(Club, 2);
        for (int i = 0; i < 2; i++) Assert.Equal(Refusal.None, await Try(new SendEquipmentEquipInfo(i == 0 ? 1101 : 1301, 1, clubs[i])));
        Assert.Equal(Refusal.AlreadyTaken, await Try(new SendEquipmentEquipInfo(1101, 1, clubs[1])));
        await visitor.Ask(new SendEquipmentUnEquipInfo(1101, 1));
        await visitor.Ask(new SendEquipmentUnEquipInfo(1301, 1));
        await visitor.Ask(new SendEquipmentEquipInfo(1301, 1, clubs[0]));
        await visitor.Ask(new SendEquipmentEquipInfo(1101, 1, clubs[1]));
        Assert.Equal([1301, 1101], (await Pieces()).Select(piece => piece.hero_id));
    }

    /// <summary>The shard spent on one of the used-up lamps comes back.</summary>
    [Fact]
    public async Task Three_equal_artifacts_become_one_that_keeps_its_slot_its_level_and_its_lines()
    {
        await Get(Goods.Gold, 1_000_000);
        await Get(StarShard, 2);
        var lamps = await Get(Lamp, 3);
        Assert.Equal(Refusal.None, await Try(new ArtifactFormationUpInfo(lamps[0], 1)));
        foreach (long lamp in lamps[..2]) await visitor.Ask(Artifact, 1040, new ArtifactStrengthenInfo(lamp));
        var old = (await Artifacts()).artifact_obj_list[0];

        Assert.Equal(Refusal.NotPossible, await Try(new SyntheticArtifactInfo([lamps[1], lamps[0], lamps[2]])));
        var merged = await visitor.Ask(new SyntheticArtifactInfo(lamps));
        var push = merged.Pushed<ArtifactUpdateInfo>(Artifact, 1510).Single();
        Assert.Equal((1030003, lamps[0], BetterLamp, 2), (push.source, push.artifact_obj.uid, push.artifact_obj.id, push.artifact_obj.lv));
        var lines = push.artifact_obj.attr_obj_list;
        Assert.Equal((2, old.attr_obj_list[0].id, old.attr_obj_list[0].value), (lines.Count, lines[0].id, lines[0].value));
        Assert.NotEqual(lines[0].id, lines[1].id);
        var left = await Artifacts();
        Assert.Equal((lamps[0], lamps[0]), (left.artifact_obj_list.Single().uid, left.artifact_formation_list.Single().value));
        Assert.Equal(1, await Held(StarShard));
    }

    /// <summary>The feather and the lamp make a bond, which helps all heroes.</summary>
    [Fact]
    public async Task Artifacts_form_a_bond_while_both_are_in_slots()
    {
        await Command("add_item", $"{Goods.TeamExperience}_1000000");
        var bond = running.Settings.Tables.All<artifact_bonds>()[0];
        Assert.Equal(Refusal.Locked, await Try(new ArtifactActivateBondsInfo(bond.id)));
        for (int slot = 1; slot <= 2; slot++)
            await visitor.Ask(new ArtifactFormationUpInfo((await Get(bond.artifact_group[slot - 1][0]))[0], slot));
        Assert.Equal([bond.id], (await Artifacts()).activated_bonds_id_list);
        Assert.Equal(Refusal.None, await Try(new ArtifactActivateBondsInfo(bond.id)));
        Assert.Empty((await visitor.Ask(new ArtifactFormationDownInfo(2))).Pushed<ArtifactInfo>(Artifact, 1010)
            .Single().activated_bonds_id_list);
    }

    [Fact]
    public async Task Refining_keeps_locked_lines_and_offers_new_ones()
    {
        await Get(Crystal, 100);
        long lamp = (await Get(50205))[0];
        var old = (await Artifacts()).artifact_obj_list[0].attr_obj_list;
        await visitor.Ask(new ArtifactAttributeLockInfo(lamp, 2, true));
        var rolled = (await visitor.Ask(Artifact, 1050, new ArtifactStrengthenInfo(lamp)))
            .Pushed<ArtifactUpdateInfo>(Artifact, 1510).Single().artifact_obj;
        Assert.Equal(old.Select(line => line.value), rolled.attr_obj_list.Select(line => line.value));
        Assert.Equal([1, 2, 3], rolled.wash_obj_list.Select(line => line.index));
        Assert.Equal((old[1].id, old[1].value), (rolled.wash_obj_list[1].id, rolled.wash_obj_list[1].value));
        Assert.Equal(3, rolled.wash_obj_list.DistinctBy(line => line.id).Count());
        Assert.Equal((12, 100 - 12), (rolled.wash_value, await Held(Crystal)));

        var taken = (await visitor.Ask(Artifact, 1051, new ArtifactStrengthenInfo(lamp)))
            .Pushed<ArtifactUpdateInfo>(Artifact, 1510).Single().artifact_obj;
        Assert.Equal(rolled.wash_obj_list.Select(line => (line.id, line.value, line.index == 2)),
            taken.attr_obj_list.Select(line => (line.id, line.value, line.is_locked)));
        Assert.Empty(taken.wash_obj_list);
        Assert.Equal(Refusal.NotPossible, await Try(Artifact, 1051, new ArtifactStrengthenInfo(lamp)));
        foreach (int line in (int[])[1, 3]) await visitor.Ask(new ArtifactAttributeLockInfo(lamp, line, true));
        Assert.Equal(Refusal.NotPossible, await Try(Artifact, 1050, new ArtifactStrengthenInfo(lamp)));

        // Taking the lamp apart returns half of the crystals spent on it.
        var back = (await visitor.Ask(new Artifactdecomposition([lamp]))).Read<ArtifactdecompositionReward>().item_list;
        Assert.Equal([(StarShard, 9), (Crystal, 6)], back.Select(entry => (entry.id, entry.num)));
    }

    /// <summary>What players are told: the more they refine, the better the lines get.</summary>
    [Fact]
    public void Refined_artifacts_get_better_lines()
    {
        double Average(int refined)
        {
            var lines = new ArtifactLines(running.Settings.Tables, new Random(1));
            return Enumerable.Range(0, 2000).Average(_ =>
            {
                List<ArtifactAttrObj> rolled = [];
                lines.Fill(rolled, new() { id = Lamp, wash_value = refined });
                return rolled[0].value;
            });
        }
        Assert.InRange(Average(0), 180, 200); // of 400 at best
        Assert.InRange(Average(300), 230, 260);
    }

    [Fact]
    public async Task Shards_become_a_treasure()
    {
        await Get(Shard, 4);
        Assert.Equal(Refusal.Locked, await Try(new ArtifactProductInfo(1, new(Shard, 1), new(StarShard, 1))));
        var made = await visitor.Ask(new ArtifactProductInfo(1, new(Shard, 1), new(Shard, 2)));
        Assert.Equal((1030002, 1, 1), made.Pushed<ArtifactUpdateInfo>(Artifact, 1510)
            .Select(push => (push.source, push.artifact_obj.lv, push.artifact_obj.attr_obj_list.Count)).Single());
        Assert.Equal(1, await Held(Shard));
    }

    /// <summary>Gear that is locked, worn or in a slot can't be used up, and refused requests change nothing.</summary>
    [Fact]
    public async Task Locked_or_worn_gear_is_not_lost()
    {
        foreach (int currency in (int[])[Goods.Gold, Scroll]) await Get(currency, 100_000);
        var clubs = await Get(Club, 3);
        var (gloves, lamps, conches) = (await Get(Gloves), await Get(Lamp, 4), await Get(Conch, 2));
        await visitor.Ask(new SendEquipmentLockedInfo(clubs[1], true));
        await visitor.Ask(new SendEquipmentEquipInfo(1101, 1, clubs[2]));
        await visitor.Ask(new ArtifactLockInfo(lamps[1], true));
        await visitor.Ask(new ArtifactFormationUpInfo(lamps[2], 1));
        var before = await visitor.Everything();
        await ExpectRefusals(
        [
            (new SendEquipmentSynthesisInfo([clubs[0], clubs[1]], 10), Refusal.NotPossible),
            (new SendEquipmentSynthesisInfo([clubs[0], clubs[2]], 10), Refusal.NotPossible),
            (new SendEquipmentSynthesisInfo([clubs[0], gloves[0]], 10), Refusal.NotPossible),
            (new SendEquipmentSynthesisInfo([clubs[0], clubs[0]], 10), Refusal.NotPossible),
            (new SendEquipmentSynthesisInfo([clubs[0]], -10), Refusal.NotPossible),
            (new SendEquipmentSynthesisInfo([clubs[0]], 9), Refusal.Locked),
            (new SendEquipmentEquipInfo(1101, 1, gloves[0]), Refusal.NotPossible),
            (new Equipmentdecomposition([clubs[0], clubs[1]]), Refusal.NotPossible),
            (new SyntheticArtifactInfo([lamps[0], lamps[1], lamps[3]]), Refusal.NotPossible),
            (new SyntheticArtifactInfo([lamps[0], lamps[2], lamps[3]]), Refusal.NotPossible),
            (new SyntheticArtifactInfo([lamps[0], lamps[3], lamps[3]]), Refusal.Locked),
            (new ArtifactFormationUpInfo(lamps[0], 2), Refusal.Locked),
            (new ArtifactFormationUpInfo(conches[0], 4), Refusal.Locked),
            (new Artifactdecomposition([lamps[1]]), Refusal.NotPossible),
            (new Artifactdecomposition([lamps[2]]), Refusal.NotPossible),
        ]);
        Assert.Equal(before, await visitor.Everything());
    }

    /// <summary>Gets goods; returns the uids of the equipment and artifacts among them.</summary>
    async Task<List<long>> Get(int goods, int count = 1)
    {
        var came = await Command("add_item", $"{goods}_{count}");
        return [.. came.Pushed<EquipmentUpdateInfo>(Equipment, 1510).Select(push => push.equipment_obj.uid),
            .. came.Pushed<ArtifactUpdateInfo>(Artifact, 1510).Select(push => push.artifact_obj.uid)];
    }

    async Task<int> Held(int goods) => (await visitor.Ask<NetBagBaseInfo>()).item_list.Find(entry => entry.key == goods)?.value ?? 0;

    async Task<List<EquipmentObj>> Pieces() => (await visitor.Ask<EquipmentInfo>()).equipment_obj_list;

    Task<ArtifactInfo> Artifacts() => visitor.Ask<ArtifactInfo>();
}
