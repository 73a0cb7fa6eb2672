using System.Numerics;

namespace Starstack.Engine;

/// <summary>What a figure looks like at this moment. Computed when it is needed, not as time passes.</summary>
public sealed partial class Skeleton
{
    /// <summary>Below this many pixels a unit, the small pictures are drawn: they stay crisp.</summary>
    const float SmallBelow = 0.62f;

    readonly float[] pose = [.. data.Rest];
    readonly Matrix3x2[] bones = new Matrix3x2[data.Bones.Length];
    bool posed;

    /// <summary>
    /// The time of endless animations without a real beginning (<see cref="SkeletonAnimation.Roams"/>). It runs on when one is
    /// played again, and differs from figure to figure, so that a crowd doesn't breathe in step.
    /// </summary>
    internal double Age { get; set; }

    /// <summary>How much larger its shadow is than in the drawing.</summary>
    public float ShadowScale { get; set; } = 1;

    /// <summary>The point the figure aims at; null for figures that don't aim.</summary>
    public TargetBone? Target { get; } = data.Aim == null ? null : new TargetBone(data);

    /// <summary>Applies a moved target to the pose at once instead of in the next frame.</summary>
    public void ApplyPose()
    {
        posed = false;
        Pose();
    }

    /// <summary>What the figure covers now, without its shadow; in units of the drawing, y upwards.</summary>
    public RectF Bounds
    {
        get
        {
            Pose();
            Vector2 min = new(float.MaxValue), max = new(float.MinValue);
            for (int i = 0; i < data.Slots.Length; i++)
            {
                var slot = data.Slots[i];
                if (slot.Shadow || pose[data.FirstOf(i) + Slot.Fade] <= 0) continue;
                ref readonly var look = ref LookOf(i);
                float margin = look.Margin;
                var rect =
                    new RectF(look.Rect.X + margin, look.Rect.Y + margin, look.Rect.Width - 2 * margin, look.Rect.Height - 2 * margin);
                for (int corner = 0; corner < 4; corner++)
                {
                    var at =
                        Vector2.Transform(new Vector2(corner < 2 ? rect.X : rect.Right, corner % 2 == 0 ? rect.Y : rect.Top),
                            bones[slot.Bone]);
                    min = Vector2.Min(min, at);
                    max = Vector2.Max(max, at);
                }
            }
            return min.X > max.X ? default : new RectF(min.X, -max.Y, max.X - min.X, max.Y - min.Y);
        }
    }

    /// <summary>Where a bone's joint is, in units of the drawing, y upwards.</summary>
    public Vector2? JointOf(string bone)
    {
        int i = Array.FindIndex(data.Bones, b => b.Name == bone);
        if (i < 0) return null;
        Pose();
        return new Vector2(bones[i].M31, -bones[i].M32);
    }

    void Pose()
    {
        if (posed) return;
        posed = true;
        data.Rest.CopyTo(pose, 0);
        var animation = Current?.Animation;
        animation?.Pose(pose, animation.Roams ? Age : Current!.Time);
        if (animation is { Aims: true } && Target is { Moved: true }) TurnToTarget(data.Aim!, Target.At);
        for (int i = 0; i < bones.Length; i++) bones[i] = MatrixOf(i);
    }

    void TurnToTarget(Aim aim, Vector2 target)
    {
        foreach (var (bone, share) in aim.Shares)
            pose[bone * Bone.Channels + Bone.Turn] += share * aim.Turn(JointAtRest(bone), target);
    }

    Vector2 JointAtRest(int bone)
    {
        Vector2 at = default;
        for (; bone >= 0; bone = data.Bones[bone].Parent) at += data.Bones[bone].At;
        return at;
    }

    Matrix3x2 MatrixOf(int i)
    {
        var bone = data.Bones[i];
        var now = pose.AsSpan(i * Bone.Channels, Bone.Channels);
        var at = bone.At;
        float turn = now[Bone.Turn] * MathF.PI / 180;
        if (bone.Parent >= 0 && data.Bones[bone.Parent].Bend is { } bend && CurlOf(bone.Parent) is var curl && curl != 0)
        {
            // What hangs on a curled part moves and turns with it.
            at = bend.Place(at, curl, out float along);
            turn += along;
        }
        var (sin, cos) = MathF.SinCos(turn);
        float x = now[Bone.ScaleX], y = now[Bone.ScaleY];
        var local = new Matrix3x2(x * cos, x * sin, -y * sin, y * cos, at.X + now[Bone.MoveX], at.Y + now[Bone.MoveY]);
        return bone.Parent < 0 ? local : local * bones[bone.Parent];
    }

    float CurlOf(int bone) => pose[bone * Bone.Channels + Bone.Curl] * MathF.PI / 180;

    ref readonly Look LookOf(int slot)
    {
        var looks = data.Slots[slot].Looks;
        return ref looks[Math.Clamp((int)pose[data.FirstOf(slot) + Slot.Shown], 0, looks.Length - 1)];
    }

    /// <summary>Adds the figure to a draw list.</summary>
    /// <param name="toWorld">From the drawing's units, y downwards.</param>
    internal void Draw(DrawList list, in Matrix3x2 toWorld, Color color, Color fill)
    {
        Pose();
        var toFrame = toWorld * list.View;
        bool small = MathF.Sqrt(MathF.Abs(toFrame.GetDeterminant())) < SmallBelow;
        uint cover = DrawList.Pack(fill);
        for (int i = 0; i < data.Slots.Length; i++)
        {
            var slot = data.Slots[i];
            float fade = pose[data.FirstOf(i) + Slot.Fade];
            if (fade <= 0) continue;
            ref readonly var look = ref LookOf(i);
            var part = small ? look.Small : look.Large;
            uint tint = DrawList.Pack(color, fade * list.Alpha);
            var matrix = bones[slot.Bone] * toFrame;
            if (slot.Shadow) matrix = Matrix3x2.CreateScale(ShadowScale) * matrix;
            if (data.Bones[slot.Bone].Bend is { } bend && CurlOf(slot.Bone) is var curl && curl != 0)
                DrawBent(list, look.Rect, part, bend, curl, matrix, tint, cover);
            else
                DrawPlain(list, look.Rect, part, matrix, tint, slot.Shadow ? 0 : cover);
        }
    }

    static void DrawPlain(DrawList list, RectF r, PagePart part, in Matrix3x2 matrix, uint tint, uint cover)
    {
        var uv = part.Uv;
        var corners = list.Add(part.Page);
        corners[0] = new Vertex(Vector2.Transform(new(r.X, r.Top), matrix), new(uv.X, uv.Top), tint, cover);
        corners[1] = new Vertex(Vector2.Transform(new(r.X, r.Y), matrix), new(uv.X, uv.Y), tint, cover);
        corners[2] = new Vertex(Vector2.Transform(new(r.Right, r.Y), matrix), new(uv.Right, uv.Y), tint, cover);
        corners[3] = new Vertex(Vector2.Transform(new(r.Right, r.Top), matrix), new(uv.Right, uv.Top), tint, cover);
    }

    /// <summary>Draws a soft part as strips across its length, each turned a little further.</summary>
    static void DrawBent(DrawList list, RectF rect, PagePart part, Bend bend, float curl, in Matrix3x2 matrix, uint tint, uint cover)
    {
        bool upright = bend.Along.X == 0;
        int strips = 4 + Math.Min(12, (int)(MathF.Abs(curl) * 12));
        Vector2 left = default, right = default, leftUv = default, rightUv = default;
        for (int i = 0; i <= strips; i++)
        {
            float share = i / (float)strips;
            Vector2 a = upright ? new(0, share) : new(share, 0), b = upright ? new(1, share) : new(share, 1);
            Vector2 nextLeft = Vector2.Transform(bend.Place(rect.Min + a * rect.Size, curl, out _), matrix);
            Vector2 nextRight = Vector2.Transform(bend.Place(rect.Min + b * rect.Size, curl, out _), matrix);
            Vector2 nextLeftUv = part.Uv.Min + a * part.Uv.Size, nextRightUv = part.Uv.Min + b * part.Uv.Size;
            if (i > 0)
            {
                var corners = list.Add(part.Page);
                corners[0] = new Vertex(left, leftUv, tint, cover);
                corners[1] = new Vertex(nextLeft, nextLeftUv, tint, cover);
                corners[2] = new Vertex(nextRight, nextRightUv, tint, cover);
                corners[3] = new Vertex(right, rightUv, tint, cover);
            }
            (left, right, leftUv, rightUv) = (nextLeft, nextRight, nextLeftUv, nextRightUv);
        }
    }
}

/// <summary>The point a figure aims at, measured in sixths of the skeleton object's own unit, y upwards.</summary>
public sealed class TargetBone
{
    const float PartsOfUnit = 6;

    readonly Vector2 rest, scale;

    internal TargetBone(SkeletonData data)
    {
        rest = data.Aim!.Target;
        // The board has 100 pixels for each unit of the world, and BoardScale pixels for each unit of the drawing.
        scale = data.BoardScale * new Vector2(1, -1) * (PartsOfUnit / Camera.PixelsPerUnit);
        Reset();
    }

    public float X { get; set; }
    public float Y { get; set; }

    /// <summary>Moves the target back to where the figure points in the drawing.</summary>
    public void Reset() => (X, Y) = (rest.X * scale.X, rest.Y * scale.Y);

    internal Vector2 At => new Vector2(X, Y) / scale;

    internal bool Moved => Vector2.DistanceSquared(At, rest) > 1;
}
