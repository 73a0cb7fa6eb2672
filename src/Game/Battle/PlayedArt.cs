using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Something on the board that comes from the pool and plays "play".</summary>
public sealed class PlayedArt : Component
{
    WorldSkeleton figure = null!;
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
        (passes, carrier, figure.Order, figure.Color) = (false, null, order, Color.White);
        figure.Skeleton.Play("play", loop: true);
    }

    /// <summary>Ends after its first round. Meanwhile somebody may take it along.</summary>
    internal void PassWith(SceneObject? who)
    {
        (passes, carrier) = (true, who);
        if (who != null) away = Object.Position - who.Position;
    }

    protected override void OnFrame()
    {
        if (carrier.Alive()) Object.Position = carrier.Position + away;
    }

    public void End() => PoolManager.Instance.ReleaseGo(Object);
}
