using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// One try at a level, a match or a stage of the walk: its clocks, what happens in it later, its chance, who decides it
/// and who shows it. Each try begins with a new one and drops it in the end; between them an empty one stands here, whose
/// clocks rest.
/// </summary>
public sealed class Fight
{
    /// <summary>Steps in a second. The game runs none of another length, and so a fight takes the same course everywhere.</summary>
    public const int Rate = 60;

    static readonly PerRun<Fight> current = new(() => new Fight(new Referee()));

    readonly Delays delays = new(), fought = new();
    SceneObject? steps;
    long realSteps, gameSteps;

    Fight(Referee referee) => Referee = referee;

    public static Fight Current => current.Value;

    /// <summary>Begins a fight, in place of the one before.</summary>
    /// <param name="seed">The same seed and the same presses give the same fight; drawn when not given.</param>
    public static Fight Begin(Referee referee, int? seed = null)
    {
        Current.End();
        var stage = Stage.Current;
        stage.RulesRandom = new RandomSource(seed ?? stage.RulesRandom.Range(1, int.MaxValue));
        var fight = current.Value = new Fight(referee);
        fight.steps = new SceneObject("Fight");
        fight.steps.Add<FightSteps>();
        return fight;
    }

    /// <summary>Both sides set out for each other, the cats first.</summary>
    public void SetOut()
    {
        GameEntityManager.instance.LetGo();
        GameCatManager.instance.Settle();
        // Who waits for a place that has just come free is there for the fight.
        GameCatManager.instance.RunNotInitCat();
        State.SetWorldState(WorldState.War);
        EventName.UIStartFight.Raise();
        if (Referee.CheckEndRound()) GameEquipManager.instance.TakeAlongWhatWaits();
        GameCatManager.instance.OnStartFight();
        GameEnemyManager.instance.OnStartFight();
    }

    /// <summary>Drops the fight with all that waits in it.</summary>
    public void End()
    {
        if (steps == null) return;
        steps.Destroy();
        steps = null;
        Paused = false;
        Forget();
        current.Value = new Fight(new Referee());
    }

    /// <summary>Drops what waits in it: it is decided for good, though one still sees it.</summary>
    public void Forget()
    {
        delays.Clear();
        fought.Clear();
    }

    public Referee Referee { get; }
    public Picture Picture { get; } = new();
    public TryNotes Notes { get; } = new();

    /// <summary>Who keeps the player's cats.</summary>
    public ICats Cats => GameCatManager.instance;

    /// <summary>The chance that rules draw from. What is only seen draws from the stage's other one, or a fight would go another way when somebody watches.</summary>
    public RandomSource Chance => Stage.Current.RulesRandom;

    /// <summary>Seconds of the game's time since the fight began: walks, cool-downs, flights. It stands still while a lost connection or a lesson holds the game.</summary>
    public double Time => gameSteps / (double)Rate;

    /// <summary>Seconds since the fight began, pauses left out.</summary>
    public double RealTime => realSteps / (double)Rate;

    /// <summary>Seconds that a step takes.</summary>
    public const float Step = 1f / Rate;

    /// <summary>A pause holds both clocks, and with the game's time all figures and whatever moves with it.</summary>
    public bool Paused
    {
        get;
        set
        {
            field = value;
            var holds = Stage.Current.Clock.Holds;
            if (value) holds.Add(this);
            else holds.Remove(this);
        }
    }

    /// <summary>Calls once after some seconds of real time, unless the fight ends before. Returns a number to <see cref="Cancel"/> it by.</summary>
    public int After(double seconds, Action call) => steps == null ? -1 : delays.Add(realSteps + StepsIn(seconds), call);

    /// <summary>The same after some seconds of the game's time: who is held by a lost connection or a lesson loses none of it.</summary>
    public int AfterFighting(double seconds, Action call) => steps == null ? -1 : fought.Add(gameSteps + StepsIn(seconds), call);

    /// <summary>Ends a delay before its time; does nothing when it is over.</summary>
    public void Cancel(int delay)
    {
        delays.Remove(delay);
        fought.Remove(delay);
    }

    // At least one, or a call that renews itself would hold up the step. The hair keeps 0.1f from becoming seven steps.
    static long StepsIn(double seconds) => Math.Max(1, (long)Math.Ceiling(seconds * Rate - 1e-4));

    /// <summary>One step: what was put off, buffs, units, then what flies. Touches came before it; tweens and figures follow.</summary>
    internal void Advance()
    {
        if (Paused) return;
        realSteps++;
        delays.Run(realSteps);
        if (Rests) return;
        gameSteps++;
        fought.Run(gameSteps);
        if (Rests) return;
        for (long due = FixedSteps(gameSteps) - FixedSteps(gameSteps - 1); due > 0; due--) BuffManager.instance.OnFixedStep();
        GameEntityManager.instance.OnUpdate();
        EffectManager.instance.OnUpdate();
    }

    /// <summary>Something that was put off may have ended this fight, or the game's time may be held.</summary>
    bool Rests => steps == null || Paused || Stage.Current.Clock.Delta == 0;

    /// <summary>How many ticks of buffs, 0.02 s each, lie in so many steps.</summary>
    static long FixedSteps(long count) => (long)(count / (Rate * 0.02) + 1e-6);
}
