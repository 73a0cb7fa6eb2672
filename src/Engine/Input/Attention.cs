namespace Starstack.Engine;

/// <summary>
/// Whether the player has had time to see what he presses. It takes little where the pointer has only just come, more where something
/// else was pressed until now, and most where that has turned into this. Who presses on faster than he looks hasn't seen it either.
/// </summary>
public sealed class Attention
{
    /// <summary>Seconds that pass at least between seeing something elsewhere and pressing it.</summary>
    const double Aiming = 0.2;

    /// <summary>Seconds that it takes to see that something else lies under the pointer now.</summary>
    public const double Noticing = 0.5;

    /// <summary>Seconds that it takes to read what a button has turned into.</summary>
    const double Reading = 0.8;

    /// <summary>Whom the last press was for, and who has opened that as a window above himself.</summary>
    SceneObject? last, opener;

    /// <summary>From when on one can have seen it, and how long a pause makes one look who was too early.</summary>
    double seenAt, pause;

    /// <summary>Hears of every press, and tells whether it was meant for what lay there before.</summary>
    /// <param name="before">The press before.</param>
    internal bool IsStray(SceneObject? pressed, PointerPress before, double now)
    {
        var former = last.OrNone();
        last = pressed;
        if (pressed == null) return false;
        bool isElsewhere = !pressed.Box.Contains(before.PressPosition);
        if (pressed != former)
        {
            // Who opens a window, or is back from it, knows what comes. Others press on where their button has gone.
            bool opens = former is { Shown: true }, knows = opens || pressed == opener;
            seenAt = isElsewhere ? 0 : knows || pressed.ShownAt < before.Began ? before.Began + Noticing : pressed.ShownAt + Reading;
            pause = knows ? PointerInput.DoubleClick : Noticing;
            opener = opens ? former : null;
        }
        // Only who goes on pressing the same needn't look for it again.
        if (pressed != former || isElsewhere || now >= before.Began + Noticing) seenAt = Math.Max(seenAt, pressed.ShownAt + Aiming);
        if (now >= seenAt) return false;
        seenAt = Math.Max(seenAt, now + pause);
        return true;
    }
}
