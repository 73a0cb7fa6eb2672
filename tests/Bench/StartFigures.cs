using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;
using Starstack.Engine;

namespace Starstack.Bench;

/// <summary>How soon the program shows its first picture, in fresh processes with warm caches.</summary>
static partial class StartFigures
{
    public static void Measure()
    {
        var program = Path.Combine(new Resources(null).Folder, "..", "src", "Desktop", "bin", "Release", "net10.0", "Starstack.Desktop");
        var saves = Directory.CreateTempSubdirectory("starstack-bench-").FullName;
        var times = new List<double>();
        for (int i = 0; i < 6; i++)
        {
            var start = new ProcessStartInfo(program, ["--no-display", "--save", saves]) { RedirectStandardError = true, RedirectStandardOutput = true };
            start.Environment.Remove("GALLIUM_NOOP");
            using var game = Process.Start(start)!;
            while (game.StandardError.ReadLine() is { } line)
                if (FirstPicture().Match(line) is { Success: true } found)
                {
                    times.Add(double.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture));
                    break;
                }
            game.Kill();
            game.WaitForExit();
        }
        Directory.Delete(saves, recursive: true);
        // The first one fills the caches.
        Console.WriteLine($"program start to first picture: {times.Skip(1).Order().ElementAt(2):0.00} s");
    }

    [GeneratedRegex(@"first picture ([\d.]+) s")]
    private static partial Regex FirstPicture();
}
