namespace Starstack.Engine;

/// <summary>
/// Whether a press was meant for what it hits. Whoever presses one place faster than he looks means what he began with there,
/// whatever has come since; and what has only just come nobody has seen.
/// </summary>
public sealed class Attention
{
    /// <summary>Seconds that it takes to see that something else lies under the pointer now.</summary>
    public const double Noticing = 0.4;

    /// <summary>Seconds that pass at least between seeing something and pressing it.</summary>
    const double Aiming = 0.2;

    /// <summary>What the player began to press there, and from when on he can have seen it.</summary>
    SceneObject? meant;
    double? seenAt;

    /// <summary>Hears of every press, and tells whether it was meant for something else.</summary>
    /// <param name="before">The press before.</param>
    internal bool IsStray(SceneObject? pressed, PointerPress before, double now)
    {
        bool stays = pressed?.Box.Contains(before.PressPosition) != false;
        bool goesOn = stays && now < before.Began + Noticing;
        if (!goesOn) (meant, seenAt) = (pressed, pressed?.ShownAt + (stays && pressed != meant ? Noticing : Aiming));
        return pressed != meant || now < seenAt;
    }
}
