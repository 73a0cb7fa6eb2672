namespace Starstack.Engine;

/// <summary>Chooses one of several lines from a list that opens below it.</summary>
public class DropDown : Control, IClicked
{
    [Field] public List<string> Options { get; set; } = [];

    /// <summary>The index of the chosen option.</summary>
    [Field] public int Value { get; set; }

    /// <summary>Shows the chosen option.</summary>
    [Field] public Label? Label { get; set; }

    /// <summary>A sleeping row with a label; copied for each option while the list is open.</summary>
    [Field] public SceneObject? Row { get; set; }

    /// <summary>Reports real changes, also by code.</summary>
    public Listeners<int> Changed { get; } = new();

    public virtual void OnClicked(PointerPress press) { }
}
