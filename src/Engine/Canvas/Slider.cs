namespace Starstack.Engine;

/// <summary>Chooses a number with a knob on a track.</summary>
public class Slider : Control, IPressed, IReleased, IDragged
{
    float min, max = 1, value;
    bool wholeNumbers;

    [Field] public float Min { get => min; set { min = value; Refit(); } }
    [Field] public float Max { get => max; set { max = value; Refit(); } }
    [Field] public bool WholeNumbers { get => wholeNumbers; set { wholeNumbers = value; Refit(); } }

    /// <summary>The chosen number, kept between <see cref="Min"/> and <see cref="Max"/>.</summary>
    [Field]
    public float Value
    {
        get => value;
        set
        {
            if (Set(value)) Changed.Raise(this.value);
        }
    }

    /// <summary>The filled part of the track: its right edge follows the value.</summary>
    [Field] public SceneObject? Bar { get; set; }

    /// <summary>Placed at the value. It moves within its parent's rectangle.</summary>
    [Field] public SceneObject? Knob { get; set; }

    /// <summary>Raised when the value really changes, also by code.</summary>
    public Listeners<float> Changed { get; } = new();

    /// <summary>Changes the value without a report.</summary>
    public void SetSilently(float to) => Set(to);

    public virtual void OnPressed(PointerPress press) => Follow(press);
    public virtual void OnDragged(PointerPress press) => Follow(press);
    public virtual void OnReleased(PointerPress press) { }

    protected override void OnCreated()
    {
        Set(value);
        Show();
    }

    /// <summary>Applies new limits, which move the knob even if the value stays.</summary>
    void Refit()
    {
        if (Object.Asleep) return;
        Value = value;
        Show();
    }

    void Follow(PointerPress press)
    {
        var way = Knob?.Parent?.Box ?? Box;
        if (!Usable || !way.TryPoint(press.Position, press.Camera, out var at) || way.Width <= 0) return;
        Value = min + (max - min) * Math.Clamp((at.X - way.Rect.X) / way.Width, 0, 1);
    }

    bool Set(float to)
    {
        if (Object.Asleep)
        {
            // The limits may not be known yet.
            value = to;
            return false;
        }
        if (wholeNumbers) to = MathF.Round(to, MidpointRounding.AwayFromZero);
        to = float.IsNaN(to) ? min : Math.Max(min, Math.Min(max, to));
        if (to == value) return false;
        value = to;
        Show();
        return true;
    }

    void Show()
    {
        float share = max > min ? (value - min) / (max - min) : 0;
        if (Bar.OrNone() is { } bar) bar.Box.AnchorMax = bar.Box.AnchorMax with { X = share };
        if (Knob.OrNone() is not { } knob) return;
        knob.Box.AnchorMin = knob.Box.AnchorMin with { X = share };
        knob.Box.AnchorMax = knob.Box.AnchorMax with { X = share };
    }
}
