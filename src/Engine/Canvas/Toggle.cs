namespace Starstack.Engine;

/// <summary>A switch, a check mark or a tab.</summary>
public sealed class Toggle : Control, IClicked
{
    bool isOn, told;
    ToggleGroup? group;

    [Field]
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (Set(value)) ReportChange();
        }
    }

    /// <summary>The group that the toggle belongs to, in which only one is on.</summary>
    [Field]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            if (!Object.Asleep) group.OrNone()?.Remove(this);
            group = value;
            if (!Object.Asleep) group?.Add(this);
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    [Field] public SceneObject? On { get; set; }

    /// <summary>Shown while the toggle is off.</summary>
    [Field] public SceneObject? Off { get; set; }

    /// <summary>Raised when the state changes, also by code and while hidden.</summary>
    public Listeners<bool> Changed { get; } = new();

    /// <summary>Changes the state without a report. If this switches off another toggle of the group, that one still reports.</summary>
    public void SetSilently(bool on)
    {
        Set(on);
        told = isOn;
    }

    public void OnClicked(PointerPress press)
    {
        if (Usable) IsOn = !IsOn;
    }

    protected override void OnCreated()
    {
        told = isOn;
        group?.Add(this);
        Show();
    }

    protected override void OnDestroyed() => group.OrNone()?.Remove(this);

    bool Set(bool on)
    {
        if (isOn == on || !on && group.OrNone() is { AllowsNone: false } keeper && keeper.Chosen == this) return false;
        isOn = on;
        if (Object.Asleep) return false;
        Show();
        if (on) group.OrNone()?.Choose(this);
        return true;
    }

    /// <summary>Switches off because another toggle of the group is on.</summary>
    internal void GiveWay()
    {
        isOn = false;
        Show();
        ReportChange();
    }

    void ReportChange()
    {
        // A listener may have switched the toggle back already: then there is nothing to report.
        if (told == isOn) return;
        told = isOn;
        Changed.Raise(isOn);
    }

    void Show()
    {
        if (On.OrNone() is { } on) on.Active = isOn;
        if (Off.OrNone() is { } off) off.Active = !isOn;
    }
}
