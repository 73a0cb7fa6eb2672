using System.Runtime.InteropServices;
using Starstack.Engine;
using static SDL.SDL3;

namespace Starstack.Desktop;

/// <summary>The player's own machine. The server is on it, too, so no network is needed.</summary>
sealed class DesktopDevice : Device
{
    /// <param name="id">A name for this installation, kept with the saves.</param>
    public unsafe DesktopDevice(string id)
    {
        Id = id;
        var languages = SDL_GetPreferredLocales(null);
        if (languages != null && *languages is var first && first != null)
        {
            Language = Marshal.PtrToStringUTF8((nint)first->language)!;
            Region = Marshal.PtrToStringUTF8((nint)first->country) ?? (Language == "zh" ? "CN" : "");
        }
        SDL_free((nint)languages);
    }

    public bool Quitting { get; private set; }

    public override string Model => RuntimeInformation.OSDescription;
    public override string Id { get; }

    /// <summary>The system's language; English if it doesn't tell.</summary>
    public override string Language { get; } = "en";
    public override string Region { get; } = "";

    public override TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override void OpenUrl(string address) => SDL_OpenURL(address);

    public override void Quit() => Quitting = true;
}
