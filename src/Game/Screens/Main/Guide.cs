using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Leaves a round hole in the cover on the same object, over a node that it follows.</summary>
public sealed class Guide : Component
{
    public SceneObject? target;

    protected override void OnShown() => Follow();
    protected override void OnFrame() => Follow();

    void Follow()
    {
        if (!target.Alive() || Object.Get<Image>()?.Effect is not { } hole || Object.GetAbove<Canvas>() is not { } canvas) return;
        Span<Vector2> corners = stackalloc Vector2[4];
        target.Box.WorldCorners(corners);
        var middle = (corners[0] + corners[2]) / 2 - new Vector2(canvas.Object.Position.X, canvas.Object.Position.Y);
        hole.Set("_Center", new Vector4(middle, 0, 0));
        hole.Set("_Silder", Vector2.Distance(corners[0], corners[2]) / 2);
    }
}
