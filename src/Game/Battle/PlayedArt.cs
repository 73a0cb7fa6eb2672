using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something on the board that comes from the pool and plays "play".</summary>
public sealed class PlayedArt : Component
{
    WorldSkeleton figure = null!;
    WorldSkeleton? wearer;
    int layer;
    SceneObject? carrier;
    Vector3 away;
    bool passes;

    protected override void OnCreated()
    {
        figure = Object.Get<WorldSkeleton>()!;
        figure.Skeleton.Completed.Add(_ =>
        {
            if (passes) End();
        });
    }

    /// <summary>How wide it is by itself.</summary>
    public float Width => figure.MeshWidth;

    public int Order { set => figure.Order = value; }
    public Color Color { set => figure.Color = value; }

    internal void Play(int order)
    {
        (passes, carrier, wearer, figure.Order, figure.Color) = (false, null, null, order, Color.White);
        figure.Skeleton.Play("play", loop: true);
    }

    /// <summary>Ends after its first round. Meanwhile somebody may take it along.</summary>
    internal void PassWith(SceneObject? who)
    {
        (passes, carrier) = (true, who);
        if (who != null) away = Object.Position - who.Position;
    }

    /// <summary>Hangs on a figure, so many layers before it, in whichever row that comes to stand.</summary>
    internal void HangOn(SceneObject place, WorldSkeleton who, int layers)
    {
        Object.SetParent(place);
        (wearer, layer) = (who, layers);
    }

    protected override void OnFrame()
    {
        if (wearer != null) figure.Order = wearer.Order + layer;
        if (carrier.Alive()) Object.Position = carrier.Position + away;
    }

    public void End() => PoolManager.Instance.ReleaseGo(Object);
}
