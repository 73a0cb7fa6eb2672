using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// What a fight shows but doesn't depend on: numbers, flashes, sounds, bars, lights on tiles, shakes. Does nothing if
/// nobody is watching. Figures always move, because their blows land at key frames.
/// </summary>
public sealed class Picture
{
    static readonly PerRun<bool> unseen = new(() => false);

    /// <summary>Whether fights that begin from now on are played for their result alone.</summary>
    public static bool Off { get => unseen.Value; set => unseen.Value = value; }

    public bool Seen { get; } = !Off;

    /// <summary>
    /// Whether many monsters have arrived at once: units then arrive with less noise, until the player calls the next cat.
    /// </summary>
    public bool isMaxTen;

    /// <summary>Varies pitch and volume a little, because dozens of equal blows land in a fight.</summary>
    public void PlaySound(string id, float volume = 1)
    {
        if (!Seen) return;
        var chance = Stage.Current.LooksRandom;
        GameSound.PlaySound(id, volume * chance.Range(0.8f, 1f), pitch: chance.Range(0.94f, 1.06f));
    }

    /// <summary>Shows something on the board that plays in a loop until it is ended; null if nobody is watching.</summary>
    /// <param name="angle">In degrees.</param>
    public PlayedArt? Show(string art, Vector3 at, int order, Vector3 scale, float angle = 0)
    {
        if (!Seen || LevelResCache.instance.CopyResGo(art) is not { } node) return null;
        var shown = node.Get<PlayedArt>() ?? node.Add<PlayedArt>();
        (node.Position, node.LocalScale, node.LocalAngle) = (at, scale, angle);
        shown.Play(order);
        return shown;
    }

    /// <summary>Shows something that plays once and disappears.</summary>
    /// <param name="carrier">What it moves with.</param>
    public void PlayOnce(string art, Vector3 at, int order, Vector3 scale, float angle = 0, SceneObject? carrier = null) =>
        Show(art, at, order, scale, angle)?.PlayOnceWith(carrier);

    /// <inheritdoc cref="PlayOnce(string, Vector3, int, Vector3, float, SceneObject)"/>
    public void PlayOnce(string art, Vector3 at, int order, float scale = 1) => PlayOnce(art, at, order, new Vector3(scale, scale, 1));
}
