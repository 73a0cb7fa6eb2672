namespace Starstack.Engine;

/// <summary>
/// One running game: the tree of scene objects, the clocks, the random sources and everything that moves with them.
/// <see cref="Step"/> is the only thing that lets time pass; drawing reads the tree and changes nothing. A stage needs
/// neither a window nor a sound device.
/// </summary>
public sealed class Stage : IDisposable
{
    static int runs;
    static Stage? current;

    /// <summary>The stage of the running game. Creating another one resets the statics that belong to a game.</summary>
    public static Stage Current => current ?? throw new InvalidOperationException("no game is running: create a Stage first");

    /// <summary>Counts the stages opened so far; statics that belong to a game are stamped with it (<see cref="PerRun{T}"/>).</summary>
    public static int Run => runs;

    readonly List<SceneObject> doomed = [];
    readonly Queue<Action> posted = new();
    readonly CallList frames = new(c => c.CallFrame());
    readonly List<Component> unstarted = [];
    Camera? mainCamera;
    int lastId = 1_000_000;

    public Stage(StageSettings? settings = null)
    {
        Settings = settings ?? new StageSettings();
        runs++;
        current = this;
        Clock = new Clock(Settings.Start);
        RulesRandom = new RandomSource(Settings.Seed);
        LooksRandom = new RandomSource(Settings.Seed);
        Log = new Log(Clock, Post);
        Preferences = new Preferences(Settings.SaveFolder, text => Log.WriteOnce(text, LogLevel.Error));
        Resources = new Resources(Settings.Assets);
        Templates = new Templates(this);
        Root = new SceneObject("", null).AsRoot();
        Input = new PointerInput(this);
        Device = Settings.Device;
    }

    public StageSettings Settings { get; }
    public Clock Clock { get; }

    /// <summary>
    /// The random numbers that decide what happens. Each fight gets a fresh source, so the same seed gives the same fight.
    /// </summary>
    public RandomSource RulesRandom { get; set; }

    /// <summary>The random numbers for looks and sounds. Using them never changes what happens.</summary>
    public RandomSource LooksRandom { get; }

    public Log Log { get; }
    public Preferences Preferences { get; }
    public Resources Resources { get; }
    public Templates Templates { get; }
    public PointerInput Input { get; }
    public SoundMixer Sound { get; } = new();
    public Device Device { get; }
    public Tweens Tweens { get; } = new();
    public Routines Routines { get; } = new();
    public Skeletons Skeletons { get; } = new();
    public Layouts Layouts { get; } = new();
    public Canvases Canvases { get; } = new();
    public Veil Veil { get; } = new();
    public Rays Rays { get; } = new();

    /// <summary>The camera that shows the world: the one on the object "MainCamera".</summary>
    public Camera? MainCamera => mainCamera.OrNone() ?? (mainCamera = Find("MainCamera")?.Get<Camera>());

    /// <summary>The invisible parent of everything at the top of the tree.</summary>
    public SceneObject Root { get; }

    /// <summary>Raised each frame after input and before all components, for the game's own timers.</summary>
    public event Action? Timers;

    /// <summary>Raised when the program's window is minimised (true) or restored (false).</summary>
    public event Action<bool>? Paused;

    /// <summary>
    /// Raised before the game ends, as the last chance to save. Later listeners come first, since they may rely on earlier ones.
    /// </summary>
    public event Action? Quitting;

    /// <summary>Runs one frame of the whole game. Only tests pass other lengths.</summary>
    public void Step(double seconds = Clock.FrameLength)
    {
        Log.MainThread = Environment.CurrentManagedThreadId;
        Clock.Advance(seconds);
        RunPosted();
        Input.Step();
        // Each on its own, so that one that fails doesn't stop the rest.
        foreach (var timer in Delegate.EnumerateInvocationList(Timers)) Guard(timer);
        Start();
        frames.Run();
        Routines.Step(Clock);
        Tweens.Step(Clock);
        Veil.Step(Clock);
        Skeletons.Step();
        ScrollArea.StepAll(this);
        Layouts.Settle();
        DestroyDoomed();
        Preferences.Step(Clock.RealTime);
    }

    /// <summary>Runs an action on the main thread at the start of the next frame. Safe from any thread.</summary>
    public void Post(Action action)
    {
        lock (posted) posted.Enqueue(action);
    }

    /// <summary>Runs code of the game; an error in it is logged with its place and ends that call, not the program.</summary>
    public void Guard(Action? call) => Guard(static call => call?.Invoke(), call);

    /// <inheritdoc cref="Guard(Action?)"/>
    /// <param name="at">The object whose code it is, for the message.</param>
    public void Guard<T>(Action<T> call, T value, SceneObject? at = null)
    {
        try
        {
            call(value);
        }
        catch (Exception error)
        {
            Log.Write(error, at?.Path);
        }
    }

    /// <summary>Whether something was posted that the next frame will run.</summary>
    public bool HasPosted
    {
        get
        {
            lock (posted) return posted.Count > 0;
        }
    }

    public void Pause(bool paused)
    {
        // A minimised window isn't told when the button is released.
        if (paused) Input.LetGo();
        foreach (var call in Delegate.EnumerateInvocationList(Paused)) Guard(call, paused);
    }

    /// <summary>Finds an object anywhere by its name or path, shown ones first.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? hidden = null;
        var cut = path.IndexOf('/');
        var first = cut < 0 ? path : path[..cut];
        foreach (var found in Root.Descendants())
        {
            if (found.Name != first) continue;
            var match = cut < 0 ? found : found.Find(path[(cut + 1)..]);
            if (match == null) continue;
            if (match.Shown) return match;
            hidden ??= match;
        }
        return hidden;
    }

    /// <summary>Finds the first component of a kind, shown ones first.</summary>
    public T? FindComponent<T>() where T : class
    {
        T? hidden = null;
        foreach (var node in Root.Descendants())
            if (node.Get<T>() is { } found)
            {
                if (node.Shown) return found;
                hidden ??= found;
            }
        return hidden;
    }

    /// <summary>Ends the game as a crash would: raises no <see cref="Quitting"/>, and saves nothing more.</summary>
    public void Kill()
    {
        Preferences.Detach();
        Quitting = null;
        Dispose();
    }

    public void Dispose()
    {
        if (current != this) return;
        foreach (var call in (Quitting?.GetInvocationList() ?? []).Reverse()) Guard((Action)call);
        foreach (var top in Root.Children.ToArray()) top.DestroyNow();
        Preferences.Save();
        Sound.Dispose();
        current = null;
    }

    /// <summary>Counts the objects hidden so far.</summary>
    internal int Hidings { get; set; }

    /// <summary>Counts the components shown so far.</summary>
    internal int Showings { get; set; }

    internal int NextId() => Interlocked.Increment(ref lastId);

    internal void Doom(SceneObject node) => doomed.Add(node);

    /// <summary>Registers a newly shown component for the frame calls that its class overrides.</summary>
    internal void Enlist(Component component)
    {
        var calls = ComponentCalls.Of(component.GetType());
        if (calls.Started && !component.Started) unstarted.Add(component);
        if (calls.Frame) frames.Add(component);
    }

    void Start()
    {
        // Starting one component may show others: they start in the same frame.
        for (int i = 0; i < unstarted.Count; i++)
            if (unstarted[i].Live) unstarted[i].RunStarted();
        unstarted.Clear();
    }

    /// <summary>Runs what was posted, as each frame does at its start. No time passes.</summary>
    public void RunPosted()
    {
        int count;
        lock (posted) count = posted.Count;
        for (; count > 0; count--)
        {
            Action action;
            lock (posted) action = posted.Dequeue();
            Guard(action);
        }
    }

    void DestroyDoomed()
    {
        for (int i = 0; i < doomed.Count; i++) doomed[i].DestroyNow();
        doomed.Clear();
    }
}

/// <summary>What a game is opened with. The defaults suit tests.</summary>
public sealed record StageSettings
{
    /// <summary>The folder of the game's content; if not given, found next to the program or above it.</summary>
    public string? Assets { get; init; }

    /// <summary>Where preferences and logs are kept; nothing is written when not given.</summary>
    public string? SaveFolder { get; init; }

    public int Seed { get; init; } = 1;

    /// <summary>The wall clock's reading at the first frame.</summary>
    public DateTimeOffset Start { get; init; } = DateTimeOffset.Now;

    public Device Device { get; init; } = new();
}
