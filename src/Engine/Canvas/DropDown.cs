namespace Starstack.Engine;

/// <summary>Chooses one of several lines from a list that opens on a tap.</summary>
public sealed class DropDown : Control, IClicked
{
    int value;
    readonly List<SceneObject> rows = [];

    [Field] public List<string> Options { get; set; } = [];

    /// <summary>The index of the chosen option.</summary>
    [Field]
    public int Value
    {
        get => value;
        set
        {
            if (value == this.value) return;
            this.value = value;
            if (Object.Asleep) return;
            Show();
            Changed.Raise(value);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    [Field] public Label? Label { get; set; }

    /// <summary>A hidden button with a label. The open list has a copy of it for each option.</summary>
    [Field] public SceneObject? Row { get; set; }

    /// <summary>Shown while the list is open.</summary>
    [Field] public SceneObject? List { get; set; }

    /// <summary>Raised when the value changes, also by code.</summary>
    public Listeners<int> Changed { get; } = new();

    public void OnClicked(PointerPress press)
    {
        if (!Usable || List is not { } list) return;
        if (list.Active) Close();
        else Open(list);
    }

    protected override void OnCreated()
    {
        Close();
        Show();
    }

    void Open(SceneObject list)
    {
        for (int i = 0; i < Options.Count && Row != null; i++)
        {
            int option = i;
            var row = Row.Copy(Row.Parent);
            if (row.GetInChildren<Label>() is { } label) label.Text = Options[i];
            row.GetInChildren<Button>()?.Clicked.Add(() =>
            {
                Close();
                Value = option;
            });
            row.Active = true;
            rows.Add(row);
        }
        list.Active = true;
    }

    void Close()
    {
        foreach (var row in rows) row.Destroy();
        rows.Clear();
        if (Row != null) Row.Active = false;
        if (List != null) List.Active = false;
    }

    void Show()
    {
        if (Label.OrNone() is { } label) label.Text = value >= 0 && value < Options.Count ? Options[value] : "";
    }
}
