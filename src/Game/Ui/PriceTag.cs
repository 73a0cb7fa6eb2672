using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Fills the words "price" and "pay" of the templates.</summary>
public static class PriceTag
{
    static readonly Color Shortage = Color.Parse("#ff8a80");

    /// <summary>Shows what something costs, red if it is too much. Returns whether the player can pay.</summary>
    public static bool ShowPrice(this ScreenPart part, string path, itemInfo price)
    {
        bool enough = GameHelp.GetPropNum(price.id) >= price.num;
        UIUtils.SetSprite(part.FindImage(path + "/icon"), ConstConfig.iconRoot + item.Get(price.id)?.icon);
        var label = part.FindTextMeshPro(path + "/text");
        label.Text = price.num.ToFormattedString();
        label.Color = enough ? Color.White : Shortage;
        return enough;
    }
}
