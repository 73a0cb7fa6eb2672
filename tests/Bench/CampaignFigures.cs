using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Drive;

namespace Starstack.Bench;

/// <summary>The first levels, played many times by new players, well and badly: how often they are won, and whether anything goes wrong.</summary>
static class CampaignFigures
{
    const int Players = 20, First = 1101, Last = 1105;

    public static void Measure()
    {
        foreach (var style in (string[])["careful", "careless"])
        {
            var games = Enumerable.Range(1, Players).Select(seed => Play(style, seed)).ToArray();
            Console.WriteLine($"{Players} {style} players; errors in their logs: {games.Sum(game => game.Errors)}");
            for (int level = First; level <= Last; level++)
            {
                var played = games.Select(game => game.Levels[level - First]).ToArray();
                Console.WriteLine($"  {level}: {played.Count(one => one.StartsWith("ok won")),2} won, {played.Count(one => one.StartsWith("error")),2} not ended; for example {played[0][3..]}");
            }
        }
    }

    static (string[] Levels, int Errors) Play(string style, int seed)
    {
        using var driver = new Driver(new Arguments(["--language", "en", "--seed", $"{seed}"]));
        driver.Do("event ModuleLoadingSucceed 20");
        var levels = Enumerable.Range(First, Last - First + 1).Select(level =>
        {
            // Whoever has lost a level sees the next one, too.
            if (level > First)
            {
                driver.Do($"gm pass_level {level - 1}");
                driver.Do($"enter level {level}");
            }
            return driver.Do($"play {style}");
        }).ToArray();
        return (levels, driver.Errors);
    }
}
