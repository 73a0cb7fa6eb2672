using System.Globalization;
using System.Text.RegularExpressions;

namespace Starstack.Bench;

/// <summary>
/// Fights of the side modes, played with several line-ups of heroes as strong as most players have by then: who wins where, and how
/// long the longest fight took. Each mode should ask for other cats than the campaign, and not for the same ones on all its levels.
/// </summary>
static partial class ModeFigures
{
    /// <summary>
    /// A mode: its first and last level, and how strong the heroes sent to each are, in campaign levels passed
    /// (<see cref="PlayedGames.Heroes"/>). On the upper levels, players also have gear, gods and a town, which these heroes lack.
    /// </summary>
    sealed record Mode(string Name, string Kind, int First, int Last, double Opens, double Ends, string Skip = "")
    {
        public double Passed(int id) => Opens + (Ends - Opens) * (id - First) / (Last - First);
    }

    static readonly Mode[] Modes =
    [
        new("tower", "tower", 1, 30, 8, 60, "pass_tower"), new("vault", "dailyCopy", 1001, 1010, 9, 75),
        new("academy", "dailyCopy", 2001, 2010, 9, 75), new("trials", "temple", 101, 120, 18, 50, "pass_trial"),
    ];

    static readonly (string Name, int[] Heroes)[] LineUps =
    [
        ("first five", [1101, 1201, 1401, 1501, 1601]), ("melee", [1101, 1201, 1202, 1301, 1501]),
        ("wall, guns", [1201, 1202, 1401, 1601, 1602]), ("choir", [1202, 1401, 1402, 1501, 1602]),
        ("tall cat", [1104, 1201, 1301, 1502, 1602]), ("shooters", [1401, 1402, 1501, 1601, 1602]),
        ("assassins", [1101, 1104, 1301, 1302, 1501]), ("palace", [1104, 1201, 1202, 1402, 1501]),
        ("night", [1202, 1301, 1302, 1401, 1501]),
    ];

    static readonly int[] Tickets = [22121, 22123, 22124, 22125];

    /// <param name="asked">Names of modes, or none for all; levels from 1, such as 5 or 1-10; how often to play each, such as x3.</param>
    public static void Measure(string[] asked)
    {
        var modes = Modes.Where(mode => asked.Contains(mode.Name)).ToArray();
        int[] levels = [.. asked.Where(word => char.IsDigit(word[0])).Select(word => word.Split('-').Select(int.Parse).ToArray())
            .SelectMany(ends => Enumerable.Range(ends[0], ends[^1] - ends[0] + 1))];
        int tries = asked.Where(word => word[0] == 'x').Select(word => int.Parse(word[1..])).LastOrDefault(3);
        foreach (var mode in modes.Length > 0 ? modes : Modes)
        {
            int[] ids = [.. Enumerable.Range(mode.First, mode.Last - mode.First + 1)
                .Where(id => levels.Length == 0 || levels.Contains(id - mode.First + 1))];
            var played = LineUps.AsParallel().AsOrdered().WithDegreeOfParallelism(PlayedGames.AtOnce)
                .Select(lineUp => Play(mode, ids, lineUp.Heroes, tries)).ToArray();
            Console.WriteLine($"{mode.Name,-8}{string.Concat(LineUps.Select(lineUp => $"{lineUp.Name,12}"))}");
            foreach (int id in ids)
                Console.WriteLine($"{id - mode.First + 1,-8}{string.Concat(played.Select(results => $"{Told(results[id]),12}"))}");
        }
    }

    static string Told(IEnumerable<(bool IsWon, double Seconds)> fights) =>
        fights.Any() ? $"{fights.Count(fight => fight.IsWon)}/{fights.Count()} {fights.Average(fight => fight.Seconds):0} s" : "-";

    /// <summary>Plays all levels with one line-up, whose heroes grow from level to level.</summary>
    static ILookup<int, (bool IsWon, double Seconds)> Play(Mode mode, int[] ids, int[] heroes, int tries)
    {
        var said = PlayedGames.Play(
        [
            "unseen", "gm pass_level 1210", "learnt", $"lineup {string.Join(' ', heroes)}",
            .. Tickets.Select(ticket => $"gm add_item {ticket}_200"),
            .. ids.SelectMany(id => Level(mode, id, tries)),
        ], mode.First);
        if (said.Split('\n').FirstOrDefault(line => line.StartsWith("error")) is { } failed)
            Console.Error.WriteLine($"{mode.Name} with {string.Join(' ', heroes)}: {failed}");
        return Result().Matches(said).ToLookup(one => int.Parse(one.Groups["id"].Value),
            one => (one.Groups["end"].Value == "won", double.Parse(one.Groups["long"].Value, CultureInfo.InvariantCulture)));
    }

    static IEnumerable<string> Level(Mode mode, int id, int tries)
    {
        var (level, quality) = PlayedGames.Heroes(mode.Passed(id));
        yield return $"gm lvup_hero_max {level}";
        yield return $"gm qualityup_hero_max {quality}";
        for (int i = 0; i < tries; i++)
        {
            // After a win, the tower has stars only for the next floor, so each try starts it anew.
            if (mode.Kind == "tower") yield return "gm reset_tower";
            if (mode.Skip != "" && id > mode.First) yield return $"gm {mode.Skip} {id - 1}";
            yield return "run 0.5";
            if (mode.Kind == "tower") yield return "stars";
            yield return $"enter {mode.Kind} {id}";
            yield return "play careful";
        }
    }

    [GeneratedRegex(@"ok (?<end>won|lost) (?<id>\d+) in \d+ rounds and \d+ s, hearts \d+, fights of \d+ to (?<long>\d+) s")]
    private static partial Regex Result();
}
