using System.Numerics;

namespace Starstack.Engine;

/// <summary>All running tweens of a game, and the ways to make them.</summary>
public sealed class Tweens
{
    readonly List<Tween> running = [];

    internal static Tweens Current => Stage.Current.Tweens;

    public int Count => running.Count;

    internal T Start<T>(T tween) where T : Tween
    {
        running.Add(tween);
        return tween;
    }

    public Sequence Sequence(object? owner = null) => Start(new Sequence(owner));

    /// <summary>Calls a method once after a time.</summary>
    public Tween Delay(double seconds, Action call, object? owner = null) =>
        Start(new Moment(owner)).After(seconds).OnDone(call);

    public Tween To(object? owner, Func<float> get, Action<float> set, float to, double seconds) =>
        Start(new ValueTween<float>(owner, get, set, _ => to, float.Lerp, seconds));

    public Tween To(object? owner, Func<int> get, Action<int> set, int to, double seconds) =>
        Start(new ValueTween<int>(owner, get, set, _ => to, (a, b, t) => (int)Math.Round(a + (b - a) * (double)t), seconds));

    public Tween To(object? owner, Func<Color> get, Action<Color> set, Color to, double seconds) =>
        Start(new ValueTween<Color>(owner, get, set, _ => to, Color.Mix, seconds));

    internal Tween To(object owner, Func<Vector3> get, Action<Vector3> set, Func<Vector3, Vector3> goal, double seconds) =>
        Start(new ValueTween<Vector3>(owner, get, set, goal, Vector3.Lerp, seconds));

    internal Tween To(object owner, Func<Vector2> get, Action<Vector2> set, Func<Vector2, Vector2> goal, double seconds) =>
        Start(new ValueTween<Vector2>(owner, get, set, goal, Vector2.Lerp, seconds));

    /// <summary>
    /// Ends all tweens that belong to an object or component; with <paramref name="complete"/> at their end values.
    /// Tweens started by a completion go on, and so do the parts of other owners' sequences.
    /// </summary>
    public void Kill(object owner, bool complete = false)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = running[i];
            if (!tween.Running || tween.IsPart || tween.Owner != owner) continue;
            if (complete) Stage.Current.Guard(tween.Complete);
            else tween.Kill();
        }
    }

    /// <summary>
    /// The place from which a running shake or punch moves its object. Another one on top of it returns to the same place.
    /// </summary>
    internal T? HomeOf<T>(SceneObject node) where T : struct =>
        running.Find(t => t is ShapeTween<T> { Running: true, HasBegun: true } && t.Owner == node)
            is ShapeTween<T> shape ? shape.From : null;

    internal void Step(Clock clock)
    {
        int count = running.Count;
        for (int i = 0; i < count; i++)
        {
            var tween = running[i];
            if (tween.OwnerGone) tween.Kill();
            if (!tween.Running || tween.IsPart) continue;
            double seconds = tween.OnRealTime ? clock.RealDelta : clock.Delta;
            if (seconds <= 0) continue;
            try
            {
                tween.Pass(seconds);
            }
            catch (Exception error)
            {
                tween.Kill();
                Stage.Current.Log.Write(error);
            }
        }
        running.RemoveAll(t => !t.Running || t.IsPart);
    }
}
