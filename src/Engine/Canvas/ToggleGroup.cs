namespace Starstack.Engine;

/// <summary>Keeps one of its toggles on. When another is chosen, the old one reports first; by then the new one is already on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the toggle that is on may be switched off, too.</summary>
    [Field] public bool AllowsNone { get; set; }

    public Toggle? Chosen => toggles.Find(t => t.IsOn);

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle)) return;
        var chosen = Chosen;
        toggles.Add(toggle);
        // The new toggle yields, since the player didn't choose it.
        if (toggle.IsOn && chosen != null) toggle.GiveWay();
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    internal void Choose(Toggle toggle)
    {
        for (int i = 0; i < toggles.Count; i++)
            if (toggles[i] != toggle && toggles[i].IsOn) toggles[i].GiveWay();
    }
}
