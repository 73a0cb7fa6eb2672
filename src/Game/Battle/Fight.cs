using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// One try at a level, a match or a visit to the walk: its clocks, delayed calls, random numbers, referee and picture.
/// Each try begins a new fight and drops it at the end; in between, the current one is empty and its clocks are stopped.
/// </summary>
public sealed class Fight
{
    /// <summary>Steps per second. All steps have the same length, so a fight takes the same course everywhere.</summary>
    public const int Rate = 60;

    static readonly PerRun<Fight> current = new(() => new Fight(new Referee()));

    readonly Delays delays = new(), fought = new();
    SceneObject? steps;
    long realSteps, gameSteps;

    Fight(Referee referee) => Referee = referee;

    public static Fight Current => current.Value;

    /// <summary>Begins a fight, replacing the previous one.</summary>
    /// <param name="seed">The same seed and the same input give the same fight. Random if omitted.</param>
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

    /// <summary>Sends both sides at each other, the cats first.</summary>
    public void SetOut()
    {
        GameEntityManager.instance.LetGo();
        GameCatManager.instance.Settle();
        // Cats waiting for a place that has just come free join the fight, too.
        GameCatManager.instance.RunNotInitCat();
        State.SetWorldState(WorldState.War);
        EventName.UIStartFight.Raise();
        if (Referee.CheckEndRound()) GameEquipManager.instance.PutOnWaitingGear();
        GameCatManager.instance.OnStartFight();
        GameEnemyManager.instance.OnStartFight();
    }

    /// <summary>Drops the fight and its delayed calls.</summary>
    public void End()
    {
        if (steps == null) return;
        steps.Destroy();
        steps = null;
        Paused = false;
        Forget();
        current.Value = new Fight(new Referee());
    }

    /// <summary>Drops the delayed calls of a fight that is decided for good, though still on screen.</summary>
    public void Forget()
    {
        delays.Clear();
        fought.Clear();
    }

    public Referee Referee { get; }
    public Picture Picture { get; } = new();
    public TryNotes Notes { get; } = new();

    /// <summary>Manages the player's cats.</summary>
    public ICats Cats => GameCatManager.instance;

    /// <summary>Random numbers for rules. Visuals use the stage's LooksRandom, or watching would change the fight.</summary>
    public RandomSource Chance => Stage.Current.RulesRandom;

    /// <summary>Seconds of game time since the fight began. Stops while a lost connection or a lesson holds the game.</summary>
    public double Time => gameSteps / (double)Rate;

    /// <summary>Seconds since the fight began. Stops only while the fight is paused.</summary>
    public double RealTime => realSteps / (double)Rate;

    /// <summary>Seconds per step.</summary>
    public const float Step = 1f / Rate;

    /// <summary>Whether the fight is paused: both clocks stop, and so do all figures.</summary>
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

    /// <summary>Calls once after some real time, unless the fight ends first. Returns an id for <see cref="Cancel"/>.</summary>
    public int After(double seconds, Action call) => steps == null ? -1 : delays.Add(realSteps + StepsIn(seconds), call);

    /// <summary>Calls once after some game time, which stops while a lost connection or a lesson holds the game.</summary>
    public int AfterFighting(double seconds, Action call) => steps == null ? -1 : fought.Add(gameSteps + StepsIn(seconds), call);

    /// <summary>Cancels a delayed call; does nothing if it has already run.</summary>
    public void Cancel(int delay)
    {
        delays.Remove(delay);
        fought.Remove(delay);
    }

    // At least one, or a call that renews itself would never end the step. 1e-4 keeps 0.1f from becoming seven steps.
    static long StepsIn(double seconds) => Math.Max(1, (long)Math.Ceiling(seconds * Rate - 1e-4));

    /// <summary>
    /// Runs one step: delayed calls, buffs, units, attacks in flight. Touches come before it, tweens and figures after.
    /// </summary>
    internal void Advance()
    {
        if (Paused) return;
        realSteps++;
        delays.Run(realSteps);
        if (IsStopped) return;
        gameSteps++;
        fought.Run(gameSteps);
        if (IsStopped) return;
        for (long due = FixedSteps(gameSteps) - FixedSteps(gameSteps - 1); due > 0; due--) BuffManager.instance.OnFixedStep();
        GameEntityManager.instance.OnUpdate();
        EffectManager.instance.OnUpdate();
    }

    /// <summary>
    /// Whether the rest of a step is skipped: a delayed call may have ended or paused this fight, or game time may be on
    /// hold.
    /// </summary>
    bool IsStopped => steps == null || Paused || Stage.Current.Clock.Delta == 0;

    /// <summary>How many buff ticks of 0.02 s fit into this many steps.</summary>
    static long FixedSteps(long count) => (long)(count / (Rate * 0.02) + 1e-6);
}
