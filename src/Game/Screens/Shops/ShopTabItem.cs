using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The tab of a shop.</summary>
public sealed class ShopTabItem : ScreenPart
{
    public Action<shop_type>? Chosen;

    public shop_type Shop { get; private set; } = null!;

    protected override void OnCreated() => Press(() => Chosen?.Invoke(Shop));

    public void Show(shop_type shop, bool current)
    {
        Shop = shop;
        foreach (var look in (string[])["select", "noSelect"]) Say(look + "/text", shop.name_langId);
        SetActive("select", current);
        SetActive("noSelect", !current);
    }
}
