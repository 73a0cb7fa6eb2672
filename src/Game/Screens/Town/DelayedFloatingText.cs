using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Shows a text that says what was gained, rises and fades away.</summary>
public sealed class DelayedFloatingText : Component
{
    public float firstMoveDistance = 100, secondMoveDistance = 50;

    /// <summary>Seconds.</summary>
    public float delayBeforeStart = 1, fadeInDuration = 0.8f, pauseBetweenAnimations = 0.3f, fadeOutDuration = 0.5f;

    /// <summary>Whether the text is destroyed once it has faded.</summary>
    public bool IsDestory;

    Label text = null!;
    Vector2 start;

    protected override void OnCreated()
    {
        text = Object.Get<Label>()!;
        start = Object.Box.Anchored;
        Clear();
    }

    public void PlayAnimation(int gained) => PlayAnimation("+" + gained.ToFormattedString());

    public void PlayAnimation(string says)
    {
        Object.KillTweens();
        Clear();
        text.Text = says;
        Object.Stage.Tweens.Sequence(Object).Wait(delayBeforeStart)
            .Append(Object.AnchorToY(start.Y + firstMoveDistance, fadeInDuration)).Join(text.FadeTo(1, fadeInDuration))
            .Wait(pauseBetweenAnimations)
            .Append(Object.AnchorToY(start.Y + firstMoveDistance + secondMoveDistance, fadeOutDuration))
            .Join(text.FadeTo(0, fadeOutDuration))
            .Call(() => { if (IsDestory) Object.Destroy(); });
    }

    public void TestAnimation() => PlayAnimation(6000);

    protected override void OnHidden()
    {
        Object.KillTweens();
        Clear();
    }

    void Clear()
    {
        Object.Box.Anchored = start;
        text.Color = text.Color with { A = 0 };
    }
}
