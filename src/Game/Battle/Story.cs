namespace Starstack.Game;

/// <summary>What a <see cref="Story"/> waits for: some time, a moment of its unit's movement, or whichever of both comes first.</summary>
/// <param name="Moment">The name of a key frame, or of the end of a movement.</param>
/// <param name="Or">Another one that does as well.</param>
public readonly record struct Until(double Seconds, string? Moment = null, string? Or = null)
{
    /// <summary>The end of what the unit's figure does now.</summary>
    public static readonly Until MovementEnds = new(0, EventName.EntityAnimationFinish);

    /// <summary>A key frame; without a longest time the end of the movement will do as well, or somebody might wait for ever.</summary>
    public static Until KeyFrame(string name, double atMost = 0) => new(atMost, name);

    internal bool IsMetBy(string moment) => Moment == moment || Or == moment || Moment != null && Seconds == 0 && moment == EventName.EntityAnimationFinish;

    /// <summary>Only a movement can bring it on.</summary>
    internal bool NeedsMovement => Moment != null && Seconds == 0;
}

/// <summary>
/// Something that takes several moments of a fight, told by one method from beginning to end. When it is broken off, because
/// somebody has died or the round is over, what has to be undone stands in "finally": so nobody stays held.
/// </summary>
/// <param name="unit">Whose movements it waits for. While he makes none, it doesn't wait for their end.</param>
/// <param name="after">Called in any case, once, when it is over.</param>
public sealed class Story(IEnumerable<Until> told, Entity unit, Action? after = null)
{
    readonly IEnumerator<Until> steps = told.GetEnumerator();
    bool isTelling;
    int timer = -1;

    public bool IsOver { get; private set; }

    /// <summary>Tells it up to the next moment that it waits for.</summary>
    public void Go()
    {
        if (IsOver || isTelling) return;
        Fight.Current.Cancel(timer);
        isTelling = true;
        bool goesOn;
        do goesOn = steps.MoveNext();
        while (goesOn && !IsOver && steps.Current.NeedsMovement && unit.IsStill);
        isTelling = false;
        // It may have been broken off by what it has just told.
        if (!goesOn || IsOver) Close();
        else if (steps.Current is { Seconds: > 0 } or { Moment: null }) timer = Fight.Current.After(steps.Current.Seconds, Go);
    }

    /// <summary>Hears of a moment of its unit's movement.</summary>
    public void OnMoment(string name)
    {
        if (!IsOver && !isTelling && steps.Current.IsMetBy(name)) Go();
    }

    /// <summary>Breaks it off.</summary>
    public void End()
    {
        if (IsOver) return;
        if (isTelling) IsOver = true;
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
