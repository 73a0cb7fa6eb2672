namespace Starstack.Engine;

/// <summary>One playback of an animation. Playing it twice makes two entries.</summary>
public sealed class AnimationEntry
{
    internal AnimationEntry(SkeletonAnimation animation, bool loop)
    {
        Animation = animation;
        Loop = loop;
    }

    public SkeletonAnimation Animation { get; }
    public string Name => Animation.Name;
    public bool Loop { get; }

    /// <summary>Seconds into the animation; a loop begins again at 0.</summary>
    public double Time { get; internal set; }

    /// <summary>Whether it has finished or was replaced.</summary>
    public bool Ended { get; internal set; }

    /// <summary>How many key frames of this loop have been reported.</summary>
    internal int EventsRaised { get; set; }
}

/// <summary>A named moment that an animation has just passed: a blow lands, an arrow leaves.</summary>
public readonly record struct KeyFrame(AnimationEntry Entry, string Name);
