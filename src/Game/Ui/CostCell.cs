using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A price, red while the player can't pay it: the word "cost" of the templates.</summary>
public sealed class CostCell : ScreenPart
{
    const string TooFew = "<color=#ff6f61>{0}</color>";

    /// <param name="tellsOwned">Adds the amount owned.</param>
    /// <param name="isKnown">False until something is chosen: only the currency shows.</param>
    public void Show(itemInfo price, bool tellsOwned = false, bool isKnown = true)
    {
        int owned = GameHelp.GetPropNum(price.id);
        SetIcon("icon", price.id);
        if (!isKnown)
        {
            SetText("text", "-");
            return;
        }
        var (shown, needed) = (owned.ToFormattedString(), price.num.ToFormattedString());
        var first = tellsOwned ? shown : needed;
        SetText("text", (owned < price.num ? TooFew.FormatWith(first) : first) + (tellsOwned ? "/" + needed : ""));
    }
}
