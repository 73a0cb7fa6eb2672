using System.Numerics;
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

    /// <summary>Many monsters have come at once: units arrive with less noise until the player calls the next cat.</summary>
    public bool isMaxTen;

    public void PlaySound(string id, float volume = 1)
    {
        if (Seen) GameSound.PlaySound(id, volume);
    }

    /// <summary>Shows something that moves once and is gone.</summary>
    public void PlayOnce(string art, Vector3 at, int order, float scale = 1)
    {
        if (!Seen || LevelResCache.instance.CopyResGo(art) is not { } node || node.Get<WorldSkeleton>() is not { } figure) return;
        (node.Position, node.LocalScale, figure.Order) = (at, new Vector3(scale, scale, 1), order);
        figure.Skeleton.Play("play");
        figure.Skeleton.Completed.Add(End);

        void End(AnimationEntry _)
        {
            figure.Skeleton.Completed.Remove(End);
            PoolManager.Instance.ReleaseGo(node);
        }
    }
}
