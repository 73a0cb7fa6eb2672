using Starstack.Engine;

namespace Starstack.Game;

public static class ClipboardHelper
{
    /// <summary>Puts a text where the player can paste it in other programs.</summary>
    public static void Copy(string text) => Stage.Current.Device.Clipboard = text;

    /// <summary>How much larger than its own pixels the screen shows the game: not at all.</summary>
    public static float GetZoomFactor() => 1;
}
