using System.Numerics;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>
/// The player's hand on something on the board: a press shows details, a double press merges it with another of its kind,
/// and a moving finger takes it along.
/// </summary>
public abstract class Hand<T> where T : class
{
    /// <summary>How long a press waits for a second one before it shows details.</summary>
    const double Patience = ConstConfig.doublePressTime * 0.86;

    // What is under the finger, its offset from the finger, and what the press has turned into
    T? held;
    Vector3 pointerAtPress, grip;
    bool isDrag, isDoublePress;

    // The previous press
    T? prev;
    double lastTime;
    int timerHandler = -1;

    /// <summary>What moves with the finger; null if the thing has left the board.</summary>
    protected abstract SceneObject? NodeOf(T thing);

    /// <summary>Whether the player may move it now.</summary>
    protected abstract bool IsFree(T thing);

    /// <summary>Whether a second press would merge it.</summary>
    protected abstract bool HasMatch(T thing);

    protected abstract void OnPressed(T thing);
    protected abstract void OnDoublePressed(T thing);

    /// <summary>Shows its details.</summary>
    protected abstract void ShowDetails(T thing);

    protected abstract void Lift(T thing);
    protected abstract void OnCarried(T thing, Vector2 pointer);

    /// <summary>Called when the hand is empty again, before <see cref="Drop"/> and <see cref="GoHome"/>.</summary>
    protected abstract void OnLetGo(T thing);

    protected abstract void Drop(T thing, Vector2 pointer);

    /// <summary>Called in place of <see cref="Drop"/> when a fight begins, or the thing has left the board.</summary>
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

    /// <summary>Follows the finger once it has moved far enough.</summary>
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

    /// <summary>Where the finger is on the board, even if the view has moved since the press.</summary>
    static Vector3 InWorld(Vector3 pointer) => CameraManager.Instance.GetMainCamera().ScreenToWorld(pointer);

    static Vector2 Flat(Vector3 pointer) => new(pointer.X, pointer.Y);

    public void OnFingerEndEvent(Vector3 pointer)
    {
        // A quick finger's last movement is only reported when it lifts.
        OnFingerDragEvent(pointer);
        bool dropped = isDrag;
        if (Empty() is not { } thing) return;
        if (NodeOf(thing) == null) GoHome(thing);
        else if (dropped) Drop(thing, Flat(pointer));
        else if (!isDoublePress) ShowDetailsSoon(thing);
    }

    /// <summary>Shows details, a moment later if a second press could still merge it.</summary>
    void ShowDetailsSoon(T pressed)
    {
        if (!HasMatch(pressed)) ShowDetails(pressed);
        else timerHandler = Fight.Current.After(Patience, () =>
        {
            if (NodeOf(pressed) != null) ShowDetails(pressed);
        });
    }

    /// <summary>Empties the hand when a fight begins. Details that were about to open would lie over it.</summary>
    public void Cancel()
    {
        Fight.Current.Cancel(timerHandler);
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
