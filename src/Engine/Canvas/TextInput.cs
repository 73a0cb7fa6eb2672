namespace Starstack.Engine;

/// <summary>A field to write in.</summary>
public class TextInput : Control, IClicked
{
    [Field] public string Text { get; set; } = "";

    /// <summary>Shows the text.</summary>
    [Field] public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    [Field] public SceneObject? Placeholder { get; set; }

    /// <summary>The most characters it takes; 0 for any number.</summary>
    [Field] public int Limit { get; set; }

    /// <summary>Reports changes, also by code. A listener may replace the text.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>Enter was pressed, or the focus went elsewhere.</summary>
    public Listeners<string> Finished { get; } = new();

    public bool Focused => Object.Stage.Input.Focus == this;

    public void Focus() => Object.Stage.Input.Focus = this;

    public void CaretToEnd() { }

    public virtual void OnClicked(PointerPress press)
    {
        if (Usable) Focus();
    }
}
