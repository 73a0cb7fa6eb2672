using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Keeps a tip next to something in the world; near the right edge, one that opens to the left.</summary>
public sealed class TestUI : Component
{
    /// <summary>The tip that opens to the right, and the one that opens to the left.</summary>
    public SceneObject[] objects = [];

    /// <summary>What the tip follows.</summary>
    public SceneObject? obj2;

    /// <summary>
    /// Pixels: how far the tip also reaches to the other side of the thing, how high it is above the thing, and its width.
    /// </summary>
    public float offectx = 153, offecty = 80, bgWidth = 504;

    protected override void OnFrame()
    {
        if (obj2.Alive()) ShowWeapenTips(obj2);
    }

    public void ShowWeapenTips(SceneObject followed)
    {
        var at = GameHelp.WorldPointToScreenPoint(followed.Position);
        float end = at.X + bgWidth;
        if (end > Camera.Frame.X) Show(objects[1], at + new Vector2(offectx, offecty));
        if (end < Camera.Frame.X) Show(objects[0], at + new Vector2(-offectx, offecty));
    }

    public void Allfalse()
    {
        foreach (var tip in objects) tip.Active = false;
    }

    void Show(SceneObject tip, Vector2 at)
    {
        Allfalse();
        tip.Active = true;
        tip.Position = new Vector3(at, 0);
    }
}
