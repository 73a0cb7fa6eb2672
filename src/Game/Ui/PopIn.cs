using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a window: it jumps up when it shows, and shrinks before it goes.</summary>
public sealed class PopIn : Component
{
    /// <summary>Seconds.</summary>
    public float opens = 1, closes = 0.4f;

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
        Scale(0, closes).OnDone(then);
    }

    /// <summary>Lets a window that is going, or has just gone, come back.</summary>
    public void Reopen()
    {
        if (leaves) Jump();
    }

    void Jump()
    {
        leaves = false;
        Scale(1, opens).Ease(Ease.Pop);
    }

    Tween Scale(float to, double seconds)
    {
        Object.KillTweens();
        return Object.ScaleTo(to, seconds).RealTime();
    }
}
