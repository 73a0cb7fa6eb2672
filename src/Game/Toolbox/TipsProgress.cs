using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A tip that waits at its place, rises, and goes back to the pool.</summary>
public sealed class TipsProgress : Component
{
    const float Rise = 300;

    public void DoTween(string message, float y, double delay, double duration)
    {
        if (Object.Find("content")?.Get<Label>() is { } text) text.Text = message;
        Object.KillTweens();
        Object.Stage.Tweens.Sequence(Object).Wait(delay).Append(Object.AnchorToY(y + Rise, duration))
            .OnDone(() => PoolManager.Instance.ReleaseGo(Object));
    }
}
