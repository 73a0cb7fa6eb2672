using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a window: it jumps up when it shows, and shrinks before it goes.</summary>
public sealed class PopIn : Component
{
    /// <summary>Seconds that the window takes to open and to close.</summary>
    public float opens = 1, closes = 0.4f;

    /// <summary>Whether the window swings to its size instead, once a second.</summary>
    public bool swings;

    bool leaves;

    protected override void OnShown()
    {
        Object.LocalScale = default;
        Jump();
    }

    public void Leave(Action then)
    {
        if (leaves) return;
        leaves = true;
        var way = Scale(0, closes).OnDone(then);
        if (swings) way.Ease(Swing(closes));
    }

    /// <summary>Brings back a window that is closing or has just closed.</summary>
    public void Reopen()
    {
        if (leaves) Jump();
    }

    void Jump()
    {
        leaves = false;
        Scale(1, opens).Ease(swings ? Swing(opens) : Ease.Pop);
    }

    static Func<float, float> Swing(float seconds) => Ease.Elastic(1, 1 / seconds);

    Tween Scale(float to, double seconds)
    {
        Object.KillTweens();
        return Object.ScaleTo(to, seconds).RealTime();
    }
}
