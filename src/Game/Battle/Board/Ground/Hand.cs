using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The player's hand on something that lies on the board: a press tells about it, two merge it with its like, and a finger that
/// moves takes it along.
/// </summary>
public abstract class Hand<T> where T : class
{
    /// <summary>A press waits so long for a second one before it tells about what was pressed.</summary>
    const double Patience = ConstConfig.doublePressTime * 0.86;

    // What lies under the finger, how far from it that was taken hold of, and what has become of the press
    T? held;
    Vector3 pointerAtPress, grip;
    bool isDrag, isDoublePress;

    // The press before
    T? prev;
    double lastTime;
    int timerHandler = -1;

    /// <summary>What moves with the finger; nothing when the thing has left the board.</summary>
    protected abstract SceneObject? NodeOf(T thing);

    /// <summary>Whether the player may move it now.</summary>
    protected abstract bool IsFree(T thing);

    /// <summary>Whether a second press would merge it.</summary>
    protected abstract bool HasLike(T thing);

    protected abstract void OnPressed(T thing);
    protected abstract void OnDoublePressed(T thing);

    /// <summary>It was pressed and nothing else.</summary>
    protected abstract void Tell(T thing);

    protected abstract void Lift(T thing);
    protected abstract void OnCarried(T thing, Vector2 pointer);

    /// <summary>The hand is empty again, whatever becomes of what was in it.</summary>
    protected abstract void OnLetGo(T thing);

    protected abstract void Drop(T thing, Vector2 pointer);

    /// <summary>It has slipped out of the hand, or has left the board meanwhile.</summary>
    protected abstract void GoHome(T thing);

    public void OnFingerEnterEvent(T pressed, Vector3 pointer)
    {
        if (NodeOf(pressed) is not { } node) return;
        double now = Fight.Current.RealTime;
        isDoublePress = pressed == prev && now - lastTime < ConstConfig.doublePressTime;
        (held, prev, lastTime, isDrag) = (pressed, isDoublePress ? null : pressed, now, false);
        (pointerAtPress, grip) = (pointer, node.Position - InWorld(pointer));
        Fight.Current.Cancel(timerHandler);
        if (!IsFree(pressed)) return;
        if (isDoublePress) OnDoublePressed(pressed);
        else OnPressed(pressed);
    }

    /// <summary>It follows the finger, whatever that does from now on.</summary>
    public void OnFingerDragEvent(Vector3 pointer)
    {
        if (held == null || isDoublePress || NodeOf(held) is not { } node) return;
        if (!isDrag)
        {
            if (!IsFree(held) || Vector3.Distance(pointer, pointerAtPress) < GameGlobalVar.dragDistanceThreshold) return;
            (isDrag, prev) = (true, null);
            Lift(held);
        }
        node.Position = InWorld(pointer) + grip;
        OnCarried(held, Flat(pointer));
    }

    /// <summary>Where the finger is on the board, though the view may have moved since it came down.</summary>
    static Vector3 InWorld(Vector3 pointer) => CameraManager.Instance.GetMainCamera().ScreenToWorld(pointer);

    static Vector2 Flat(Vector3 pointer) => new(pointer.X, pointer.Y);

    public void OnFingerEndEvent(Vector3 pointer)
    {
        // The last way of a quick finger comes with its end.
        OnFingerDragEvent(pointer);
        bool dropped = isDrag;
        if (Empty() is not { } thing) return;
        if (NodeOf(thing) == null) GoHome(thing);
        else if (dropped) Drop(thing, Flat(pointer));
        else if (!isDoublePress) Ask(thing);
    }

    /// <summary>Tells about it, a moment later if a second press could still merge it.</summary>
    void Ask(T pressed)
    {
        if (!HasLike(pressed)) Tell(pressed);
        else timerHandler = Fight.Current.After(Patience, () =>
        {
            if (NodeOf(pressed) != null) Tell(pressed);
        });
    }

    /// <summary>A fight begins, or the level is left: whatever is in the hand slips out of it.</summary>
    public void Cancel()
    {
        bool carried = isDrag;
        if (Empty() is { } thing && carried) GoHome(thing);
    }

    T? Empty()
    {
        var thing = held;
        (held, isDrag) = (null, false);
        if (thing != null) OnLetGo(thing);
        return thing;
    }
}
