using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Game;

try
{
    var arguments = new Arguments(args);
    return arguments.ServePort is { } port ? Serve(arguments, port) : Play(arguments);
}
catch (CannotStartException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}

// The player's program: a window, the machine's clock, and the game between them.
static int Play(Arguments arguments)
{
    const double longest = 0.25;
    var device = new DesktopDevice(DesktopFolders.InstallationId());
    using var game = new GameSession(arguments.Options with { Device = device });
    using var window = new GameWindow(visible: arguments.Display);
    using var sound = arguments.Display ? new SoundOutput(game.Stage) : null;
    // "first picture" and "home screen" are said for whoever measures the start.
    EventManager.AddListener(EventName.UIMainInit, _ => Console.Error.WriteLine("home screen"));
    if (arguments.Room is not { } room) game.Start();
    else if (!game.Show(room)) throw new CannotStartException($"There is no show room \"{room}\".");

    using var signals = new EndSignals(device.Quit);
    var clock = Stopwatch.StartNew();
    double last = 0, nextPicture = 0;
    while (window.Listen(game.Stage) && !device.Quitting)
    {
        game.Server?.Check();
        double now = clock.Elapsed.TotalSeconds, passed = now - last;
        last = now;
        // After a sleep of the machine the game goes on where it was; only the date has changed.
        if (passed > longest) game.Stage.Clock.Miss(passed - longest);
        game.Stage.Step(Math.Min(passed, longest));
        window.Show(game.Stage);
        if (game.Stage.Clock.Frame == 1)
        {
            Console.Error.WriteLine("first picture");
            if (arguments.Room == null) game.Server?.Start();
        }
        if (arguments.PictureFile is { } file && now >= nextPicture)
        {
            window.Save(file);
            nextPicture = now + 3;
        }
        double spare = 1.0 / device.TargetFrameRate - (clock.Elapsed.TotalSeconds - now);
        if (spare > 0.001) Thread.Sleep(TimeSpan.FromSeconds(spare));
    }
    return 0;
}

// The server alone, for games on this machine.
static int Serve(Arguments arguments, int port)
{
    using var end = new ManualResetEventSlim();
    using var signals = new EndSignals(end.Set);
    var saves = arguments.Options.SaveFolder ?? DesktopFolders.Saves;
    using var server = new LocalServer(() => LocalServer.SettingsFor(saves, arguments.Options, TimeProvider.System, Console.WriteLine), port);
    server.Start().GetAwaiter().GetResult();
    Console.WriteLine($"{server.Address} awaits games; Ctrl+C ends it");
    end.Wait();
    return 0;
}
