namespace Starstack.Engine;

/// <summary>Switches animations with the transitions between them. Code that needs exact times plays each animation itself.</summary>
public sealed partial class Skeleton
{
    /// <summary>The animation it loops and returns to.</summary>
    public string TargetAnimation { get; private set; } = "idle";

    /// <summary>Switches to another looping animation.</summary>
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

    /// <summary>Plays an animation once, then returns to the looping one.</summary>
    public void PlayOneShot(string animation)
    {
        Play(animation);
        if (data.TryGetTransition(animation, TargetAnimation) is { } between) Queue(between);
        Queue(TargetAnimation, loop: true);
    }
}
