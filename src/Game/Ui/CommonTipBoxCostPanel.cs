using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Base of dialogs with two buttons, one of which costs something.</summary>
public abstract class CommonTipBoxCostPanel : BasePannel
{
    protected Label? titleText, explainText, leftBtnText, rightBtnText;
    protected Button? closeBtn, leftBtn, rightBtn;
    Image? costImage;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        if (titleText != null) return;
        titleText = FindTextMeshPro("Mid/titleText");
        explainText = FindTextMeshPro("Mid/explainText");
        leftBtnText = FindTextMeshPro("Mid/leftBtn/text");
        rightBtnText = FindTextMeshPro("Mid/rightBtn/text");
        closeBtn = FindButton("closeBtn");
        leftBtn = FindButton("Mid/leftBtn");
        rightBtn = FindButton("Mid/rightBtn");
        costImage = FindImage("Mid/rightBtn/text/Image");
    }

    public override void OnEnable()
    {
        base.OnEnable();
        closeBtn?.Clicked.Add(OnClose);
        leftBtn?.Clicked.Add(OnLeft);
        rightBtn?.Clicked.Add(OnRight);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        closeBtn?.Clicked.Remove(OnClose);
        leftBtn?.Clicked.Remove(OnLeft);
        rightBtn?.Clicked.Remove(OnRight);
    }

    /// <summary>Shows beside the answer that costs something what it is paid with.</summary>
    protected void ShowCost(int itemId)
    {
        if (costImage == null || item.Get(itemId) is not { } row) return;
        UIUtils.SetSprite(costImage, ConstConfig.iconRoot + row.icon);
        costImage.Enabled = costImage.Sprite != null;
    }

    public virtual void OnLeft() { }
    public virtual void OnRight() { }
}
