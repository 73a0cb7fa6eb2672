using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A reward's cell: ground and edge of its quality, icon, count, a mark once it is received, and its tip.</summary>
public sealed class BoxPropItem : Component
{
    Image? icon, edge, ground;
    Label? count, name;
    Group? received;
    ShowPropTipComponent? tip;
    bool found;

    public void UpdateUI(int itemId, int num, bool isReceived)
    {
        FindParts();
        Object.Active = true;
        tip?.UpdateUI(itemId);
        if (received != null) UIUtil.SetAlpha(received, isReceived);
        if (count != null) count.Text = num.ToFormattedString();
        if (name != null) name.Text = GameHelp.GetItemName(itemId);
        if (item.Get(itemId) is not { } row) return;
        UIUtils.SetSprite(icon, ConstConfig.iconRoot + row.icon);
        UIUtils.SetSprite(edge, $"{ConstConfig.comSpriteRoot}common_prop_stroke_{row.quality}");
        UIUtils.SetSprite(ground, $"{ConstConfig.comSpriteRoot}common_prop_base_{row.quality}");
    }

    void FindParts()
    {
        if (found) return;
        found = true;
        icon = Object.Find("propIcon")?.Get<Image>();
        edge = Object.Find("bianBg")?.Get<Image>();
        ground = Object.Find("Image")?.Get<Image>();
        count = Object.Find("txtNum")?.Get<Label>();
        // Only where there is room for it.
        name = Object.Find("txtName")?.Get<Label>();
        received = Object.Find("received")?.Get<Group>();
        tip = Object.Find("ShowPropTipComponent")?.Get<ShowPropTipComponent>();
    }
}
