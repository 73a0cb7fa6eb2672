using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Bones, parts and animations of one figure, compiled once and shared by all that look like it. Inside, everything is
/// measured as in the drawing: origin on the ground between the feet, y downwards, turns clockwise in degrees.
/// </summary>
public sealed class SkeletonData
{
    /// <summary>A figure without looks or animations, for those whose data is missing.</summary>
    public static readonly SkeletonData Empty = new("", [], [], [], null, Vector2.One);

    readonly Dictionary<string, SkeletonAnimation> byName = [];

    internal SkeletonData(string name, Bone[] bones, Slot[] slots, SkeletonAnimation[] animations, Aim? aim, Vector2 boardScale)
    {
        Name = name;
        Bones = bones;
        Slots = slots;
        Animations = animations;
        Aim = aim;
        BoardScale = boardScale;
        foreach (var animation in animations) byName[animation.Name] = animation;
        Rest = new float[bones.Length * Bone.Channels + slots.Length * Slot.Channels];
        for (int i = 0; i < bones.Length; i++)
            Rest[i * Bone.Channels + Bone.ScaleX] = Rest[i * Bone.Channels + Bone.ScaleY] = 1;
        for (int i = 0; i < slots.Length; i++) Rest[FirstOf(i) + Slot.Fade] = 1;
    }

    public string Name { get; }

    /// <summary>All animations; the first one is what a figure does when nothing else is asked of it.</summary>
    public IReadOnlyList<SkeletonAnimation> Animations { get; }

    /// <summary>Pixels for each unit of the drawing on the board; a negative x turns the figure to face right.</summary>
    public Vector2 BoardScale { get; }

    internal Bone[] Bones { get; }

    /// <summary>What is drawn, back to front.</summary>
    internal Slot[] Slots { get; }

    /// <summary>The page of its parts in full size.</summary>
    internal Texture? Page => Slots.Length > 0 ? Slots[0].Looks[0].Large.Page : null;

    /// <summary>The one constraint, named "target"; not every figure aims.</summary>
    internal Aim? Aim { get; }

    /// <summary>The numbers of a pose in which nothing moves: those of all bones, then those of all slots.</summary>
    internal float[] Rest { get; }

    /// <summary>The movements that lead from one animation to another. Most pairs need none.</summary>
    public List<AnimationTransition> Transitions { get; } = [];

    /// <summary>The movement that leads from one animation to another, if there is one.</summary>
    public string? TryGetTransition(string from, string to) => Transitions.Find(one => one.From == from && one.To == to)?.Transition;

    public bool Has(string animation) => byName.ContainsKey(animation);

    /// <summary>Seconds that an animation takes; 0 when there is none of that name.</summary>
    public double Length(string animation) => byName.TryGetValue(animation, out var found) ? found.Length : 0;

    /// <summary>Seconds until an animation first reaches a key frame; null if it never does.</summary>
    public double? Moment(string animation, string keyFrame)
    {
        foreach (var moment in Find(animation)?.Events ?? [])
            if (moment.Name == keyFrame) return moment.Time;
        return null;
    }

    internal SkeletonAnimation? Find(string animation) => byName.GetValueOrDefault(animation);

    /// <summary>Where a slot's numbers begin in a pose.</summary>
    internal int FirstOf(int slot) => Bones.Length * Bone.Channels + slot * Slot.Channels;
}
