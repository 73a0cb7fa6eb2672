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

    /// <summary>From a language such as "zh_TW.UTF-8"; "C.UTF-8" names no region.</summary>
    public override string Region => Environment.GetEnvironmentVariable("LANG") is [_, _, '_', _, _, ..] and var language ? language[3..5] : "CN";

    public override TimeZoneInfo TimeZone => TimeZoneInfo.Local;

    public override string Clipboard
    {
        get => SDL_GetClipboardText() ?? "";
        set => SDL_SetClipboardText(value);
    }

    public override void OpenUrl(string address) => SDL_OpenURL(address);

    public override void Quit() => Quitting = true;
}
