using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The places on a figure where attacks start and land, and where bars and buffs show: all depend on its drawn size.</summary>
static class FigurePlaces
{
    /// <summary>How far the bar hangs over the head.</summary>
    const float OverHead = 0.12f;

    /// <summary>At most this far over a cat's face, whatever its hat: any higher, it would cover the face of the cat behind.</summary>
    const float OverFace = 0.76f;

    public static void Add(EntityInfo info)
    {
        var (model, data) = (info.roleSpineGo!, info.modelRender!.Skeleton.Data);
        var scale = data.BoardScale / Camera.PixelsPerUnit;
        var drawn = new Skeleton(data).Bounds;
        float top = drawn.Top * scale.Y, middle = top / 2, front = Math.Max(drawn.X * scale.X, drawn.Right * scale.X);
        info.spineGoAtkNode = Place("atkNode", front, middle);
        info.spineGoSkillNode1 = Place("skillNode1", front, middle);
        info.spineGoHitNode = Place("hitNode", 0, middle);
        info.spineGoBuffNode1 = Place("buffNode1", 0, middle);
        info.spineGoBuffNode2 = Place("buffNode2", 0, top);
        info.spineGoBuffNode3 = Place("buffNode3", 0, 0);
        float bar = top + OverHead;
        if (info.modelRender.Skeleton.JointOf("face") is { } face) bar = Math.Min(bar, face.Y * scale.Y + OverFace);
        info.bloodBar = Place("bloodBar", 0, bar);

        SceneObject Place(string name, float x, float y) => new(name, model) { LocalPosition = new Vector3(x, y, 0) };
    }
}
