namespace Starstack.Engine;

/// <summary>Something on a screen that a player uses.</summary>
public abstract class Control : Component
{
    bool interactable = true;

    /// <summary>Whether the control reacts to taps. If not, it still swallows them.</summary>
    [Field]
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            if (!Object.Asleep) OnInteractableChanged();
        }
    }

    private protected virtual void OnInteractableChanged() { }

    /// <summary>Whether the control is enabled and interactable, and no group around it switches it off.</summary>
    public bool Usable
    {
        get
        {
            if (!Interactable || !Enabled) return false;
            for (var node = Object; node != null; node = node.Parent)
                if (node.Get<Group>() is { Enabled: true, Interactable: false }) return false;
            return true;
        }
    }
}
