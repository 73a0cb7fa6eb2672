using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Prices on coloured buttons are white, or red while the player can't pay them.</summary>
public static class PriceTag
{
    static readonly Color Shortage = Color.Parse("#ff8a80");

    public static Color ColourOf(bool enough) => enough ? Color.White : Shortage;

    /// <summary>Fills the words "price" and "pay" of the templates. Returns whether the player can pay.</summary>
    public static bool ShowPrice(this ScreenPart part, string path, itemInfo price)
    {
        bool enough = GameHelp.CanAfford(price);
        part.SetIcon(path + "/icon", price.id);
        var label = part.FindTextMeshPro(path + "/text");
        label.Text = price.num.ToFormattedString();
        label.Color = ColourOf(enough);
        return enough;
    }
}
