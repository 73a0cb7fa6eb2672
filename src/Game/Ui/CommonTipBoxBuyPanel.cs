using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of dialogs in which something is bought with an advert or with a currency.</summary>
public abstract class CommonTipBoxBuyPanel : BasePannel
{
    protected Label? titleText, desText, adButtonText, costButtonText, adNumText, costNumText;
    protected Button? closeBtn, adBut, costBut;
    protected int adMaxBuyNum, costMaxBuyNum, costNum, costId;
    protected bool isHaveCostBuy;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        if (titleText != null) return;
        titleText = FindTextMeshPro("Mid/titleText");
        desText = FindTextMeshPro("Mid/explainText");
        adButtonText = FindTextMeshPro("Mid/adBut/text");
        costButtonText = FindTextMeshPro("Mid/costBut/text");
        adNumText = FindTextMeshPro("Mid/adNumText");
        costNumText = FindTextMeshPro("Mid/diamondText");
        closeBtn = FindButton("Mid/closeBut");
        adBut = FindButton("Mid/adBut");
        costBut = FindButton("Mid/costBut");
    }

    public override void OnEnable()
    {
        base.OnEnable();
        closeBtn?.Clicked.Add(OnClose);
        costBut?.Clicked.Add(OnCost);
        adBut?.Clicked.Add(OnAd);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        closeBtn?.Clicked.Remove(OnClose);
        costBut?.Clicked.Remove(OnCost);
        adBut?.Clicked.Remove(OnAd);
    }

    public virtual void OnAd() { }
    public virtual void OnCost() { }
}
