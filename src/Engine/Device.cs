namespace Starstack.Engine;

public enum Reachability { None, Mobile, Wifi }

/// <summary>What the game needs from its machine. The desktop program overrides it; tests use it as it is.</summary>
public class Device
{
    public virtual string Model => "desktop";
    public virtual string Id => "test-device";

    /// <summary>The system's language and region: "zh" and "TW".</summary>
    public virtual string Language => "zh";
    public virtual string Region => "CN";

    public virtual TimeZoneInfo TimeZone => TimeZoneInfo.Utc;
    public virtual Reachability Reachability => Reachability.Wifi;

    /// <summary>The part of the frame that no notch or round corner covers.</summary>
    public virtual RectF SafeArea => Camera.WholeFrame;
    public virtual string Clipboard { get; set; } = "";

    /// <summary>Opens a web address in the player's browser.</summary>
    public virtual void OpenUrl(string address) { }

    /// <summary>Asks the program to end after this frame.</summary>
    public virtual void Quit() { }
}
