using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Drive;

namespace Starstack.Bench.Days;

/// <summary>
/// Lives of a simulated player: what they reached, lost, got to know and had left over, day by day, and in a table at the
/// end. Look there after changing what the game pays or asks for.
/// </summary>
static class DaysFigures
{
    const int Days = 30;

    static readonly string[] Seeds = ["1", "2", "3"];

    /// <param name="asked">For how many days, and with which seeds: several lives run side by side, three if no seed is named.</param>
    public static void Measure(string[] asked)
    {
        int days = asked.Length > 0 ? int.Parse(asked[0]) : Days;
        if (asked is [_, var seed]) Live(days, seed);
        else Compare([.. (asked.Length > 2 ? asked[1..] : Seeds).AsParallel().AsOrdered().WithDegreeOfParallelism(PlayedGames.AtOnce)
            .Select(seed => Start(days, seed))]);
    }

    static void Live(int days, string seed)
    {
        // A life is saved all the time, and memory is quicker than a disk.
        var folder = Path.Combine(Directory.Exists("/dev/shm") ? "/dev/shm" : Saves.Folder, $"starstack-life-{Environment.ProcessId}");
        try
        {
            using var driver = new Driver(new Arguments(["--language", "en", "--seed", seed, "--save", folder]));
            new Life(driver, Console.Out).Live(days);
        }
        finally
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Plays a life in a process of its own, which has room for just one game. Returns its table.</summary>
    static string[] Start(int days, string seed)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!, ["days", $"{days}", seed])
        {
            RedirectStandardOutput = true, RedirectStandardError = true,
        };
        using var life = Process.Start(start)!;
        List<string> errors = [];
        life.ErrorDataReceived += (_, line) => errors.Add(line.Data ?? "");
        life.BeginErrorReadLine();
        var said = life.StandardOutput.ReadToEnd();
        life.WaitForExit();
        if (life.ExitCode != 0)
            Console.Error.WriteLine(
                $"seed {seed} didn't finish:\n{string.Join("\n", errors.SkipWhile(line => !line.StartsWith("Unhandled")))}");
        Console.WriteLine($"seed {seed}\n{said}");
        return [.. said.Split('\n').Where(line => line.StartsWith('|'))];
    }

    /// <summary>Prints the tables of all lives side by side.</summary>
    static void Compare(string[][] lives)
    {
        var rows = lives.SelectMany(life => life.Select(row => row.Split('|')[1])).Distinct();
        foreach (var row in rows) Console.WriteLine($"|{row}|{string.Concat(lives.Select(life => (life.FirstOrDefault(line => line.Split('|')[1] == row)?.Split('|')[2] ?? " ") + "|"))}");
    }
}
