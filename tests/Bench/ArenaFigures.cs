using Starstack.Game;
using Starstack.Game.Tests;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>
/// Arena matches between line-ups of many strengths: how often the attacker wins, next to the odds that decide skipped matches.
/// </summary>
static class ArenaFigures
{
    const int Matches = 400, Groups = 8;

    static readonly Random random = new(1);

    public static void Measure()
    {
        var played = Enumerable.Range(1, Matches).Select(Play).OrderBy(match => match.Ratio).ToArray();
        Console.WriteLine($"{Matches} matches; attacker's power / defender's: won, and the odds");
        foreach (var group in played.Chunk(Matches / Groups))
            Console.WriteLine($"  {group[0].Ratio:0.00} to {group[^1].Ratio:0.00}: {group.Average(match => match.Won ? 100 : 0),3:0} %  {group.Average(match => ArenaMatches.Odds((long)(1e6 * match.Ratio), 1_000_000) * 100),3:0} %");
        Console.WriteLine($"  overall: {played.Average(match => match.Won ? 100 : 0):0} %");
        double best = Enumerable.Range(2, 60).Select(half => half / 2.0).MaxBy(weight =>
            played.Sum(match => Math.Log(Math.Max(1e-9, match.Won ? Odds(match.Ratio, weight) : 1 - Odds(match.Ratio, weight)))));
        Console.WriteLine($"  the weight that fits best: {best}");

        static double Odds(double ratio, double weight) => 1 / (1 + Math.Pow(ratio, -weight));
    }

    static (double Ratio, bool Won) Play(int seed)
    {
        using var board = new BoardFixture();
        var (own, others) = (Draw(), Draw());
        int level = random.Next(8, 40);
        foreach (int hero in own)
            Player.heroDatas[hero] =
                new HeroData { heroBaseInfo = new() { id = hero, lv = level, quality = cat.Get(hero)!.quality_level + level / 10 } };
        State.fightCatIds = [.. own];
        int other = Math.Max(1, level + random.Next(-level / 3, level / 3 + 1));
        var queue = new HeroFightQueueObj
        {
            hero_base_obj_list = [.. others.Select(hero =>
                new HeroBaseObj { id = hero, lv = other, quality = cat.Get(hero)!.quality_level + other / 10 })],
        };
        var rivals = new RivalHeroes(TableSet.Current, queue);
        double ratio = own.Sum(AttributeManager.GetHeroCombatPower) / others.Sum(hero => HeroAttributes.Power(rivals, hero));

        var result = levelResult.None;
        var match = new PvpLevelLogic(queue, decided => result = decided);
        State.SetCurrentWarType(WarType.PVP);
        Fight.Begin(match, seed);
        match.Place(Places(own), Places(others));
        match.Start();
        while (result == levelResult.None) board.Step();
        return (ratio, result == levelResult.CatWin);
    }

    static int[] Draw() => arena_robot.All[random.Next(arena_robot.All.Count)].cat[0];

    static Dictionary<int, int> Places(int[] lineUp) =>
        HeroPositionRule.Place(TableSet.Current, lineUp, new Dictionary<int, int>(), random.Next);
}
