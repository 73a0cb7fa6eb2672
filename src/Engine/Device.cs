namespace Starstack.Engine;

public enum Reachability { None, Mobile, Wifi }

/// <summary>What the game asks of the machine that it runs on. The window program fills it; tests take it as it is.</summary>
public class Device
{
    public virtual string Model => "desktop";
    public virtual string Id => "test-device";

    /// <summary>What the player's system speaks, and where: "zh" and "TW".</summary>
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
