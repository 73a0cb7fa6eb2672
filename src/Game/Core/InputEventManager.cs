using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// Press, drag, release and wheel for everything that isn't a control: the board and the expedition's path. Listeners check
/// for themselves whether the pointer is over the interface (<see cref="UIUtils.IsClickUILayer"/>). It also reports when the
/// player hasn't touched the game for a while.
/// </summary>
public sealed class InputEventManager : MonoSingleton<InputEventManager>
{
    const string NoneInputTooLong = "noneinput_tolong__", NONEINPUT_RESET = "noneinput_reset__";

    const string LeftAlt = "Left Alt";

    /// <summary>Squared pixels that the pointer must have moved since the last frame to count as dragged.</summary>
    const float DragMoved = 5;

    const float nNoneInputTimer = 1.25f;

    public event Action<Vector3>? onFinger1EnterEvent, onFingerDragEvent, onFinger1EndEvent, onFinger1StationaryEvent;

    public event Action<Vector3>? onFinger2EnterEvent, onFinger2EndEvent;

    /// <summary>Two fingers and the distance between them in pixels.</summary>
    public event Action<Vector3, Vector3, float>? onPinchBeginEvent, onPinchingEvent, onPinchPauseEvent;

    public event Action? onPinchEndEvent;

    /// <summary>Two points held by one mouse (<see cref="UpdateByLeftAlt"/>).</summary>
    public event Action<Vector3, Vector3>? onLeftAltBeginEvent, onLeftAltUpdateEvent, onLeftAltEndEvent;

    public event Action<float>? onMouseScrollEvent;

    Vector3 lastMousePosition;
    double lastInputTime;
    bool noneInputTrigger, isHoldLeftAlt;

    protected override void Init() => ResetNoneInputTrigger();

    /// <summary>Notes that the player is there.</summary>
    public void ResetNoneInputTrigger()
    {
        if (noneInputTrigger) EventManager.Dispatch(NONEINPUT_RESET);
        noneInputTrigger = false;
        lastInputTime = Object.Stage.Clock.Time;
    }

    protected override void OnFrame()
    {
        if (!noneInputTrigger && Object.Stage.Clock.Time - lastInputTime > nNoneInputTimer)
        {
            EventManager.Dispatch(NoneInputTooLong, 0);
            noneInputTrigger = true;
        }
        var input = Object.Stage.Input;
        if (input.Touches.Count > 0) Touches(input.Touches);
        else
        {
            Mouse(input);
            Wheel(input.Wheel);
        }
    }

    void Mouse(PointerInput input)
    {
        var at = new Vector3(input.Position, 0);
        bool moved = Vector3.DistanceSquared(at, lastMousePosition) > DragMoved;
        lastMousePosition = at;
        // The caller of UpdateByLeftAlt may be gone before the key is released.
        isHoldLeftAlt &= input.KeyHeld(LeftAlt);
        if (isHoldLeftAlt) return;
        if (input.Down)
        {
            onFinger1EnterEvent?.Invoke(at);
            ResetNoneInputTrigger();
        }
        if (input.Held) (moved ? onFingerDragEvent : onFinger1StationaryEvent)?.Invoke(at);
        if (input.Up)
        {
            onFinger1EndEvent?.Invoke(at);
            ResetNoneInputTrigger();
        }
    }

    void Wheel(float steps)
    {
        if (steps == 0) return;
        onMouseScrollEvent?.Invoke(steps);
        ResetNoneInputTrigger();
    }

    /// <summary>
    /// Imitates two fingers with only a mouse: while the left Alt key is held, one rests in the screen's corner and the other is the
    /// pointer, which then raises no other events. Call this each frame to use it.
    /// </summary>
    public void UpdateByLeftAlt()
    {
        var input = Object.Stage.Input;
        isHoldLeftAlt = input.KeyHeld(LeftAlt);
        if (!isHoldLeftAlt || !(input.Down || input.Held || input.Up)) return;
        Vector3 simulatePt0 = default, at = new(input.Position, 0);
        if (input.Down) onLeftAltBeginEvent?.Invoke(simulatePt0, at);
        if (input.Held) onLeftAltUpdateEvent?.Invoke(simulatePt0, at);
        if (input.Up) onLeftAltEndEvent?.Invoke(simulatePt0, at);
        ResetNoneInputTrigger();
    }

    void Touches(IReadOnlyList<Touch> touches)
    {
        if (touches.Count == 1) OneFinger(touches[0]);
        else if (touches.Count == 2) TwoFingers(touches[0], touches[1]);
    }

    void OneFinger(Touch touch)
    {
        var at = new Vector3(touch.Position, 0);
        (touch.Phase switch
        {
            TouchPhase.Began => onFinger1EnterEvent,
            TouchPhase.Moved => onFingerDragEvent,
            TouchPhase.Still => onFinger1StationaryEvent,
            _ => onFinger1EndEvent,
        })?.Invoke(at);
        if (touch.Phase != TouchPhase.Still) ResetNoneInputTrigger();
    }

    void TwoFingers(Touch first, Touch second)
    {
        Vector3 a = new(first.Position, 0), b = new(second.Position, 0);
        float apart = Vector3.Distance(a, b);
        if (second.Phase == TouchPhase.Began)
        {
            onFinger2EnterEvent?.Invoke(b);
            onPinchBeginEvent?.Invoke(a, b, apart);
            ResetNoneInputTrigger();
        }
        if (first.Phase == TouchPhase.Moved || second.Phase == TouchPhase.Moved)
        {
            onPinchingEvent?.Invoke(a, b, apart);
            ResetNoneInputTrigger();
        }
        if (first.Phase == TouchPhase.Still && second.Phase == TouchPhase.Still) onPinchPauseEvent?.Invoke(a, b, apart);
        Lifted(first, a);
        Lifted(second, b);
    }

    void Lifted(Touch touch, Vector3 at)
    {
        if (touch.Phase != TouchPhase.Ended) return;
        onFinger2EndEvent?.Invoke(at);
        onPinchEndEvent?.Invoke();
    }
}
