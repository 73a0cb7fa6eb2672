using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// A word above the board: it appears while it rises, stays a moment, rises on while it fades, and goes back to the pool.
/// </summary>
public abstract class RisingText : Component
{
    public WorldLabel? textInstance;

    /// <summary>The rise while it appears, and while it fades.</summary>
    public float endOffset = 0.5f, fadeOutDistance = 0.3f;
    public float fadeInTime = 0.5f, duration = 0.5f, standTme = 1, fadeDuration = 1;

    Vector3 start;
    float passed;

    /// <summary>What appears and fades with the text.</summary>
    protected virtual WorldSprite? Picture => null;

    protected bool IsFading => passed > duration + standTme;

    protected override void OnCreated() => textInstance ??= Object.Get<WorldLabel>();

    protected void Play(string message, Vector3 from, Color color)
    {
        if (textInstance == null) return;
        UIUtils.ResetTransform(Object, show: true);
        textInstance.Text = message;
        textInstance.Color = color;
        (start, passed) = (from, 0);
        Show();
    }

    /// <summary>Removes it with the next frame.</summary>
    public void GiveWay() => passed = duration + standTme + fadeDuration;

    protected override void OnFrame()
    {
        if (textInstance == null) return;
        passed += (float)Object.Stage.Clock.Delta;
        Show();
    }

    void Show()
    {
        float fades = Math.Clamp((passed - duration - standTme) / fadeDuration, 0, 1);
        Object.Position = start + new Vector3(0, endOffset * Math.Min(passed / duration, 1) + fadeOutDistance * fades, 0);
        float alpha = Math.Min(passed / fadeInTime, 1) * (1 - Ease.OutQuad(fades));
        textInstance!.Color = textInstance.Color.Fade(alpha);
        if (Picture is { } picture) picture.Color = picture.Color.Fade(alpha);
        if (fades >= 1) PoolManager.Instance.ReleaseGo(Object);
    }
}
