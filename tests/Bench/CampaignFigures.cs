using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Tables;

namespace Starstack.Bench;

/// <summary>
/// Levels of the campaign, played many times with the heroes that players have by then: how often they are won, at what price
/// and how long they take. Each game is a process of its own, led by the words of ./drive.
/// </summary>
static partial class CampaignFigures
{
    const int AtOnce = 3, MostTries = 1000;

    /// <summary>How often each level is played.</summary>
    static int tries = 10;

    /// <summary>How somebody plays, and the part of the usual hero level that he has reached.</summary>
    sealed record Style(string Name, string Play, double Fed, int[] Heroes);

    static readonly int[] FirstHeroes = [1101, 1201, 1401, 1501, 1601];

    static readonly Style[] Styles =
    [
        new("careful", "careful", 1, FirstHeroes),
        new("careless", "careless", 1, FirstHeroes),
        new("careful, heroes half fed", "careful", 0.5, FirstHeroes),
    ];

    static readonly Style[] LineUps =
    [
        new("all melee", "careful", 1, [1101, 1201, 1202, 1301, 1501]),
        new("wall and guns", "careful", 1, [1201, 1202, 1401, 1601, 1602]),
        new("choir", "careful", 1, [1202, 1401, 1402, 1501, 1602]),
        new("tall cat", "careful", 1, [1104, 1201, 1301, 1502, 1602]),
        new("shooters alone", "careful", 1, [1401, 1402, 1501, 1601, 1602]),
        new("assassins", "careful", 1, [1101, 1104, 1301, 1302, 1501]),
    ];

    /// <summary>Hero level and quality step of most players, by levels passed; between them both grow evenly.</summary>
    static readonly (int Passed, double Level, double Quality)[] Usual = [(0, 1, 1), (9, 9, 4), (19, 20, 8), (29, 32, 11)];

    /// <param name="asked">Levels, or none for all; how often each is played; "careful" for such players alone, "lineups" for what other heroes make of them.</param>
    public static void Measure(string[] asked)
    {
        int[] numbers = [.. asked.Where(word => int.TryParse(word, out _)).Select(int.Parse)];
        int[] levels = [.. numbers.Where(number => number > MostTries)];
        tries = numbers.Where(number => number <= MostTries).LastOrDefault(tries);
        if (levels.Length == 0) levels = [.. from chapter in Enumerable.Range(11, 3) from number in Enumerable.Range(1, 10) select chapter * 100 + number];
        var styles = asked.Contains("lineups") ? LineUps : asked.Contains("careful") ? Styles[..1] : Styles;
        var games = levels.SelectMany(level => styles.Select(style => (level, style)));
        foreach (var line in games.AsParallel().AsOrdered().WithDegreeOfParallelism(AtOnce).WithMergeOptions(ParallelMergeOptions.NotBuffered).Select(game => Play(game.level, game.style)))
            Console.WriteLine(line);
    }

    static string Play(int level, Style style)
    {
        int passed = (level / 100 - 11) * 10 + level % 100 - 1;
        int heroLevel = Math.Max(1, (int)Math.Round(style.Fed * At(passed, point => point.Level))), quality = (int)At(passed, point => point.Quality);
        string[] words =
        [
            "event ModuleLoadingSucceed 20",
            // Whoever has passed nothing is in the first level already.
            .. passed == 0 ? Enumerable.Repeat($"play {style.Play}", 1) :
            [
                $"gm pass_level {(level % 100 == 1 ? level - 91 : level - 1)}", "learnt", $"lineup {string.Join(' ', style.Heroes)}",
                $"gm lvup_hero_max {heroLevel}", $"gm qualityup_hero_max {quality}",
                .. Enumerable.Repeat<string[]>([$"enter level {level}", $"play {style.Play}"], tries).SelectMany(pair => pair),
            ],
            "state",
        ];
        var start = new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "Starstack.Drive.dll"), "--language", "en", "--seed", $"{level}"])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
        };
        using var game = Process.Start(start)!;
        game.ErrorDataReceived += (_, _) => { };
        game.BeginErrorReadLine();
        game.StandardInput.Write(string.Join('\n', words));
        game.StandardInput.Close();
        var said = game.StandardOutput.ReadToEnd();
        game.WaitForExit();

        var played = Result().Matches(said);
        var errors = Errors().Match(said).Groups[1].Value;
        var failed = said.Split('\n').FirstOrDefault(line => line.StartsWith("error"));
        double Mean(string group) => played.Count == 0 ? 0 : played.Average(one => double.Parse(one.Groups[group].Value, CultureInfo.InvariantCulture));
        return $"{level} {style.Name,-25} level {heroLevel,2}: {played.Count(one => one.Groups["end"].Value == "won"),2} of {played.Count,2} won, {Mean("hearts"):0.0} hearts left, "
            + $"{Mean("seconds") / 60:0.0} min, fights of {Mean("short"):0} to {Mean("long"):0} s, {errors} errors {failed}";
    }

    static double At(int passed, Func<(int Passed, double Level, double Quality), double> value)
    {
        int next = Math.Max(1, Array.FindIndex(Usual, point => point.Passed >= passed));
        var (from, to) = (Usual[next - 1], Usual[next]);
        return value(from) + (value(to) - value(from)) * (passed - from.Passed) / (to.Passed - from.Passed);
    }

    [GeneratedRegex(@"ok (?<end>won|lost) \d+ in \d+ rounds and (?<seconds>\d+) s, hearts (?<hearts>\d+), fights of (?<short>\d+) to (?<long>\d+) s")]
    private static partial Regex Result();

    [GeneratedRegex("\"errors\":(\\d+)")]
    private static partial Regex Errors();
}
