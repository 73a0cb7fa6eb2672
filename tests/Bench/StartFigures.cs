using System.Diagnostics;
using Starstack.Engine;

namespace Starstack.Bench;

/// <summary>How soon the program shows its first picture and the home screen, in fresh processes with warm caches.</summary>
static class StartFigures
{
    public static void Measure()
    {
        var program = Path.Combine(new Resources(null).Folder, "..", ".cache", "program", "Starstack.Desktop");
        var pictures = new List<double>();
        var homes = new List<double>();
        for (int i = 0; i < 6; i++)
        {
            var start = new ProcessStartInfo(program, ["--no-display", "--say-start", "--save", Saves.Folder])
            {
                RedirectStandardError = true, RedirectStandardOutput = true,
            };
            start.Environment.Remove("GALLIUM_NOOP");
            var clock = Stopwatch.StartNew();
            using var game = Process.Start(start)!;
            while (homes.Count <= i && game.StandardError.ReadLine() is { } line)
                if (line == "first picture") pictures.Add(clock.Elapsed.TotalSeconds);
                else if (line == "home screen") homes.Add(clock.Elapsed.TotalSeconds);
            game.Kill();
            game.WaitForExit();
        }
        // The first run fills the caches, so Median leaves it out.
        Console.WriteLine($"program start to first picture: {Median(pictures):0.00} s; to the home screen: {Median(homes):0.00} s");
    }

    static double Median(List<double> times) => times.Skip(1).Order().ElementAt(2);
}
