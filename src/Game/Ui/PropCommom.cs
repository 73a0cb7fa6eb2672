using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>An item's cell that can be marked as received.</summary>
public sealed class PropCommom : Component
{
    public Group? isReciveBgCanvasGroup;
    public Image? bg, bgBian, icon;
    public Label? countTxt;
    public ShowPropTipComponent? showPropTipComponent;

    /// <summary>The item last shown.</summary>
    public item? itemData { get; private set; }

    public void CommomPropInit(int id, int count)
    {
        itemData = item.Get(id);
        showPropTipComponent?.UpdateUI(id);
        if (itemData == null) return;
        if (countTxt != null) countTxt.Text = count != 0 ? count.ToFormattedString() : " ";
        UIUtils.SetSprite(icon, ConstConfig.iconRoot + itemData.icon);
        // Cells with an edge of their own have ground and edge apart.
        UIUtils.SetSprite(bgBian, $"{ConstConfig.comSpriteRoot}common_prop_stroke_{itemData.quality}");
        UIUtils.SetSprite(bg, $"{ConstConfig.comSpriteRoot}{(bgBian != null ? "common_prop_base_" : "prop_")}{itemData.quality}");
    }

    public void IsReciveReward(bool isRecive, int id, int count)
    {
        if (isReciveBgCanvasGroup != null) UIUtil.SetAlpha(isReciveBgCanvasGroup, isRecive);
        CommomPropInit(id, count);
    }
}
