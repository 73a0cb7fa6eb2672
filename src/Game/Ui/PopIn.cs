using Starstack.Engine;

namespace Starstack.Game;

/// <summary>On a window: it jumps up when it shows, and shrinks before it goes.</summary>
public sealed class PopIn : Component
{
    /// <summary>Seconds.</summary>
    public float opens = 1, closes = 0.4f;

    protected override void OnShown()
    {
        Object.LocalScale = default;
        Scale(1, opens).Ease(Ease.Pop);
    }

    public void Leave(Action then) => Scale(0, closes).OnDone(then);

    Tween Scale(float to, double seconds)
    {
        Object.KillTweens();
        return Object.ScaleTo(to, seconds).RealTime();
    }
}
