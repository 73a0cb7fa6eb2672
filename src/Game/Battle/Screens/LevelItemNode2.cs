using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A card of the merchant: its item has a price, and can be bought once.</summary>
public sealed class LevelItemNode2 : LevelItemNode
{
    static readonly Color TooMuch = Color.Parse("#ff5548");

    /// <summary>What the player can buy; null once it is sold.</summary>
    public EventOffer? Goods { get; private set; }

    public void Show(EventOffer goods, bool sold)
    {
        OnInitItem(goods);
        SetText("btn/price/price/desc_2", $"{goods.Price}");
        Goods = sold ? null : goods;
        SetSold(sold);
    }

    public void UpdateUI(int money) => FindTextMeshPro("btn/price/price/desc_2").Color = money >= Goods?.Price ? Color.White : TooMuch;

    public void SetGreyValue()
    {
        Goods = null;
        SetSold(true);
    }

    void SetSold(bool sold)
    {
        SetSprite("btn", sold ? "button-grey" : "button-green");
        SetActive("btn/price", !sold);
        SetActive("btn/txtExplain", sold);
        SetActive("sold", sold);
    }
}
