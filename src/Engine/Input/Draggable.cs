using System.Numerics;

namespace Starstack.Engine;

/// <summary>
/// Base of everything a finger can pick up, carry over the screen and drop. On the target, a component with
/// <see cref="IDropped"/> finds the object in <see cref="Carried"/> and gives it a new parent, or only reads what it needs.
/// If nothing takes the object, it returns to the middle of its old place.
/// </summary>
public abstract class Draggable : Component, IDragStarted, IDragged, IDragEnded
{
    /// <summary>What is carried now: the object itself, a part of it, or a ghost.</summary>
    public SceneObject? Carried { get; private set; }

    /// <summary>The parent that it was taken from.</summary>
    public SceneObject? Home { get; private set; }

    /// <summary>The parent during the drag, drawn above everything that the object passes.</summary>
    protected abstract SceneObject Layer { get; }

    /// <summary>What to carry; null if there is nothing to pick up.</summary>
    protected virtual SceneObject? PickUp() => Object;

    /// <summary>Called after the drop. If nothing took it, the carried object is already home again.</summary>
    protected virtual void PutDown(bool taken) { }

    public void OnDragStarted(PointerPress press)
    {
        if (PickUp() is not { } found) return;
        (Carried, Home) = (found, found.Parent);
        // It lets the pointer through, so that the drop reaches what lies below it.
        found.GetOrAdd<Group>().BlocksHits = false;
        found.SetParent(Layer);
        Follow(press);
    }

    public virtual void OnDragged(PointerPress press) => Follow(press);

    public virtual void OnDragEnded(PointerPress press)
    {
        if (Carried is not { } carried) return;
        bool taken = carried.Destroyed || carried.Parent != Layer;
        Carried = null;
        if (!carried.Destroyed) carried.GetOrAdd<Group>().BlocksHits = true;
        if (!taken && Home.Alive())
        {
            carried.SetParent(Home);
            carried.LocalPosition = default;
        }
        PutDown(taken);
    }

    /// <summary>Sends the object home if the screen closes during a drag.</summary>
    protected override void OnHidden()
    {
        if (Carried != null) OnDragEnded(new PointerPress());
    }

    void Follow(PointerPress press)
    {
        if (Carried.Alive()) Carried.Position = new Vector3(press.Position, 0);
    }
}
