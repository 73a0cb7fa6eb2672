using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Base of dialogs with two buttons, the right one of which costs something.</summary>
public abstract class CommonTipBoxCostPanel : BasePannel
{
    protected Label? titleText, explainText, leftBtnText, rightBtnText;

    /// <summary>What the right button is paid with.</summary>
    protected Image? costImage;

    public override void OnInitData(object? datas)
    {
        titleText ??= FindTextMeshPro("Mid/titleText");
        explainText ??= FindTextMeshPro("Mid/explainText");
        leftBtnText ??= FindTextMeshPro("Mid/leftBtn/text");
        rightBtnText ??= FindTextMeshPro("Mid/rightBtn/text");
        costImage ??= FindImage("Mid/rightBtn/text/Image");
    }

    protected override void OnCreated()
    {
        Press("closeBtn", OnClose);
        Press("Mid/leftBtn", OnLeft);
        Press("Mid/rightBtn", OnRight);
    }

    public virtual void OnLeft() { }
    public virtual void OnRight() { }
}
