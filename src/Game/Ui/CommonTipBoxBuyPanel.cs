using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of dialogs in which something is bought with an advert or with a currency.</summary>
public abstract class CommonTipBoxBuyPanel : BasePannel
{
    protected Label titleText = null!, desText = null!, adButtonText = null!, costButtonText = null!,
        adNumText = null!, costNumText = null!;

    protected override void OnCreated()
    {
        titleText = FindTextMeshPro("Mid/titleText");
        desText = FindTextMeshPro("Mid/explainText");
        adButtonText = FindTextMeshPro("Mid/adBut/text");
        costButtonText = FindTextMeshPro("Mid/costBut/text");
        adNumText = FindTextMeshPro("Mid/adNumText");
        costNumText = FindTextMeshPro("Mid/diamondText");
        Press("Mid/closeBut", OnClose);
        Press("Mid/adBut", OnAd);
        Press("Mid/costBut", OnCost);
    }

    public abstract void OnAd();
    public abstract void OnCost();

    /// <summary>Blocks further purchases until the server answers.</summary>
    protected void LockButtons(bool waits) => FindButton("Mid/adBut").Interactable = FindButton("Mid/costBut").Interactable = !waits;
}
