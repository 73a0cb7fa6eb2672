namespace Starstack.Engine;

/// <summary>Chooses a number with a knob on a track.</summary>
public class Slider : Control, IPressed, IReleased, IDragged
{
    [Field] public float Min { get; set; }
    [Field] public float Max { get; set; } = 1;
    [Field] public bool WholeNumbers { get; set; }
    [Field] public float Value { get; set; }

    /// <summary>Its right edge follows the value.</summary>
    [Field] public SceneObject? Bar { get; set; }

    [Field] public SceneObject? Knob { get; set; }

    /// <summary>Reports real changes, also by code.</summary>
    public Listeners<float> Changed { get; } = new();

    /// <summary>Changes the value without a report.</summary>
    public void SetSilently(float value) => Value = value;

    public virtual void OnPressed(PointerPress press) { }
    public virtual void OnDragged(PointerPress press) { }
    public virtual void OnReleased(PointerPress press) { }
}
