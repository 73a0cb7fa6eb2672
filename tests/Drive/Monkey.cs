using Starstack.Engine;
using Starstack.Game;
using Starstack.Tables;

namespace Starstack.Drive;

/// <summary>
/// Plays at random: touches whatever there is, twice and too early, and loses connections, hours and power on the way. Now and then
/// it has to find its way home, and own the same things after a restart. It acts only by commands of ./drive, drawn from one seed.
/// </summary>
sealed class Monkey
{
    const int BetweenChecks = 200, Patience = 400;

    /// <summary>How many commands a fault lists. Its cause may lie before the last check.</summary>
    const int Remembered = 2 * BetweenChecks;

    /// <summary>Parts of the names of buttons that lead on or out.</summary>
    static readonly string[] WaysOut = ["close", "back", "return", "sure", "cancel", "leave", "exit", "quit", "disregard", "cover",
        "blackbg", "mask", "guide", "skip", "ok", "yes", "continue", "home", "login", "connect", "pause", "fight", "jump", "itemnode"];

    /// <summary>Where most windows close, and the tab that leads home.</summary>
    static readonly string[] Margins = ["540,30", "20,960", "1060,960", "540,1600", "540,1890"];

    /// <summary>What may show at home. A lesson goes on there by itself.</summary>
    static readonly ScreenName[] Home = [UIModule.MainTabBarPanel, UIModule.MainlevelsUI, UIModule.GuidePanel, UIModule.ShowTextPanel];

    /// <summary>Ways to places that it would hardly find by itself. The levels begin at a round with an offer before it.</summary>
    static readonly string[][] Remote =
    [
        ["open TechInstitutePanel 31"], ["open BountyHallPanel"], ["open ArtifactPanel"], ["open HeroEquipmentWorkshopPanel"],
        ["enter level 1107 4"], ["enter elite 1206 4"], ["enter dailyCopy 1001"], ["enter tower 7"], ["enter temple 101"],
        ["open MainArenaPanel", "tap challengeBtn", "run 1", "tap btnChallenge[1]", "run 3"],
        ["open LevelExpeditionReadyPannel", "tap entry/fightBtn", "run 3"],
    ];

    readonly Driver driver;
    readonly int seed;
    readonly Random random;

    /// <summary>Newcomers see only a third of the screens, so only every other seed is one.</summary>
    readonly bool ownsAll;

    /// <summary>What it does, and at what relative rate.</summary>
    readonly (int Often, Action Do)[] habits;

    /// <summary>How often each kind of thing was touched: what is new is more interesting.</summary>
    readonly Dictionary<string, int> touched = [];
    readonly Queue<string> last = [];
    readonly HashSet<ScreenName> seen = [];
    int done;

    public Monkey(Driver driver, int seed)
    {
        (this.driver, this.seed, random, ownsAll) = (driver, seed, new Random(seed), seed % 2 == 0);
        habits =
        [
            (440, () => Do($"tap {Thing()}")),
            (80, () => Do($"quick {Thing()}")),
            (50, () => Do($"quick {Thing()} {Thing()}")),
            (30, () => Do($"hold {Thing()} {Seconds(3)}")),
            (70, () => Do($"drag {Thing()} {Thing()}")),
            (40, () => Do($"drag {Thing()} {Point()}")),
            (30, () => Do($"tap {Point()}")),
            (40, () => Do($"tap {WayOut()}")),
            (120, () => Do($"tap {Any(Margins)}")),
            (4, LeaveFinger),
            (4, () => Do($"wheel {random.Next(-5, 6)}")),
            (3, () => Do($"pinch {Seconds(2)}")),
            (4, () => Do("type Mio 喵 <b>x</b> 12345678901234567890")),
            (50, () => Do($"run {Seconds(8)}")),
            (4, () => Do($"run {random.Next(30, 200)}")),
            (4, () => Do($"away {random.Next(1, 60)}")),
            (8, () => Do($"speak {Any(["zh", "tw", "en"])}")),
            (8, () => Do($"decide {Any(["won", "won", "lost"])}")),
            (10, LoseServer),
            (20, MissAnswers),
            (5, () => Do($"restart {Any([0, random.Next(1, 40)])}")),
            (3, PassMidnight),
            (30, LeaveHalfway),
        ];
    }

    /// <summary>Does this many things, and returns which screens it saw. The first fault ends it, with the last things it did.</summary>
    public string Play(int things)
    {
        if (ownsAll) GetEverything();
        for (done = 1; done <= things; done++)
        {
            Act();
            if (done % BetweenChecks != 0) continue;
            Check();
            if (ownsAll) GoFar();
        }
        return $"{things} things on {seen.Count} screens: {string.Join(", ", seen)}";
    }

    void Act()
    {
        if (State.worldState == WorldState.Combine && random.Next(3) == 0) PrepareFight();
        else Draw(habits, habit => habit.Often).Do();
        if (random.Next(3) == 0) LetTimePass();
    }

    void GetEverything()
    {
        const int plenty = 100_000, pieces = 3;
        foreach (var row in item.All.Where(row => row.type < ItemTypes.FightGear))
            Do($"gm add_item {row.id}_{(row.max_stack == 1 ? pieces : plenty)}");
        Do($"gm pass_level {level.All[^1].id}_2_0_3");
        Do("gm open_function");
        // Strong enough for the later rounds, and just short of a breakthrough and a new quality colour.
        Do("gm lvup_hero_max 39");
        Do("gm qualityup_hero_max 9");
        foreach (var house in town.All) Do($"gm town_set_building {house.id}_5");
        Do("learnt");
        Do("restart");
        Do("run 8");
    }

    void Do(string line)
    {
        last.Enqueue($"{line,-30} {string.Join(", ", line.Split(' ').Where(word => word.Contains(',')).Select(point => Finger.Top(driver.Stage, point)?.Path))}");
        if (last.Count > Remembered) last.Dequeue();
        int errors = driver.Errors;
        driver.Do(line);
        seen.UnionWith(GameUIManager.Shown);
        if (driver.Errors > errors) throw Fault("an error was logged");
    }

    DriveException Fault(string what) => new($"{what} after {done} things with seed {seed}. The last ones:\n{string.Join("\n", last)}");

    T Any<T>(T[] all) => all[random.Next(all.Length)];

    T Draw<T>(IReadOnlyList<T> all, Func<T, double> weight)
    {
        double drawn = random.NextDouble() * all.Sum(weight);
        return all.First(one => (drawn -= weight(one)) < 0);
    }

    string Seconds(int most) => $"{random.Next(1, most * 10) / 10.0}";

    string Point() => $"{random.Next(5, (int)Camera.Frame.X - 5)},{random.Next(5, (int)Camera.Frame.Y - 5)}";

    /// <summary>Picks something that answers a touch, preferably seldom touched before, or a way out where nothing is new.</summary>
    string Thing()
    {
        const double Dull = 0.3;
        if (Finger.Touchable(driver.Stage).Sum(Novelty) < Dull || Pick(Novelty) is not { } thing) return WayOut();
        touched[Kind(thing)] = touched.GetValueOrDefault(Kind(thing)) + 1;
        return Place(thing);
    }

    double Novelty(SceneObject thing) => Math.Pow(1 + touched.GetValueOrDefault(Kind(thing)), -2);

    /// <summary>What a thing counts as in <see cref="touched"/>: all cells of a list are one kind.</summary>
    static string Kind(SceneObject thing) => string.Concat(thing.Path.Where(letter => !char.IsDigit(letter)));

    string WayOut() =>
        Pick(thing => WaysOut.Any(word => thing.Name.Contains(word, StringComparison.OrdinalIgnoreCase)) ? 1 : 0.005) is { } thing
            ? Place(thing) : Point();

    SceneObject? Pick(Func<SceneObject, double> liking) =>
        Finger.Touchable(driver.Stage) is { Count: > 0 } things ? Draw(things, liking) : null;

    static string Place(SceneObject thing)
    {
        var at = Finger.Middle(thing);
        return $"{at.X:0},{Camera.Frame.Y - at.Y:0}";
    }

    /// <summary>Lets some time pass, more of it in a fight.</summary>
    void LetTimePass() => Do(State.worldState == WorldState.War ? "run 5" : "run 0.7");

    /// <summary>Merges or calls cats, or starts the fight: between rounds, sensible moves get further than random ones.</summary>
    void PrepareFight()
    {
        if (random.Next(2) == 0 && GameCatManager.instance.FindPair() is var (cat, like))
            Do($"drag {Place(cat.entityInfo.entityGo!)} {Place(like.entityInfo.entityGo!)}");
        else Do($"tap {Any(["drawer/callBtn", "drawer/callBtn", "levelUI/FightBtn"])}");
    }

    void LeaveFinger()
    {
        Do($"press {Thing()}");
        Do($"run {Seconds(2)}");
        Do($"move {Point()}");
        Do($"run {Seconds(3)}");
        Do("release");
    }

    void LoseServer()
    {
        Do("server kill");
        Do($"run {Seconds(12)}");
        Do($"tap {Thing()}");
        Do("server start");
    }

    void MissAnswers()
    {
        Do("server hold");
        for (int i = random.Next(1, 6); i > 0; i--) Do($"tap {Thing()}");
        Do($"run {Seconds(9)}");
        Do("server release");
    }

    void PassMidnight()
    {
        Do("sleep");
        Do("run 20");
    }

    void GoFar() => Array.ForEach(Any(Remote), Do);

    /// <summary>Begins something that only players with all features open have, and leaves it halfway.</summary>
    void LeaveHalfway()
    {
        if (!ownsAll || !IsHome) return;
        GoFar();
        for (int i = random.Next(15); i > 0; i--) Act();
        GoHome();
    }

    void Check()
    {
        GoHome();
        Do("run 3");
        var before = Belongings.List();
        Do("restart");
        Do("run 8");
        var after = Belongings.List();
        if (before.Keys.Union(after.Keys).Where(thing => before.GetValueOrDefault(thing) != after.GetValueOrDefault(thing))
            .ToArray() is { Length: > 0 } changed)
            throw Fault("a restart changed " + string.Join("; ",
                changed.Take(10).Select(thing => $"{thing} from {before.GetValueOrDefault(thing)} to {after.GetValueOrDefault(thing)}")));
    }

    static bool IsHome => State.worldState == WorldState.MainCity && GameUIManager.Shown.All(Home.Contains);

    /// <summary>Presses what leads out, and the margins of windows, like players who want to leave.</summary>
    void GoHome()
    {
        for (int tries = 0; !IsHome; tries++)
        {
            if (tries == Patience) throw Fault($"no way home was found from {string.Join(", ", GameUIManager.Shown)}");
            if (State.worldState == WorldState.Combine && random.Next(2) == 0) PrepareFight();
            else Do($"tap {(random.Next(2) == 0 ? Any(Margins) : WayOut())}");
            LetTimePass();
        }
    }
}
