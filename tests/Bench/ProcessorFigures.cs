using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Engine;
using Starstack.Game;

namespace Starstack.Bench;

/// <summary>What a frame costs without a graphics card: the time that all cores together take until the window shows it.</summary>
static class ProcessorFigures
{
    public static void Measure()
    {
        if (AreMeasuredElsewhere("processor")) return;
        using var game = FrameFigures.Home();
        using var window = new GameWindow(visible: false, unseen: (540, 960)); // as large as on a common display
        Console.WriteLine($"{"without a graphics card",-42}{"a frame",11}{"of one core at 60 fps",27}");
        Measure(window, "home", game.Stage);
        Measure(window, "home, while the player is idle", game.Stage, GameSession.IsCalm);
        FrameFigures.OwnHeroes(60, game.Stage);
        foreach (var screen in (ScreenName[])[UIModule.HeroListUI, UIModule.ShopPanel])
        {
            GameUIManager.Open(screen);
            Measure(window, screen.Name, game.Stage);
            GameUIManager.Close(screen);
        }
    }

    /// <summary>
    /// The graphics driver is chosen once for a whole process, and most figures need no drawing. Starts another process
    /// for those that do, and returns false in that one, which has to measure them.
    /// </summary>
    public static bool AreMeasuredElsewhere(string figures)
    {
        if (Environment.GetEnvironmentVariable("GALLIUM_NOOP") == null) return false;
        var start = new ProcessStartInfo(Environment.ProcessPath!, [figures]);
        start.Environment.Remove("GALLIUM_NOOP");
        start.Environment["LIBGL_ALWAYS_SOFTWARE"] = "1";
        using var other = Process.Start(start)!;
        other.WaitForExit();
        return true;
    }

    static void Measure(GameWindow window, string name, Stage stage, bool calm = false)
    {
        const int WarmUp = 200, Frames = 300;
        var before = TimeSpan.Zero;
        for (int i = 0; i < WarmUp + Frames; i++)
        {
            if (i == WarmUp) before = Taken();
            stage.Step();
            window.Show(stage, calm);
        }
        double each = (Taken() - before).TotalMilliseconds / Frames;
        Console.WriteLine($"{name,-42}{each,8:0.0} ms{each * 60 / 1000,26:0 %}");

        // The driver finishes its work only when the picture is read.
        TimeSpan Taken()
        {
            window.Read();
            return Process.GetCurrentProcess().TotalProcessorTime;
        }
    }
}
