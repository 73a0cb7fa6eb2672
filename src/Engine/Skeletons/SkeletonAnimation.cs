namespace Starstack.Engine;

/// <summary>One movement of a figure: how the numbers of its pose change, and its key frames.</summary>
public sealed class SkeletonAnimation
{
    /// <summary>The shortest length, in seconds. If it were 0, an animation that restarts itself could block a frame.</summary>
    const double Shortest = 0.01;

    readonly PoseTrack[] tracks;

    internal SkeletonAnimation(string name, double length, PoseTrack[] tracks, KeyEvent[] events, bool roams = false, bool aims = false)
    {
        Name = name;
        Length = Math.Max(length, Shortest);
        this.tracks = tracks;
        Events = events;
        Roams = roams;
        Aims = aims;
    }

    public string Name { get; }
    public double Length { get; }

    /// <summary>Its key frames, in order of time.</summary>
    internal KeyEvent[] Events { get; }

    /// <summary>Whether it is endless and has no real beginning: its time is the figure's age.</summary>
    internal bool Roams { get; }

    /// <summary>Whether the figure turns to its target while this plays.</summary>
    internal bool Aims { get; }

    internal void Pose(float[] pose, double time)
    {
        foreach (var track in tracks) pose[track.Target] = track.At(time);
    }
}

/// <summary>A named moment of an animation.</summary>
readonly record struct KeyEvent(double Time, string Name);
