using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of dialogs in which something is bought with an advert or with a currency.</summary>
public abstract class CommonTipBoxBuyPanel : BasePannel
{
    protected Label? titleText, desText, adButtonText, costButtonText, adNumText, costNumText;
    protected int adMaxBuyNum, costMaxBuyNum, costNum, costId;
    protected bool isHaveCostBuy;

    public override void OnInitData(object? datas)
    {
        titleText ??= FindTextMeshPro("Mid/titleText");
        desText ??= FindTextMeshPro("Mid/explainText");
        adButtonText ??= FindTextMeshPro("Mid/adBut/text");
        costButtonText ??= FindTextMeshPro("Mid/costBut/text");
        adNumText ??= FindTextMeshPro("Mid/adNumText");
        costNumText ??= FindTextMeshPro("Mid/diamondText");
    }

    protected override void OnCreated()
    {
        Press("Mid/closeBut", OnClose);
        Press("Mid/adBut", OnAd);
        Press("Mid/costBut", OnCost);
    }

    public virtual void OnAd() { }
    public virtual void OnCost() { }
}
