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
            if (Set(value)) Tell();
        }
    }

    /// <summary>Of all toggles in a group only one is on.</summary>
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

    /// <summary>Reports real changes, by code and while hidden too.</summary>
    public Listeners<bool> Changed { get; } = new();

    /// <summary>Changes the state without a report.</summary>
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

    /// <summary>Makes room for another toggle of the group.</summary>
    internal void GiveWay()
    {
        isOn = false;
        Show();
        Tell();
    }

    void Tell()
    {
        // Another listener may have switched back in the meantime: then nothing has changed.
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
