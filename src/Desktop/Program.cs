using System.Diagnostics;
using Starstack.Desktop;
using Starstack.Engine;
using Starstack.Game;

bool display = false;
try
{
    var arguments = new Arguments(args);
    if (arguments.ServePort is { } port) return Serve(arguments, port);
    display = arguments.Display;
    return Play(arguments);
}
catch (Exception problem) when (problem is CannotStartException or IOException or UnauthorizedAccessException)
{
    Print(Console.Error, problem.Message);
    // Players who start the game by its icon see no console.
    if (display) GameWindow.ShowMessage($"游戏无法启动。\nThe game can't start.\n\n{problem.Message}");
    return 1;
}
catch (DllNotFoundException problem)
{
    // There is no message box either: it needs the same library.
    Print(Console.Error, $"The game can't start on this system. On Linux it needs one that is as new as Debian 12 or Ubuntu 22.04.\n\n{problem.Message}");
    return 1;
}

// The player's program: a window, the machine's clock, and the game between them.
static int Play(Arguments arguments)
{
    // Most of the first picture lies on these pages, and reading them takes as long as the rest of the start.
    new Resources(null).ReadAhead(["places/loading", "controls/window"], ["ginger"]);
    var device = new DesktopDevice(DesktopFolders.InstallationId(arguments.Options.Saves));
    // The window takes as long as the game to be ready, and only the main thread may open it.
    var opening = Task.Run(() => Begin(arguments, device));
    using var window =
        new GameWindow(arguments.Display, place: arguments.Display ? new(DesktopFolders.WindowIn(arguments.Options.Saves)) : null);
    using var game = opening.GetAwaiter().GetResult();
    if (game.Stage.Resources.Sprite("window/cat") is { } cat) window.SetIcon(cat.Texture);
    using var sound = arguments.Display ? new SoundOutput(game.Stage) : null;
    if (sound != null) window.SoundDeviceAdded += sound.OnDeviceAdded;
    using var signals = new EndSignals(device.Quit);
    // The home screen waits for the server, which starts alongside the first picture unless they would share a single core.
    var server = arguments.Room == null ? game.Server : null;
    if (Environment.ProcessorCount > 1) server?.Start();
    window.Show(game.Stage);
    if (arguments.SaysStart) game.Stage.Log.Print("first picture");
    window.ExpectScreens(game.Stage);
    EventName.UIMainInit.Hear(() => window.ExpectFights(game.Stage));
    server?.Start();

    var clock = Stopwatch.StartNew();
    double last = 0, nextPicture = 0;
    var pace = new Pace();
    window.Moving += Go;
    while (!device.Quitting)
    {
        // Nothing changes between two frames, so there is nothing to draw either.
        GameWindow.Sleep(pace.Left - (clock.Elapsed.TotalSeconds - last));
        if (!window.Listen(game.Stage)) break;
        Go();
    }
    return 0;

    void Go()
    {
        double now = clock.Elapsed.TotalSeconds, passed = now - last;
        last = now;
        // Nothing may happen unseen: everything waits until the player is back.
        if (window.Minimized) return;
        game.CheckServer();
        for (int due = pace.Take(passed); due > 0; due--) game.Stage.Step();
        window.Show(game.Stage, GameSession.IsCalm);
        // After a stall or a sleep of the machine the game goes on where it was; only its date catches up.
        double missed = (DateTimeOffset.Now - game.Stage.Clock.Now).TotalSeconds;
        if (missed > 1) game.Stage.Clock.Miss(missed);
        if (arguments.PictureFile is { } file && now >= nextPicture)
        {
            window.SaveAfresh(game.Stage, file); // the one just shown may be smaller: it fits the window
            nextPicture = now + 3;
        }
    }
}

// A game after its first step.
static GameSession Begin(Arguments arguments, DesktopDevice device)
{
    var game = new GameSession(arguments.Options with { Device = device });
    if (arguments.SaysStart) EventName.UIMainInit.Hear(() => game.Stage.Log.Print("home screen"));
    if (arguments.Room is not { } room) game.Start();
    else if (!game.Show(room)) throw new CannotStartException($"There is no show room \"{room}\".");
    game.Stage.Step();
    return game;
}

// The server alone, for games on this machine.
static int Serve(Arguments arguments, int port)
{
    using var end = new ManualResetEventSlim();
    using var signals = new EndSignals(end.Set);
    using var server = new LocalServer(() => LocalServer.SettingsFor(arguments.Options, TimeProvider.System, Console.WriteLine),
        trouble => Print(Console.Error, trouble.ToString()), port);
    server.Start().GetAwaiter().GetResult();
    Print(Console.Out, $"The server runs at {server.Address}; Ctrl+C stops it");
    end.Wait();
    return 0;
}

// A full disk or a closed terminal takes no lines; everything goes on without them.
static void Print(TextWriter to, string line)
{
    try
    {
        to.WriteLine(line);
    }
    catch (IOException) { }
}
