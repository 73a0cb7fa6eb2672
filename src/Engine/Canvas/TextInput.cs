using System.Numerics;
using System.Text;

namespace Starstack.Engine;

/// <summary>A text field. A tap gives it the focus; Enter or a tap elsewhere takes it away.</summary>
public sealed class TextInput : Control, IClicked
{
    const double Blink = 1;

    string text = "";
    int caret;

    /// <summary>The length of the selection before the caret. Typing replaces it.</summary>
    int selected;

    /// <summary>What an input method is still composing. It shows at the caret, but isn't typed yet.</summary>
    string composed = "";
    double blinked;
    Image? mark;

    [Field]
    public string Text
    {
        get => text;
        set
        {
            value ??= "";
            // The caret stays after the same character, even if a listener removes some of what was typed.
            bool same = value.StartsWith(text[..caret], StringComparison.Ordinal);
            Put(value, same ? caret : Math.Max(0, value.Length - text.Length + caret));
        }
    }

    /// <summary>Shows the text.</summary>
    [Field] public Label? Label { get; set; }

    /// <summary>Shown while there is no text.</summary>
    [Field] public SceneObject? Placeholder { get; set; }

    /// <summary>The maximum number of characters; 0 for no limit.</summary>
    [Field] public int Limit { get; set; }

    /// <summary>The place in the text where typing goes on.</summary>
    public int Caret { get => caret; set { (caret, selected) = (Math.Clamp(value, 0, text.Length), 0); Show(); } }

    /// <summary>Raised when the text changes, also by code. A listener may replace it.</summary>
    public Listeners<string> Changed { get; } = new();

    /// <summary>Raised when the field loses the focus, by Enter or otherwise.</summary>
    public Listeners<string> Finished { get; } = new();

    public bool Focused => Object.Stage.Input.Focus == this;

    public void Focus() => Object.Stage.Input.Focus = this;

    public void CaretToEnd() => Caret = text.Length;

    public void OnClicked(PointerPress press)
    {
        if (!Usable) return;
        Focus();
        if (Label.OrNone() is { } label && label.Box.TryPoint(press.Position, press.Camera, out var point))
            Caret = Enumerable.Range(0, text.Length + 1).MinBy(place => Math.Abs(BoxOf(label, place).X - point.X));
    }

    protected override void OnCreated() => Show();

    protected override void OnHidden()
    {
        if (Focused) Object.Stage.Input.Focus = null;
    }

    protected override void OnFrame()
    {
        if (!Focused || Label.OrNone() is not { } label) return;
        if (!mark.Alive())
        {
            mark = new SceneObject("Caret", label.Object).Add<Image>();
            mark.CatchesHits = false;
        }
        int start = caret - selected, end = composed.Length > 0 ? start + composed.Length : caret;
        RectF from = BoxOf(label, start), to = BoxOf(label, end);
        mark.Color = end > start ? label.Color.Fade(0.3f) : label.Color;
        mark.Box.Size = new Vector2(4 + to.X - from.X, label.Size * 1.1f);
        mark.Object.LocalPosition = new Vector3((from.X + to.X) / 2 + 1, to.Center.Y, 0);
        blinked = (blinked + Object.Stage.Clock.RealDelta) % Blink;
        mark.Object.Active = end > start || blinked < Blink / 2;
    }

    /// <summary>Where a text position is on the label. Inside a surrogate pair, that is before the character.</summary>
    RectF BoxOf(Label label, int place) => label.BoxOf(Visible.Take(place).Count(c => !char.IsHighSurrogate(c)));

    /// <summary>The text as players see it: what is being composed already takes the place of the selection.</summary>
    string Visible => composed.Length > 0 ? text[..(caret - selected)] + composed + text[caret..] : text;

    internal void FocusGained() => CaretToEnd();

    internal void FocusLost()
    {
        if (mark.Alive()) mark.Object.Active = false;
        // Players who press "OK" now mean all that they see.
        string rest = composed;
        Compose("");
        Type(rest);
        Finished.Raise(text);
    }

    internal void Compose(string part)
    {
        composed = Readable(part);
        Show();
    }

    internal void Type(string typed)
    {
        typed = Readable(typed);
        if (Limit > 0) typed = typed[..Fitting(typed, Limit - text.Length + selected)];
        if (typed.Length > 0) Replace(caret - selected, caret, typed);
    }

    static string Readable(string typed) =>
        string.Concat(typed.EnumerateRunes().Where(rune => !Rune.IsControl(rune) && Typeface.Shared.Has(rune.Value)));

    /// <summary>How much of a text fits into the space left; surrogate pairs stay whole.</summary>
    static int Fitting(string typed, int room)
    {
        if (typed.Length <= room) return typed.Length;
        return room > 0 && char.IsHighSurrogate(typed[room - 1]) ? room - 1 : Math.Max(0, room);
    }

    /// <summary>Handles an editing key by name.</summary>
    internal void Press(string key)
    {
        if (composed.Length > 0) return; // it is meant for the input method
        switch (key)
        {
            case "Delete" when selected == 0: Replace(caret, Step(1), ""); break;
            case "Delete" or "Backspace": Replace(Before, caret, ""); break;
            case "Left": Caret = Before; break;
            case "Right": Caret = Step(1); break;
            case "Home": Caret = 0; break;
            case "End": CaretToEnd(); break;
            case "Return" or "Enter" or "Keypad Enter" or "Escape": Object.Stage.Input.Focus = null; break;
            case "A" when Object.Stage.Input.CommandHeld:
                CaretToEnd();
                selected = text.Length;
                break;
            case "C" or "X" when Object.Stage.Input.CommandHeld && selected > 0:
                Object.Stage.Device.Clipboard = text[Before..caret];
                if (key == "X") Replace(Before, caret, "");
                break;
            case "V" when Object.Stage.Input.CommandHeld: Type(Object.Stage.Device.Clipboard); break;
        }
    }

    /// <summary>The start of the selection, or else of the character before the caret.</summary>
    int Before => selected > 0 ? caret - selected : Step(-1);

    void Replace(int from, int to, string by)
    {
        if (from == to && by.Length == 0) return;
        Put(text[..from] + by + text[to..], from + by.Length);
    }

    void Put(string value, int place)
    {
        (caret, selected) = (place, 0);
        if (value == text) return;
        text = value;
        if (Object.Asleep) return;
        Show();
        Changed.Raise(text);
    }

    /// <summary>The position one character before or after the caret; surrogate pairs stay whole.</summary>
    int Step(int way)
    {
        int at = caret + way;
        if (at <= 0) return 0;
        if (at >= text.Length) return text.Length;
        return char.IsLowSurrogate(text[at]) ? at + way : at;
    }

    void Show()
    {
        blinked = 0;
        // Players can't type tags: the invisible \r keeps "<" from starting one.
        if (Label.OrNone() is { } label) label.Text = Visible.Replace("<", "<\r");
        if (Placeholder.OrNone() is { } hint) hint.Active = Visible.Length == 0;
    }
}
