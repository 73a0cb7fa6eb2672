using System.Runtime.InteropServices;
using Starstack.Engine;
using static SDL.SDL3;

namespace Starstack.Desktop;

/// <summary>The player's own machine. The server is on it, too, so that nobody needs a network.</summary>
/// <param name="id">A name for this installation, kept with the saves.</param>
sealed class DesktopDevice(string id) : Device
{
    public bool Quitting { get; private set; }

    public override string Model => RuntimeInformation.OSDescription;
    public override string Id => id;

    /// <summary>Where people speak as the player's system does. One that says nothing speaks Chinese.</summary>
    public override string Region { get; } = Preferred();

    public override TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override void OpenUrl(string address) => SDL_OpenURL(address);

    public override void Quit() => Quitting = true;

    static unsafe string Preferred()
    {
        var languages = SDL_GetPreferredLocales(null);
        var first = languages == null ? null : *languages;
        var (language, country) = first == null ? (null, null) : (Marshal.PtrToStringUTF8((nint)first->language), Marshal.PtrToStringUTF8((nint)first->country));
        SDL_free((nint)languages);
        return country ?? (language is null or "zh" ? "CN" : "");
    }
}
