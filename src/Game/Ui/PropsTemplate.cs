using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An item's cell whose parts its template names.</summary>
public sealed class PropsTemplate : Component
{
    public Image? bgImage, iconImage;
    public Label? countText, tagText;
    public SceneObject? tagObj;
    public ShowPropTipComponent? showPropTipComponent;

    const int Reward = 4011, First = 1536;

    /// <summary>The item last shown.</summary>
    public item? cfg { get; private set; }

    /// <summary>Shows [item, count] or [item, count, tag].</summary>
    public void InitBaseShow(int[] pair) => InitBaseShow(pair[0], pair[1], pair.Length == 3 ? pair[2] : 0);

    /// <param name="tag">0 none, 1 for the first time, anything else a reward.</param>
    public void InitBaseShow(int itemId, int itemCount, int tag = 0)
    {
        cfg = item.Get(itemId);
        showPropTipComponent?.UpdateUI(itemId);
        if (cfg == null) return;
        UIUtils.SetSprite(bgImage, $"{ConstConfig.comSpriteRoot}prop_{cfg.quality}");
        UIUtils.SetSprite(iconImage, ConstConfig.iconRoot + cfg.icon);
        if (countText != null) countText.Text = itemCount > 1 ? itemCount.ToFormattedString() : "";
        if (tagText != null) tagText.Text = LangageContent.GetLangage(tag == 1 ? First : Reward);
        if (tagObj != null) tagObj.Active = tag != 0;
    }
}
