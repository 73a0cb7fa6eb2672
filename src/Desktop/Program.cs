using System.Diagnostics;
using Starstack.Desktop;

// The player's program: a window, the machine's clock, and the game between them.
try
{
    var arguments = new Arguments(args);
    var device = new DesktopDevice(DesktopFolders.InstallationId());
    using var window = new GameWindow(visible: arguments.Display);
    using var game = new GameSession(arguments.Options with { Device = device, SaveFolder = arguments.Options.SaveFolder ?? DesktopFolders.Saves });
    if (arguments.Room is { } room) game.Show(room);

    var clock = Stopwatch.StartNew();
    double last = 0, nextPicture = 2;
    while (window.Listen(game.Stage) && !device.Quitting)
    {
        double now = clock.Elapsed.TotalSeconds;
        // After a sleep of the machine the game goes on where it was.
        game.Stage.Step(Math.Min(now - last, 0.25));
        last = now;
        window.Show(game.Stage);
        if (arguments.PictureFile is { } file && now > nextPicture)
        {
            window.Save(file);
            nextPicture = now + 5;
        }
        double spare = 1.0 / device.TargetFrameRate - (clock.Elapsed.TotalSeconds - now);
        if (spare > 0.001) Thread.Sleep(TimeSpan.FromSeconds(spare));
    }
    return 0;
}
catch (PlatformNotSupportedException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
