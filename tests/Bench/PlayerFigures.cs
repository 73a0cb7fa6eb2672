using System.Diagnostics;
using Starstack.Game;
using Starstack.Game.Tests;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>A long-time player's data in the client: how soon it is complete, and what working out a hero's strength costs.</summary>
static class PlayerFigures
{
    const int Heroes = 50, Stacks = 500, Pieces = 300;

    public static void Measure()
    {
        using var online = new OnlineGame();
        online.Until(() => State.IsLoadConfigComplete);
        double first = SignIn(online);
        Fill(online);
        Console.WriteLine($"a player with {Player.heroDatas.Count} heroes, {BagManger.Instance.propBag.Count + BagManger.Instance.baoSuiPian.Count} stacks of items and {Player.equipmentInfo.equipment_obj_list.Count} pieces of equipment");

        var times = new List<double>();
        for (int i = 0; i < 20; i++)
        {
            online.SignOut();
            times.Add(SignIn(online));
        }
        Console.WriteLine($"signing in with all of it: {times.Order().ElementAt(times.Count / 2):0.0} ms; the program's first sign-in, of a new player: {first:0} ms");

        Player.GetArtifactInfo(Deployed());
        Dress(Player);
        var team = Enumerable.Range(0, Heroes).Select(i => Player.heroDatas.Keys.ElementAt(i % Player.heroDatas.Count)).ToArray();
        var power = Timing.Of(() =>
        {
            foreach (int hero in team) AttributeManager.GetHeroCombatPower(hero);
        }, times: 300, warmUp: 200);
        Console.WriteLine($"attributes and combat power of {Heroes} heroes: {power.Median:0.00} ms, {power.Allocated / 1024:0} KB");
    }

    /// <summary>Opens the connection, signs in and waits for all answers.</summary>
    static double SignIn(OnlineGame online)
    {
        long start = Stopwatch.GetTimestamp();
        online.SignIn("veteran");
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>Six artifacts at work, with lines and bonds.</summary>
    static ArtifactInfo Deployed()
    {
        List<ArtifactObj> artifacts = [.. artifact.All.Take(6).Select(row => new ArtifactObj
        {
            uid = row.id, id = row.id, lv = 10,
            attr_obj_list = [.. Enumerable.Range(1, 4).Select(line => new ArtifactAttrObj { index = line, id = line, value = 100 })],
        })];
        return new ArtifactInfo
        {
            artifact_obj_list = artifacts,
            artifact_formation_list = [.. artifacts.Select((one, place) => new iIntkv { key = place + 1, value = one.uid })],
            activated_bonds_id_list = [.. artifact_bonds.All.Take(3).Select(bond => bond.id)],
        };
    }

    /// <summary>Gives every hero a piece for each slot.</summary>
    static void Dress(playerModel player)
    {
        foreach (int hero in player.heroDatas.Keys)
            foreach (var (group, pieces) in player.GetTypeEquipmentInfo())
            {
                var piece = pieces.Find(piece => piece.hero_id == 0)!;
                piece.hero_id = hero;
                player.SlotsOf(hero).Add(new iIntkv { key = (int)group, value = piece.uid });
            }
    }

    /// <summary>Gives a player all heroes, and things in plenty.</summary>
    static void Fill(OnlineGame online)
    {
        online.Command("pass_level", "1120");
        foreach (var row in cat.All.Where(row => row.no_ontology != 1)) online.Command("add_item", $"{row.id}_1");
        var souls = cat.All.Where(row => row.soul_item != 0).Select(row => item.Get(row.soul_item)!).ToList();
        foreach (var row in souls) online.Command("add_item", $"{row.id}_{row.max_stack * (Stacks / souls.Count + 1)}");
        foreach (var row in equipment.All) online.Command("add_item", $"{row.id}_{Pieces / equipment.All.Count}");
    }
}
