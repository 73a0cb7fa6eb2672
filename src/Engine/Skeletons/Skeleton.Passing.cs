namespace Starstack.Engine;

/// <summary>How a figure passes from one movement into the next. Whoever counts on exact times plays movements one by one.</summary>
public sealed partial class Skeleton
{
    /// <summary>What it does for good, and comes back to.</summary>
    public string TargetAnimation { get; private set; } = "idle";

    /// <summary>From now on it does this, again and again.</summary>
    public void PlayNewAnimation(string animation)
    {
        TargetAnimation = animation;
        if (Current != null && data.TryGetTransition(Current.Name, animation) is { } between)
        {
            Play(between);
            Queue(animation, loop: true);
        }
        else Play(animation, loop: true);
    }

    /// <summary>It does this once, and then again what it does for good.</summary>
    public void PlayOneShot(string animation)
    {
        Play(animation);
        if (data.TryGetTransition(animation, TargetAnimation) is { } between) Queue(between);
        Queue(TargetAnimation, loop: true);
    }
}
