using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Drive;
using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Bench;

/// <summary>
/// How long the picture freezes when something is shown for the first time, without a graphics card, and how much memory all that
/// takes.
/// </summary>
static class StallFigures
{
    const int Width = 540, Height = 960;

    /// <summary>The first round compiles code and isn't counted; of the others the best counts, since the machine may be busy.</summary>
    const int Rounds = 3;

    static readonly (string Name, int Seconds, string[] Commands)[] Road =
    [
        ("home", 1, []), ("the door", 1, ["open CallMainPanel"]), ("ten knocks", 5, ["tap callCatHero/tenNumBtn"]),
        ("town", 1, ["open BuildTopPanel"]), ("tower", 1, ["open TowerPanel"]),
        ("a fight", 8, ["enter level 1205", "run 3", "fight careful"]), ("the next one", 8, ["decide won", "run 5", "fight careful"]),
    ];

    public static void Measure()
    {
        if (ProcessorFigures.AreMeasuredElsewhere("stalls")) return;
        Console.WriteLine($"{"first time shown, no graphics card",-42}{"longest frame",14}");
        var rounds = Enumerable.Range(0, Rounds).Select(_ => Play()).Skip(1).ToList();
        for (int i = 0; i < Road.Length; i++) Console.WriteLine($"{Road[i].Name,-42}{rounds.Min(round => round[i]),11:0} ms");
        Console.WriteLine($"{"memory at the end",-42}{Environment.WorkingSet >> 20,11} MB");
    }

    /// <summary>Goes through all parts of the road; returns the longest frame of each, in milliseconds.</summary>
    static double[] Play()
    {
        using var game = FrameFigures.Home();
        using var window = new GameWindow(visible: false);
        var painter = new Painter();
        // As the program does while the game loads.
        window.ExpectScreens(game.Stage);
        window.ExpectFights(game.Stage);
        for (int i = 0; i < Fight.Rate; i++)
        {
            window.Draw(new DrawList(), Width, Height);
            GameWindow.Sleep(Clock.FrameLength);
        }
        return [.. Road.Select(part =>
        {
            foreach (var command in part.Commands)
                if (game.Do(command) is var answer && !answer.StartsWith("ok")) throw new InvalidOperationException($"{command}: {answer}");
            return Enumerable.Range(0, part.Seconds * Fight.Rate).Max(_ =>
            {
                long start = Stopwatch.GetTimestamp();
                game.Stage.Step();
                window.Draw(painter.Paint(game.Stage), Width, Height);
                double worked = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                // Without a rest, the next frame would wait for those still being drawn.
                GameWindow.Sleep(Clock.FrameLength - worked / 1000);
                return worked;
            });
        })];
    }
}
