using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Drive;

namespace Starstack.Bench;

/// <summary>
/// Levels of the campaign, played many times with the heroes that players have by then: how often they are won, at what price
/// and how long they take. Each game is a process of its own, led by commands of ./drive.
/// </summary>
static partial class CampaignFigures
{
    const int MostTries = 1000;

    /// <summary>How often each level is played, and with which seed.</summary>
    static int tries = 10, seed = 1;

    /// <summary>
    /// The difficulty: an index into <see cref="Shortcuts.LevelWords"/>. Each step up is played with the heroes that players have
    /// ten levels later.
    /// </summary>
    static int difficulty;

    /// <summary>
    /// How a player plays, and the share of the usual hero level they have reached. Bare ones have heroes and nothing else.
    /// </summary>
    sealed record Style(string Name, string Play, double Fed, int[] Heroes, bool IsBare = false);

    static readonly int[] FirstHeroes = [1101, 1201, 1401, 1501, 1601];

    static readonly Style[] Styles =
    [
        new("careful", "careful", 1, FirstHeroes),
        new("careless", "careless", 1, FirstHeroes),
        new("bare", "careful", 1, FirstHeroes, IsBare: true),
        new("careful, heroes half fed", "careful", 0.5, FirstHeroes),
    ];

    static readonly Style[] LineUps =
    [
        new("first five", "careful", 1, FirstHeroes),
        new("one of each", "careful", 1, [1201, 1301, 1302, 1402, 1501]),
        new("all melee", "careful", 1, [1101, 1201, 1202, 1301, 1501]),
        new("wall and guns", "careful", 1, [1201, 1202, 1401, 1601, 1602]),
        new("choir", "careful", 1, [1202, 1401, 1402, 1501, 1602]),
        new("tall cat", "careful", 1, [1104, 1201, 1301, 1502, 1602]),
        new("shooters alone", "careful", 1, [1401, 1402, 1501, 1601, 1602]),
        new("assassins", "careful", 1, [1101, 1104, 1301, 1302, 1501]),
    ];

    /// <param name="asked">
    /// Levels, or none for all; how often each is played; "careful", "careless" or "bare" for such players alone, "lineups" to compare
    /// line-ups; "elite" or "master" for the harder ones; "seed=2" for other dice.
    /// </param>
    public static void Measure(string[] asked)
    {
        int[] numbers = [.. asked.Where(word => int.TryParse(word, out _)).Select(int.Parse)];
        int[] all = [.. from chapter in Enumerable.Range(11, 3) from number in Enumerable.Range(1, 10) select chapter * 100 + number];
        int[] named = [.. numbers.Where(number => number > MostTries)], levels = named.Length == 0 ? all : [.. named.Where(all.Contains)];
        foreach (int unknown in named.Except(all)) Console.WriteLine($"there is no level {unknown}; write 2-5 as 1205");
        tries = numbers.Where(number => number <= MostTries).LastOrDefault(tries);
        seed = asked.Where(word => word.StartsWith("seed=")).Select(word => int.Parse(word[5..])).LastOrDefault(seed);
        difficulty = Math.Max(0, Array.FindIndex(Shortcuts.LevelWords, asked.Contains));
        var styles = asked.Contains("lineups") ? LineUps
            : Styles.Any(style => asked.Contains(style.Name)) ? Styles.Where(style => asked.Contains(style.Name))
            : Styles;
        var games = levels.SelectMany(level => styles.Select(style => (level, style)));
        foreach (var line in games.AsParallel().AsOrdered().WithDegreeOfParallelism(PlayedGames.AtOnce)
            .WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(game => Play(game.level, game.style)))
            Console.WriteLine(line);
    }

    static string Play(int level, Style style)
    {
        int passed = (level / 100 - 11) * 10 + level % 100 - 1;
        var (heroLevel, quality) = PlayedGames.Heroes(passed + 10 * difficulty);
        heroLevel = Math.Max(1, (int)Math.Round(style.Fed * heroLevel));
        bool begins = passed + difficulty == 0;
        var lineUp = $"lineup {string.Join(' ', style.Heroes)}";
        string[] words =
        [
            "unseen",
            .. begins ? Enumerable.Empty<string>() :
            [
                difficulty > 0 ? $"gm pass_level 1310_{difficulty}" : $"gm pass_level {(level % 100 == 1 ? level - 91 : level - 1)}",
                "learnt", lineUp, $"gm lvup_hero_max {heroLevel}", $"gm qualityup_hero_max {quality}",
                .. style.IsBare ? [] : Belongings(passed + 10 * difficulty).Select(science => $"gm town_institut_open_all {science}"),
                // Research that is given counts after the next sign-in.
                "restart", lineUp,
            ],
            // New players are already in the first level.
            .. Enumerable.Repeat<string[]>([$"enter {Shortcuts.LevelWords[difficulty]} {level}", $"play {style.Play}"], tries)
                .SelectMany(pair => pair).Skip(begins ? 1 : 0),
            "state",
        ];
        var said = PlayedGames.Play(words, level * MostTries + seed);
        var played = Result().Matches(said);
        var errors = Errors().Match(said).Groups[1].Value;
        var failed = said.Split('\n').FirstOrDefault(line => line.StartsWith("error"));
        double Mean(string group) =>
            played.Count == 0 ? 0 : played.Average(one => double.Parse(one.Groups[group].Value, CultureInfo.InvariantCulture));
        string[] lost = [.. played.SelectMany(one => one.Groups["lost"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .CountBy(int.Parse).OrderBy(round => round.Key).Select(round => $"{round.Key} ({round.Value})")];
        return $"{level} {style.Name,-25} level {heroLevel,2}: {played.Count(one => one.Groups["end"].Value == "won"),2} of {played.Count,2} won, {Mean("hearts"):0.0} hearts left, "
            + $"{Mean("seconds") / 60:0.0} min, fights of {Mean("short"):0} to {Mean("long"):0} s, "
            + (lost.Length > 0 ? $"hearts lost in rounds {string.Join(", ", lost)}, " : "") + $"{errors} errors {failed}";
    }

    /// <summary>
    /// Sciences that stand in for what gear, gods, treasures and research add to a team by then: a tenth of attack, magic and health
    /// for each chapter passed. The players of "./bench days" have as much.
    /// </summary>
    static IEnumerable<int> Belongings(int passed) =>
        from layer in Enumerable.Range(1, Math.Min(passed / 10, LayersOfResearch))
        from attribute in Enumerable.Range(1, 3)
        select 2000 + 10 * layer + attribute;

    const int LayersOfResearch = 4;

    [GeneratedRegex(@"ok (?<end>won|lost) \d+ in \d+ rounds and (?<seconds>\d+) s, hearts (?<hearts>\d+), fights of (?<short>\d+) to (?<long>\d+) s, lost rounds:(?<lost>[ \d]*)")]
    private static partial Regex Result();

    [GeneratedRegex("\"errors\":(\\d+)")]
    private static partial Regex Errors();
}
