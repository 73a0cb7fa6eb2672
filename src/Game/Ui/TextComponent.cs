using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A short message that rises, stays a moment, fades and goes back to the pool, even while the game is paused.</summary>
public sealed class TextComponent : Component
{
    public Label? textInstance;

    /// <summary>Old and new value, on messages about a change.</summary>
    public Label? txtLastAttribute, txtAttribute;
    public Group? textCanvasGroup;

    public float _duration = 1, _stayDuration = 0.5f;
    public Vector2 endOffset = new(0, 50);

    /// <summary>How much further each message in a stack rises than the one below it.</summary>
    public Vector2 multipleEndOffset = new(0, 30);

    /// <summary>Called when the text is back in the pool.</summary>
    public Action? Finished;

    const double FadeTime = 1;
    Tween? _sequence;

    /// <summary>Whether it is still shown.</summary>
    public bool Plays => _sequence != null;

    /// <param name="risen">Whether it appears already risen, in place of an earlier one.</param>
    public void PlayFloatText(string message, Vector2 start, int offset, Color color, bool risen = false)
    {
        UIUtils.ResetTransform(Object, show: false);
        var end = start + endOffset + multipleEndOffset * offset;
        Box.Anchored = risen ? end : start;
        if (textInstance != null)
        {
            textInstance.Text = message;
            textInstance.Color = color == default ? Color.White : color;
        }
        var group = textCanvasGroup ??= Object.GetOrAdd<Group>();
        group.Alpha = 1;
        group.Interactable = group.BlocksHits = false;
        Object.Active = true;
        _sequence?.Kill();
        _sequence = Object.Stage.Tweens.Sequence(Object)
            .Append(Object.AnchorTo(end, _duration).Ease(Ease.OutCubic))
            .Wait(_stayDuration)
            .Append(group.FadeTo(0, FadeTime))
            .OnDone(() =>
            {
                _sequence = null;
                PoolManager.Instance.ReleaseGo(Object);
                Finished?.Invoke();
            }).RealTime();
    }

    /// <summary>Makes room at once, without calling back.</summary>
    public void Stop()
    {
        if (_sequence == null) return;
        _sequence.Kill();
        _sequence = null;
        PoolManager.Instance.ReleaseGo(Object);
    }

    /// <summary>Shows a label with its old and new value.</summary>
    public void PlayFloatText(ReadOnlySpan<string> texts, Vector2 start, int offset, Color color, bool risen)
    {
        PlayFloatText(texts[0], start, offset, color, risen);
        if (txtLastAttribute != null) txtLastAttribute.Text = texts[1];
        if (txtAttribute != null) txtAttribute.Text = texts[2];
    }
}
