using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Sends copies of a node to a target, on curves that fan out.</summary>
public sealed class UIExplorFly : Component
{
    public SceneObject? prefab, target;
    public int num = 5;

    /// <summary>Degrees: where the fan begins, and the widest gap between two copies. The narrowest is half as wide.</summary>
    public float startDeg = 270, emitDeg = 45;

    /// <summary>Whether the fan opens anticlockwise.</summary>
    public bool clockWish;

    /// <summary>How far out the curves' control points lie, in pixels.</summary>
    public float explorMin = 300, explorMax = 500;

    /// <summary>Seconds of a flight, and how much longer some take.</summary>
    public float flyTime = 0.8f, flyTimeRoll = 0.1f;

    /// <summary>The easing of a flight; linear if there is none.</summary>
    public Curve? flyEsae;

    /// <summary>Whether to fire once in the next frame.</summary>
    public bool isFire;

    protected override void OnFrame()
    {
        if (!isFire) return;
        isFire = false;
        if (prefab.Alive() && target.Alive()) Fire(prefab, target);
    }

    void Fire(SceneObject prefab, SceneObject target)
    {
        Vector3 from = prefab.LocalPosition, to = target.LocalPosition;
        float far = Math.Min(Vector3.Distance(from, to), explorMax), angle = startDeg;
        for (int i = 0; i < num; i++)
        {
            float share = Object.Stage.LooksRandom.Range(0f, 1f), turn = emitDeg / 2 * (1 + share);
            angle += clockWish ? turn : -turn;
            var copy = prefab.Copy(prefab.Parent);
            (copy.LocalScale, copy.Active) = (Vector3.One, true);
            Fly(copy, from, from + LogicMaths.GetAnglePosition(angle, float.Lerp(explorMin, far, share)), to,
                flyTime + share * flyTimeRoll);
        }
    }

    void Fly(SceneObject copy, Vector3 from, Vector3 over, Vector3 to, float seconds)
    {
        float way = 0;
        void Place(float share) => copy.LocalPosition = LogicMaths.GetBezierPoint(way = share, from, over, to);
        Place(0);
        Object.Stage.Tweens.To(copy, () => way, Place, 1, seconds).Ease(flyEsae == null ? Ease.Linear : flyEsae.At).OnDone(copy.Destroy);
    }
}
