using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One draw or ten, with their price: red if it is too much. The word "draw" of the templates.</summary>
public sealed class DrawButton : ScreenPart
{
    const int Knock = 3611, Open = 3631;
    public bool several;

    public void Show(recruit_type door)
    {
        Say("countText", door.type_group == Draws.Heroes ? Knock : Open, Draws.Count(several));
        var (by, price) = Draws.Price(door, Player.GetRecruit(door.id), several, GameHelp.GetPropNum(door.one_item.At(0, 0)));
        SetActive("countText", by != DrawPayment.Free);
        SetActive("buyOne", by != DrawPayment.Free);
        SetActive("freeText", by == DrawPayment.Free);
        SetActive("dot", by == DrawPayment.Free);
        if (price == null) return;
        SetIcon("buyOne/price/diamondImage", price.id);
        var label = FindTextMeshPro("buyOne/price/diamondNumText");
        label.Text = $"{price.num}";
        label.Color = PriceTag.ColourOf(GameHelp.Has(price));
    }
}
