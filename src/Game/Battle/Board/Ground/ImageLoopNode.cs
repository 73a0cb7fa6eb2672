using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>An endless strip of landscape: two copies of a picture. The one that leaves the view moves behind the other.</summary>
public sealed class ImageLoopNode : Component
{
    /// <summary>How far the copies overlap, or a gap would flash between them.</summary>
    const float Overlap = 0.02f;

    public WorldSprite? bgNode1, bgNode2;

    /// <summary>Speed in units per second, and the X at which a copy has left the view.</summary>
    public float moveSpeed, end;
    public Vector2 moveDirection = Vector2.UnitX;
    public bool isRuning = true;

    public void OnBgMove(object? _) => isRuning = true;
    public void OnBgPause(object? _) => isRuning = false;

    protected override void OnFrame()
    {
        if (!isRuning || bgNode1 == null || bgNode2 == null) return;
        var step = moveDirection * moveSpeed * State.LevelEntitySpeed() * (float)Object.Stage.Clock.Delta;
        foreach (var copy in (ReadOnlySpan<WorldSprite>)[bgNode1, bgNode2]) copy.Object.Position += new Vector3(step, 0);
        Follow(bgNode1, bgNode2);
        Follow(bgNode2, bgNode1);
    }

    /// <summary>Moves a copy behind the other once it has left the view.</summary>
    void Follow(WorldSprite copy, WorldSprite other)
    {
        int way = moveDirection.X < 0 ? -1 : 1;
        if ((copy.Object.Position.X - end) * way < 0) return;
        var at = other.Object.Position;
        copy.Object.Position = new Vector3(at.X - way * (copy.Rect.Width - Overlap), at.Y, 0);
    }
}
