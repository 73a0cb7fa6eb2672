using Starstack.Engine;

namespace Starstack.Game;

public static class ClipboardHelper
{
    /// <summary>Puts a text where the player can paste it in other programs.</summary>
    public static void Copy(string text) => Stage.Current.Device.Clipboard = text;

    /// <summary>Always 1: the game measures in pixels of its own frame, whatever the window's size.</summary>
    public static float GetZoomFactor() => 1;
}
