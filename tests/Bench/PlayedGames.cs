using System.Diagnostics;

namespace Starstack.Bench;

/// <summary>Games played by commands of ./drive, each in a process of its own.</summary>
static class PlayedGames
{
    public const int AtOnce = 3;

    /// <summary>Hero level and quality step of most players, by levels passed. From one entry to the next, both grow evenly.</summary>
    static readonly (int Passed, double Level, double Quality)[] Usual = [(0, 1, 1), (9, 9, 4), (19, 20, 8), (29, 32, 11)];

    /// <summary>How strong most players' heroes are after this many levels. Beyond the last entry they grow on as before.</summary>
    public static (int Level, int Quality) Heroes(double passed)
    {
        int next = Math.Max(1, passed > Usual[^1].Passed ? Usual.Length - 1 : Array.FindIndex(Usual, point => point.Passed >= passed));
        var (from, to) = (Usual[next - 1], Usual[next]);
        double way = (passed - from.Passed) / (to.Passed - from.Passed);
        return ((int)Math.Round(from.Level + (to.Level - from.Level) * way), (int)(from.Quality + (to.Quality - from.Quality) * way));
    }

    /// <summary>Runs some commands, and returns all answers.</summary>
    public static string Play(IEnumerable<string> words, int seed)
    {
        var start = new ProcessStartInfo("dotnet",
            [Path.Combine(AppContext.BaseDirectory, "Starstack.Drive.dll"), "--language", "en", "--seed", $"{seed}"])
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
        return said;
    }
}
