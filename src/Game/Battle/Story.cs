namespace Starstack.Game;

/// <summary>What a <see cref="Story"/> waits for: a time, a moment of its unit's animation, or whichever comes first.</summary>
/// <param name="Moment">The name of a key frame, or of an animation's end.</param>
/// <param name="Or">Another moment that will do.</param>
public readonly record struct Until(double Seconds, string? Moment = null, string? Or = null)
{
    /// <summary>The end of the unit's current animation.</summary>
    public static readonly Until MovementEnds = new(0, EventName.EntityAnimationFinish);

    /// <summary>A key frame. Without a time limit the animation's end will do, too, or the story might wait forever.</summary>
    public static Until KeyFrame(string name, double atMost = 0) => new(atMost, name);

    internal bool IsMetBy(string moment) =>
        Moment == moment || Or == moment || Moment != null && Seconds == 0 && moment == EventName.EntityAnimationFinish;

    /// <summary>Whether only an animation ends the wait.</summary>
    internal bool NeedsMovement => Moment != null && Seconds == 0;
}

/// <summary>
/// Something that takes several moments of a fight, written as one method from beginning to end. A death or the end of the
/// round breaks it off, so whatever has to be undone belongs in "finally": then no unit stays held.
/// </summary>
/// <param name="unit">Whose animations it waits for. While it only idles or runs, waits that only an animation can end are skipped.</param>
/// <param name="after">Called once when it is over or broken off.</param>
public sealed class Story(IEnumerable<Until> waits, Entity unit, Action? after = null)
{
    readonly IEnumerator<Until> steps = waits.GetEnumerator();
    bool isRunning;
    int timer = -1;

    public bool IsOver { get; private set; }

    /// <summary>Runs the story up to its next wait.</summary>
    public void Go()
    {
        if (IsOver || isRunning) return;
        Fight.Current.Cancel(timer);
        isRunning = true;
        bool goesOn;
        do goesOn = steps.MoveNext();
        while (goesOn && !IsOver && steps.Current.NeedsMovement && unit.IsStill);
        isRunning = false;
        // The part that has just run may have broken the story off.
        if (!goesOn || IsOver) Close();
        else if (steps.Current is { Seconds: > 0 } or { Moment: null }) timer = Fight.Current.After(steps.Current.Seconds, Go);
    }

    /// <summary>Goes on if the story waits for this moment of its unit's animation.</summary>
    public void OnMoment(string name)
    {
        if (!IsOver && !isRunning && steps.Current.IsMetBy(name)) Go();
    }

    /// <summary>Breaks the story off.</summary>
    public void End()
    {
        if (IsOver) return;
        if (isRunning) IsOver = true;
        else Close();
    }

    void Close()
    {
        IsOver = true;
        Fight.Current.Cancel(timer);
        steps.Dispose();
        after?.Invoke();
    }
}
