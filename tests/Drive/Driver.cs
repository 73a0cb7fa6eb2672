using System.Numerics;
using System.Text.Json;
using Starstack.Desktop;
using Starstack.Engine;
using Starstack.Game;
using Starstack.Server;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>Plays the real game by text commands: taps reach it just as a finger's do, and time passes step by step.</summary>
sealed class Driver : IDisposable
{
    const double Frame = Clock.FrameLength;

    static readonly JsonSerializerOptions Readable =
        new() { Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    readonly Dictionary<string, Command> commands;
    readonly bool inWindow;

    /// <summary>A temporary folder of saves.</summary>
    readonly string? temporaryFolder;
    readonly GameWindow window;
    GameOptions options;
    GameSession game;
    bool begun;

    /// <summary>Whether the player is in the game, at home or in a level.</summary>
    bool entered;
    int formerErrors, givenUp, restarts;

    public Driver(Arguments arguments)
    {
        inWindow = arguments.Window;
        if (arguments.Options.SaveFolder == null) temporaryFolder = Directory.CreateTempSubdirectory("starstack-drive-").FullName;
        options = arguments.Options with
        {
            SaveFolder = arguments.Options.SaveFolder ?? temporaryFolder,
            DeveloperServer = true,
            // Each run covers the same hours. Another server has its own time, and rejects games whose clock is wrong.
            Start = arguments.Options.ServerUrl == null ? new DateTimeOffset(2026, 12, 24, 10, 0, 0, TimeSpan.Zero) : DateTimeOffset.Now,
        };
        window = new GameWindow(visible: inWindow);
        game = new GameSession(options);
        commands = Commands(new Shortcuts(this));
    }

    public Stage Stage => game.Stage;

    Dictionary<string, Command> Commands(Shortcuts shortcuts) => new()
    {
        ["show"] = new("TEMPLATE", "shows just this template, on an empty stage", Show, Need.Nothing),
        ["open"] = new("CLASS [DATA]", "opens a screen, once the player is home; DATA is a number, a text, or JSON for a record",
            OpenScreen, Need.Player),
        ["run"] = new("SECONDS", "lets game time pass, as fast as the machine can",
            words => { Run(words.Number(0)); return $"{Stage.Clock.RealTime:0.00}"; }),
        ["wait"] = new("PATH [SECONDS]", "waits until a node is shown and can be pressed; gives up after SECONDS, or 60", Wait),
        ["event"] = new("NAME [SECONDS]", "waits until an event is raised; gives up after SECONDS, or 60", WaitForEvent),
        ["tap"] = new("PATH | X,Y", "presses a node or a point briefly", words => Press(words.All, 0.05)),
        ["hold"] = new("PATH SECONDS", "presses for that long", words => Press(words[0], words.Number(1))),
        ["drag"] = new("PATH PATH", "drags from one node or point to another",
            words => Drag(Finger.Place(Stage, words[0]), Finger.Place(Stage, words[1]))),
        ["quick"] = new("PATH [PATH]", "presses twice in quick succession, the second time at the second PATH if given",
            words => { Click(words[0]); Click(words[words.Count - 1]); Run(0.1); }),
        ["press"] = new("PATH", "puts a finger down and leaves it there",
            words => { Stage.Input.Press(Finger.Place(Stage, words.All)); Run(2 * Frame); }),
        ["move"] = new("PATH", "moves that finger to another place", words => Move(Stage.Input.Position, Finger.Place(Stage, words.All))),
        ["release"] = new("", "lifts that finger", _ => { Stage.Input.Release(Stage.Input.Position); Run(2 * Frame); }),
        ["wheel"] = new("STEPS", "turns the mouse wheel where the pointer is",
            words => { Stage.Input.Scroll((float)words.Number(0)); Run(0.1); }),
        ["pinch"] = new("FACTOR", "moves two fingers apart by this factor, or together if it is below 1",
            words => Pinch((float)words.Number(0))),
        ["type"] = new("TEXT", "types into the field that has the focus", Type),
        ["text"] = new("PATH", "prints the text of a node", words => Text(words.All)),
        ["says"] = new("PATH TEXT", "fails unless the node's text contains TEXT", Says),
        ["tree"] = new("[PATH [DEPTH]]", "lists the shown nodes with their places and texts; a PATH may be just the end of a node's path",
            words => "\n" + NodePath.Tree(words.Count > 0 ? NodePath.Find(Stage, words[0]) : Stage.Root, (int)words.Number(1, 99))),
        ["board"] = new("",
            "lists the units and gear on the board; their PATH is @ginger*2, @ginger[2], @1101 or @bell-charm-1, that of a tile @9,3",
            _ => "\n" + BoardPlace.List()),
        ["shot"] = new("[FILE]",
            "saves a picture of the current frame; without FILE, in the save folder, which is kept only with --save", Shot),
        ["state"] = new("", "prints the state of the game as one line of JSON", _ => State()),
        ["away"] = new("SECONDS", "minimises the window for that long",
            words => { Stage.Pause(true); Run(words.Number(0)); Stage.Pause(false); Run(0.1); }),
        ["sleep"] = new("[HOURS]",
            "puts the machine to sleep for that long, and the game with it; without HOURS, until ten seconds before midnight",
            words => Stage.Clock.Miss(words.Count > 0
                ? words.Number(0) * 3600 : Math.Max(0, 24 * 3600 - 10 - Stage.Clock.Now.TimeOfDay.TotalSeconds))),
        ["speak"] = new("zh | tw | en", "switches the language while the game runs",
            words => LanguageToggle.Choose(Enum.TryParse(words[0], out langageType language)
                ? language : throw new DriveException($"the language has to be zh, tw or en, not \"{words[0]}\""))),
        ["server"] = new("start | kill | hold [OPERATION] | release",
            "starts or kills the game's server; hold keeps back its answers to an operation, or to all, until release", Server),
        ["gm"] = new("COMMAND [NUMBERS]", "sends the server a developers' command: gm add_item 21001_500, gm pass_level 1105, gm day_reset",
            shortcuts.Order, Need.Player),
        ["enter"] = new("KIND ID [ROUND]",
            "starts a level, even one the player can't reach yet, at its first round or a later one; KIND is level, elite, master, dailyCopy, tower, temple or another LevelType",
            shortcuts.Enter, Need.Player),
        ["lineup"] = new("HEROES", "takes these heroes into the next levels, and gives the player those that are missing",
            shortcuts.LineUp, Need.Player),
        ["stars"] = new("", "hands out the stars for the tower's next floor, first to the heroes that it helps",
            _ => Shortcuts.HandOutStars(), Need.Player),
        ["unseen"] = new("", "plays fights for their result alone, from the next one on, which is faster", _ => { Picture.Off = true; }),
        ["play"] = new("careful | careless", "plays the current level until it is won or lost, or a walk until its food runs out",
            words => HorizontalLevelManager.IsThere
                ? new WalkPlayer(this, words[0] == "careful").Play()
                : new BoardPlayer(this, words[0] == "careful").Play(),
            Need.Player),
        ["fight"] = new("careful | careless", "prepares the next round of a level and starts its fight; watch it with run and shot",
            words => new BoardPlayer(this, words[0] == "careful").Begin(), Need.Player),
        ["decide"] = new("won | lost", "ends the current fight", Shortcuts.Decide),
        ["learnt"] = new("", "ends all lessons and counts the starter pack as offered, as for an experienced player",
            _ => Shortcuts.Learn(), Need.Player),
        ["monkey"] = new("THINGS",
            "does that many random things, the same ones for the same --seed, and reports the first fault with what led to it",
            words => new Monkey(this, options.Seed).Play((int)words.Number(0)), Need.Player),
        ["restart"] = new("[HOURS]", "ends the game as a power cut would, and starts it again, HOURS later if given",
            words => Restart(kill: true, words.Number(0, 0)), Need.Nothing),
        ["quit"] = new("", "ends this program", _ => { }, Need.Nothing),
        ["help"] = new("", "prints this list",
            _ => "\n" + string.Join("\n", commands!.Select(c => $"{c.Key + " " + c.Value.Usage,-50} {c.Value.Does}")), Need.Nothing),
    };

    public string Do(string line)
    {
        int cut = line.IndexOf(' ');
        var name = cut < 0 ? line : line[..cut];
        try
        {
            if (!commands.TryGetValue(name, out var command)) throw new DriveException($"there is no command \"{name}\"; help lists all");
            if (command.Need != Need.Nothing && !begun) Begin();
            if (command.Need == Need.Player)
                Until(() => entered, 60, () => "the player isn't in the game yet (with --developer, sign in first)");
            var answer = command.Run(new Words(cut < 0 ? "" : line[(cut + 1)..].Trim()));
            AwaitAnswers();
            return $"ok {answer}".TrimEnd();
        }
        catch (DriveException problem)
        {
            return $"error {problem.Message}";
        }
    }

    public void Dispose()
    {
        game.Dispose();
        window.Dispose();
        if (temporaryFolder != null) Directory.Delete(temporaryFolder, recursive: true);
    }

    void Begin()
    {
        begun = true;
        game.Server?.Start().GetAwaiter().GetResult();
        game.Start();
        EventName.ModuleLoadingSucceed.Hear(() => entered = true);
    }

    /// <summary>Ends the game, and opens it again with the same saves, some hours later if asked.</summary>
    void Restart(bool kill, double hoursAway = 0)
    {
        formerErrors += Stage.Log.Errors;
        options = options with { Start = Stage.Clock.Now.AddHours(hoursAway) };
        if (kill) game.Kill();
        else game.Dispose();
        // With the same seed every day would be alike.
        game = new GameSession(options with { Seed = options.Seed + 1000 * ++restarts });
        begun = entered = false;
        givenUp = 0;
    }

    string Show(Words words)
    {
        Restart(kill: false);
        begun = true;
        if (!game.Show(words.All)) throw new DriveException($"there is no template \"{words.All}\"");
        Run(0.5);
        return words.All;
    }

    string OpenScreen(Words words)
    {
        var screen = UIModule.Find(words[0]) ?? throw new DriveException($"{nameof(UIModule)} has no screen \"{words[0]}\"");
        Until(() => GameGlobalVar.instance.worldState == WorldState.MainCity, 60,
            () => "the player isn't home (newcomers get there with \"gm pass_level 1208\", \"restart\" and \"learnt\")");
        try
        {
            GameUIManager.Open(screen, OpenData(screen, words.Rest));
        }
        catch (Exception problem)
        {
            throw new DriveException($"{screen} can't be opened with this DATA (EveryScreenTests has examples): {problem.Message}");
        }
        Run(0.5);
        return screen.Name;
    }

    /// <summary>Reads DATA as the type that the screen's class declares, or else as a number or a text.</summary>
    static object? OpenData(ScreenName screen, string text) =>
        text.Length == 0 ? null
        : screen.Data is { } record && record != typeof(string) ? Json.Read(text, record)
        : int.TryParse(text, out int number) ? number : text;

    /// <summary>The game's own server, while it runs.</summary>
    public GameServer? GameServer => game.Server?.Running;

    /// <summary>Errors in the log so far.</summary>
    public int Errors => formerErrors + Stage.Log.Errors;

    /// <summary>Seconds since the game began.</summary>
    public double Time => Stage.Clock.RealTime;

    public bool CanTouch(string path) => Touchable(path) != null;

    /// <summary>Presses the node of a path, if a finger can.</summary>
    public bool Touch(string path)
    {
        if (Touchable(path) is not { } node) return false;
        Press(Finger.Middle(node));
        return true;
    }

    /// <summary>The node of a path, if it is shown and a finger can reach it.</summary>
    SceneObject? Touchable(string path) => Shown(path) is { } node && Finger.Hindrance(node) == null ? node : null;

    public SceneObject? Shown(string path) => NodePath.Match(Stage, path) is [var node] ? node : null;

    public void Run(double seconds)
    {
        for (double done = 0; done < seconds - 1e-9; done += Frame) Step();
    }

    void Step()
    {
        AwaitAnswers();
        Stage.Step();
        if (!inWindow) return;
        window.Listen(Stage);
        window.Show(Stage);
        Thread.Sleep(TimeSpan.FromSeconds(Frame));
    }

    /// <summary>
    /// Waits for answers without letting game time pass, or a fast machine would play far ahead of the servers. It doesn't wait
    /// for those held back on purpose, and only once for one that never comes. That wait is long: a machine that runs all tests
    /// at once can take a minute, and without the answer the game would run through all the seconds that a play allows.
    /// </summary>
    void AwaitAnswers()
    {
        const int Patience = 120_000;
        int Owed() =>
            GameNetWork.instance.Unanswered + GameHttpManager.Instance.UnderWay
                - (game.Server?.HeldBack.Count(GameNetWork.instance.IsUnanswered) ?? 0);
        if (!GameHttpManager.Exists) return;
        givenUp = Math.Min(givenUp, Owed());
        var patience = System.Diagnostics.Stopwatch.StartNew();
        while (Owed() > givenUp)
        {
            // All in one frame: spread over several, they would depend on the machine.
            Stage.RunPosted();
            if (patience.ElapsedMilliseconds > Patience)
            {
                givenUp = Owed();
                Console.Error.WriteLine($"{Time:0.00} {givenUp} answers never came; the game goes on without them");
            }
            Thread.Sleep(0);
        }
    }

    /// <summary>Steps until a condition holds; says how long that took.</summary>
    string Until(Func<bool> done, double seconds, Func<string> otherwise)
    {
        for (double waited = 0; waited < seconds; waited += Frame)
        {
            if (done()) return $"{waited:0.00}";
            Step();
        }
        throw new DriveException($"gave up after {seconds} s: {otherwise()}");
    }

    string Wait(Words words)
    {
        var path = words[0];
        var waited = Until(() => CanTouch(path), words.Number(1, 60),
            () => NodePath.Match(Stage, path) is [var node]
                ? $"{path} {Finger.Hindrance(node)}" : $"no node \"{path}\" is shown, or several are");
        // Players don't press what they have only just seen.
        Run(Attention.Noticing);
        return waited;
    }

    string WaitForEvent(Words words)
    {
        bool raised = false;
        void Hear(object? _) => raised = true;
        // An event's name in code may differ from the bus's: both are understood.
        var name = typeof(EventName).GetField(words[0])?.GetValue(null) is GameEvent known ? known.Name : words[0];
        EventManager.AddListener(name, Hear);
        try
        {
            return Until(() => raised, words.Number(1, 60), () => $"the event {name} wasn't raised");
        }
        finally
        {
            EventManager.RemoveListener(name, Hear);
        }
    }

    void Press(string place, double seconds) => Press(Finger.Place(Stage, place), seconds);

    public void Press(Vector2 at, double seconds = 0.05)
    {
        Stage.Input.Press(at);
        Run(Math.Max(seconds, 2 * Frame));
        Stage.Input.Release(at);
        Run(0.1);
    }

    /// <summary>Presses for as short a time as possible.</summary>
    void Click(string place)
    {
        var at = Finger.Place(Stage, place);
        Stage.Input.Press(at);
        Step();
        Stage.Input.Release(at);
        Step();
    }

    public void Drag(Vector2 from, Vector2 to)
    {
        Stage.Input.Press(from);
        Step();
        Move(from, to);
        Run(0.1);
        Stage.Input.Release(to);
        Run(0.1);
    }

    void Move(Vector2 from, Vector2 to)
    {
        const int steps = 20;
        for (int i = 1; i <= steps; i++)
        {
            Stage.Input.Move(Vector2.Lerp(from, to, i / (float)steps));
            Step();
        }
    }

    void Pinch(float factor)
    {
        const int steps = 10;
        const float apart = 200;
        for (int i = 0; i <= steps; i++) Touch(apart * (1 + (factor - 1) * i / steps), i == 0 ? TouchPhase.Began : TouchPhase.Moved);
        Touch(apart * factor, TouchPhase.Ended);
        Stage.Input.Touches = [];
        Run(0.1);

        void Touch(float distance, TouchPhase phase)
        {
            var half = new Vector2(distance / 2, 0);
            Stage.Input.Touches = [new(1, Camera.Frame / 2 - half, phase), new(2, Camera.Frame / 2 + half, phase)];
            Step();
        }
    }

    string Shot(Words words)
    {
        var file = words.Count > 0 ? words.All : Path.Combine(Directory.CreateDirectory(options.SaveFolder!).FullName, "shot.png");
        try
        {
            window.SaveAfresh(Stage, file);
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            throw new DriveException(problem.Message);
        }
        return file;
    }

    void Type(Words words)
    {
        if (Stage.Input.Focus == null) throw new DriveException("no text field has the focus; tap one first");
        Stage.Input.Type(words.All);
        Run(0.1);
    }

    string Says(Words words)
    {
        var text = Text(words[0]);
        return text.Contains(words[1]) ? text : throw new DriveException($"the text of {words[0]} is \"{text}\"");
    }

    string Text(string path) =>
        NodePath.Find(Stage, path).GetInChildren<Label>()?.Text ?? throw new DriveException($"{path} shows no text");

    string Server(Words words)
    {
        var server = game.Server ?? throw new DriveException("this works only without --server");
        switch (words[0])
        {
            case "start": server.Start().GetAwaiter().GetResult(); break;
            case "kill":
                server.Stop();
                // Wait, or the machine decides when the game notices.
                for (; GameNetWork.instance.IsOpen; Thread.Sleep(0)) Stage.RunPosted();
                break;
            case "release": server.Release(); break;
            case "hold":
                var held = Protocol.Operations.Where(one => words.Count == 1 || one.Name == words[1]).ToList();
                if (held.Count == 0) throw new DriveException($"there is no operation \"{words[1]}\"; Protocol.cs lists all");
                held.ForEach(one => server.Hold(one.Module, one.Operation));
                break;
            default: throw new DriveException($"server takes start, kill, hold or release, not \"{words[0]}\"");
        }
        return "";
    }

    string State()
    {
        return JsonSerializer.Serialize(new
        {
            frame = Stage.Clock.Frame, errors = Errors, role = Player.roleId, name = Player.PlayerName,
            level = Player.playerExp.Lv, gold = Player.roleInfo.gold, diamonds = Player.roleInfo.diamond, stamina = Player.roleInfo.stamina,
            round = $"{GameGlobalVar.instance.roundState}", won = Levels.finishLevelId, world = $"{GameGlobalVar.instance.worldState}",
            screen = GameUIManager.Shown.LastOrDefault()?.Name, screens = GameUIManager.Shown.Select(screen => screen.Name),
        }, Readable);
    }
}
