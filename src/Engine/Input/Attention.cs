namespace Starstack.Engine;

/// <summary>
/// Decides whether a press was meant for what it hits. Players who press one place in quick succession mean what was there when
/// they started, and nobody can mean what has only just appeared.
/// </summary>
public sealed class Attention
{
    /// <summary>Seconds it takes to notice that something else is under the pointer now.</summary>
    public const double Noticing = 0.4;

    /// <summary>The shortest time between seeing something and pressing it, in seconds.</summary>
    const double Aiming = 0.2;

    /// <summary>
    /// What was under the pointer when the player began to press this place, and the earliest time at which they can mean it.
    /// </summary>
    SceneObject? meant;
    double? seenAt;

    /// <summary>Whether a press was meant for something else. Called for every press.</summary>
    /// <param name="before">The previous press.</param>
    internal bool IsStray(SceneObject? pressed, PointerPress before, double now)
    {
        bool stays = pressed?.Box.Contains(before.PressPosition) != false;
        bool goesOn = stays && now < before.Began + Noticing;
        if (!goesOn) (meant, seenAt) = (pressed, pressed?.ShownAt + (stays && pressed != meant ? Noticing : Aiming));
        return pressed != meant || now < seenAt;
    }
}
