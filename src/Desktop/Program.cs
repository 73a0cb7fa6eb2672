using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Engine;
using Starstack.Game;

Action<string> tell = Console.Error.WriteLine;
try
{
    var arguments = new Arguments(args);
    if (arguments.ServePort is { } port) return Serve(arguments, port);
    // Who starts the game by its icon reads nothing but windows.
    if (arguments.Display) tell += GameWindow.Tell;
    return Play(arguments, tell);
}
catch (CannotStartException problem)
{
    tell(problem.Message);
    return 1;
}
catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
{
    tell($"游戏无法启动。\nThe game can't start: {problem.Message}");
    return 1;
}

// The player's program: a window, the machine's clock, and the game between them.
static int Play(Arguments arguments, Action<string> tell)
{
    var device = new DesktopDevice(DesktopFolders.InstallationId());
    using var game = new GameSession(arguments.Options with { Device = device, Tell = tell });
    using var window = new GameWindow(visible: arguments.Display);
    using var sound = arguments.Display ? new SoundOutput(game.Stage) : null;
    // "first picture" and "home screen" are said for whoever measures the start.
    EventManager.AddListener(EventName.UIMainInit, _ => game.Stage.Log.Print("home screen"));
    if (arguments.Room is not { } room) game.Start();
    else if (!game.Show(room)) throw new CannotStartException($"There is no show room \"{room}\".");

    using var signals = new EndSignals(device.Quit);
    game.Stage.Step();
    window.Show(game.Stage);
    game.Stage.Log.Print("first picture");
    if (arguments.Room == null) game.Server?.Start();

    var clock = Stopwatch.StartNew();
    double last = 0, nextPicture = 0;
    var pace = new Pace();
    while (!device.Quitting)
    {
        // Nothing changes between two frames, so there is nothing to draw either.
        GameWindow.Rest(pace.Left - (clock.Elapsed.TotalSeconds - last));
        if (!window.Listen(game.Stage)) break;
        game.Server?.Check();
        double now = clock.Elapsed.TotalSeconds;
        for (int due = pace.Take(now - last); due > 0; due--) game.Stage.Step();
        last = now;
        window.Show(game.Stage);
        // After a stall or a sleep of the machine the game goes on where it was; only its date follows.
        double missed = (DateTimeOffset.Now - game.Stage.Clock.Now).TotalSeconds;
        if (missed > 1) game.Stage.Clock.Miss(missed);
        if (arguments.PictureFile is { } file && now >= nextPicture)
        {
            window.Save(file);
            nextPicture = now + 3;
        }
    }
    return 0;
}

// The server alone, for games on this machine.
static int Serve(Arguments arguments, int port)
{
    using var end = new ManualResetEventSlim();
    using var signals = new EndSignals(end.Set);
    var saves = arguments.Options.SaveFolder ?? DesktopFolders.Saves;
    using var server = new LocalServer(() => LocalServer.SettingsFor(saves, arguments.Options, TimeProvider.System, Console.WriteLine), Console.Error.WriteLine, port);
    server.Start().GetAwaiter().GetResult();
    Console.WriteLine($"{server.Address} awaits games; Ctrl+C ends it");
    end.Wait();
    return 0;
}
