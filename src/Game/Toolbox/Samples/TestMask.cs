using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Lays one rectangle over another, wherever the two are on the screen.</summary>
public sealed class TestMask : Component
{
    /// <summary>The rectangle below, and the one that is laid over it.</summary>
    public SceneObject? rect, rect2;

    protected override void OnStarted()
    {
        if (rect != null && rect2 != null) rect2.Position = rect.Position;
    }

    /// <summary>A place in a parent, counted from an anchor (0 to 1) and converted to a screen of another size.</summary>
    public static Vector2 ConvertToAnchoredPosition(Vector2 absolute, Box parent, Vector2 anchorMin,
        Vector2 referenceResolution, Vector2 targetResolution) =>
        (absolute - anchorMin * parent.Size) * targetResolution / referenceResolution;
}
