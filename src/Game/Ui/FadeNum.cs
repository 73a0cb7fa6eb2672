using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A text that pops up and fades away, back to the pool.</summary>
public sealed class FadeNum : Component
{
    const double Pop = 0.3, Fade = 2;

    public void StartFade(string text)
    {
        if (Object.GetInChildren<Label>() is { } label) label.Text = text;
        var group = Object.GetOrAdd<Group>();
        group.BlocksHits = false;
        group.Alpha = 1;
        Object.KillTweens();
        Object.LocalScale = default;
        Object.Stage.Tweens.Sequence(Object).Append(Object.ScaleTo(1.2f, Pop)).Append(Object.ScaleTo(1, Pop));
        group.FadeTo(0, Fade).OnDone(() =>
        {
            group.Alpha = 1;
            PoolManager.Instance.ReleaseGo(Object);
        });
    }
}
