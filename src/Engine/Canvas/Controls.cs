namespace Starstack.Engine;

public class Button : Component
{
    [Field] public bool Interactable { get; set; } = true;
    public Listeners Clicked { get; } = new();
}

public class Toggle : Component
{
    [Field] public bool IsOn { get; set; }
    [Field] public bool Interactable { get; set; } = true;
    [Field] public ToggleGroup? Group { get; set; }

    /// <summary>Reports only real changes, also by code and while hidden.</summary>
    public Listeners<bool> Changed { get; } = new();
}

/// <summary>Keeps one of its toggles on.</summary>
public sealed class ToggleGroup : Component;

public class Slider : Component
{
    [Field] public float Value { get; set; }
    public Listeners<float> Changed { get; } = new();
}

public class TextInput : Component
{
    [Field] public string Text { get; set; } = "";
    public Listeners<string> Changed { get; } = new();
}

public class ScrollArea : Component
{
    public Listeners<System.Numerics.Vector2> Moved { get; } = new();

    internal static void StepAll(Stage stage) => _ = stage;
}

public class Image : ScreenVisual
{
    [Field] public Sprite? Sprite { get; set; }

    internal override void Draw(DrawList list) { }
}
