namespace Starstack.Engine;

/// <summary>A switch, a check mark or a tab.</summary>
public class Toggle : Control, IClicked
{
    [Field] public bool IsOn { get; set; }
    [Field] public ToggleGroup? Group { get; set; }

    /// <summary>Shown while the toggle is on.</summary>
    [Field] public SceneObject? On { get; set; }

    /// <summary>Shown while the toggle is off.</summary>
    [Field] public SceneObject? Off { get; set; }

    /// <summary>Reports only real changes, also by code and while hidden.</summary>
    public Listeners<bool> Changed { get; } = new();

    /// <summary>Changes the state without a report.</summary>
    public void SetSilently(bool on) => IsOn = on;

    public virtual void OnClicked(PointerPress press)
    {
        if (Usable) IsOn = !IsOn;
    }
}
