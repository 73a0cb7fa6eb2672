using Starstack.Engine;

namespace Starstack.Game;

public static class ClipboardHelper
{
    /// <summary>Puts a text where the player can paste it in other programs.</summary>
    public static void Copy(string text) => Stage.Current.Device.Clipboard = text;

    /// <summary>How much the screen enlarges the game: not at all.</summary>
    public static float GetZoomFactor() => 1;
}
