namespace Starstack.Engine;

/// <summary>
/// How a screen appears and goes. Every showing starts at the opening; the trigger "close" plays the closing, whose end
/// is reported. It runs on real time, since screens open and close while the game's time stands still.
/// </summary>
public sealed class ScreenAnimation : Component
{
    /// <summary>The template's name; names the clips, too: "ShopPanel_open", "ShopPanel_close".</summary>
    [Field] public string Template { get; set; } = "";

    /// <summary>A state was left: the event's name ("AnimatorClose" at the closing's end) and the template's.</summary>
    public Listeners<(string Event, string Template)> Left { get; } = new();

    /// <summary>Starts another state: "close".</summary>
    public void Trigger(string name) { }

    /// <summary>Length of a clip in seconds; 0 when there is none by that name.</summary>
    public double ClipLength(string name) => 0;
}
