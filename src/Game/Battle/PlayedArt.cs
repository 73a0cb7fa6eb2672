using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A pooled figure on the board that plays its "play" animation.</summary>
public sealed class PlayedArt : Component
{
    WorldSkeleton figure = null!;
    WorldSkeleton? wearer;
    int layer;
    SceneObject? carrier;
    Vector3 away;
    bool passes; // ends after one play

    protected override void OnCreated()
    {
        figure = Object.Get<WorldSkeleton>()!;
        figure.Skeleton.Completed.Add(_ =>
        {
            if (passes) End();
        });
    }

    /// <summary>Its width before scaling.</summary>
    public float Width => figure.MeshWidth;

    public int Order { set => figure.Order = value; }
    public Color Color { set => figure.Color = value; }

    internal void Play(int order)
    {
        (passes, carrier, wearer, figure.Order, figure.Color) = (false, null, null, order, Color.White);
        figure.Skeleton.Play("play", loop: true);
    }

    /// <summary>Ends it after one play. Until then it may move with a carrier.</summary>
    internal void PlayOnceWith(SceneObject? who)
    {
        (passes, carrier) = (true, who);
        if (who != null) away = Object.Position - who.Position;
    }

    /// <summary>Attaches it to a figure and keeps it this many layers in front, whichever row the figure is in.</summary>
    internal void AttachTo(SceneObject place, WorldSkeleton who, int layers)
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
