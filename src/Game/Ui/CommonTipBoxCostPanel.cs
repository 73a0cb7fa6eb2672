using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of dialogs with two buttons, the right one of which costs something.</summary>
public abstract class CommonTipBoxCostPanel : BasePannel
{
    protected Label titleText = null!, explainText = null!, leftBtnText = null!, rightBtnText = null!;

    /// <summary>What the right button is paid with.</summary>
    protected Image costImage = null!;

    protected override void OnCreated()
    {
        titleText = FindTextMeshPro("Mid/titleText");
        explainText = FindTextMeshPro("Mid/explainText");
        leftBtnText = FindTextMeshPro("Mid/leftBtn/text");
        rightBtnText = FindTextMeshPro("Mid/rightBtn/text");
        costImage = FindImage("Mid/rightBtn/text/Image");
        Press("closeBtn", OnClose);
        Press("Mid/leftBtn", OnLeft);
        Press("Mid/rightBtn", OnRight);
    }

    public virtual void OnLeft() { }
    public virtual void OnRight() { }
}
