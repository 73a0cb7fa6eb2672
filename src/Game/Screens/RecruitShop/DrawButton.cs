using Starstack.Tables;

namespace Starstack.Game;

/// <summary>One draw or ten, with their price: red if it is too much. The word "draw" of the templates.</summary>
public sealed class DrawButton : ScreenPart
{
    const int Knock = 3611, Open = 3631;
    public bool several;

    /// <summary>Whether the next draw takes diamonds, as it isn't free and there are no tickets for it.</summary>
    public bool TakesDiamonds { get; private set; }

    public static string Word(recruit_type door, bool several) =>
        Text(door.type_group == Draws.Heroes ? Knock : Open, Draws.Count(several));

    public void Show(recruit_type door)
    {
        SetText("countText", Word(door, several));
        var (by, price) = Draws.Price(door, Player.GetRecruit(door.id), several, GameHelp.GetPropNum(door.one_item.At(0, 0)));
        SetActive("countText", by != DrawPayment.Free);
        SetActive("buyOne", by != DrawPayment.Free);
        SetActive("freeText", by == DrawPayment.Free);
        SetActive("dot", by == DrawPayment.Free);
        // Only diamonds are guarded: tickets may be spent as quickly as players like.
        Find<PriceGuard>("buyOne/price").Enabled = TakesDiamonds = by == DrawPayment.Currency;
        if (price == null) return;
        SetIcon("buyOne/price/diamondImage", price.id);
        var label = FindTextMeshPro("buyOne/price/diamondNumText");
        label.Text = $"{price.num}";
        label.Color = PriceTag.ColourOf(GameHelp.CanAfford(price));
    }
}
