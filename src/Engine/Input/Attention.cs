namespace Starstack.Engine;

/// <summary>
/// Whether a press was meant for what it hits. Players who press one place faster than they can look mean what was there
/// when they started. And nobody can have seen what has only just appeared.
/// </summary>
public sealed class Attention
{
    /// <summary>Seconds it takes to notice that something else is under the pointer now.</summary>
    public const double Noticing = 0.4;

    /// <summary>The shortest time between seeing something and pressing it, in seconds.</summary>
    const double Aiming = 0.2;

    /// <summary>What the player started to press there, and when it can first have been seen.</summary>
    SceneObject? meant;
    double? seenAt;

    /// <summary>Called for every press: whether it was meant for something else.</summary>
    /// <param name="before">The previous press.</param>
    internal bool IsStray(SceneObject? pressed, PointerPress before, double now)
    {
        bool stays = pressed?.Box.Contains(before.PressPosition) != false;
        bool goesOn = stays && now < before.Began + Noticing;
        if (!goesOn) (meant, seenAt) = (pressed, pressed?.ShownAt + (stays && pressed != meant ? Noticing : Aiming));
        return pressed != meant || now < seenAt;
    }
}
