using Starstack.Engine;

namespace Starstack.Game;

/// <summary>The result of a lost match: the cat behind the banner freezes while being hit.</summary>
public sealed class FailArenaPanel : ArenaEndPanel
{
    const double Unhappiest = 0.5; // seconds into its movement

    public override void OnEnable()
    {
        base.OnEnable();
        var cat = Find<ScreenSkeleton>("loser/cat").Skeleton;
        cat.TimeScale = 1;
        cat.Play("hit");
        Object.Stage.Tweens.Delay(Unhappiest, () => cat.TimeScale = 0, this);
    }
}
