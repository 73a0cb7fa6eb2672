using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// What a fight shows and nobody waits for: numbers, flashes, sounds, bars, lights on tiles, shakes. When nobody looks it
/// does nothing. Figures move in any case, for their blows land by their key frames.
/// </summary>
public sealed class Picture
{
    static readonly PerRun<bool> unseen = new(() => false);

    /// <summary>Fights that begin from now on are played for their result alone.</summary>
    public static bool Off { get => unseen.Value; set => unseen.Value = value; }

    public bool Seen { get; } = !Off;

    public void PlaySound(string id, float volume = 1)
    {
        if (Seen) GameSound.PlaySound(id, volume);
    }
}
