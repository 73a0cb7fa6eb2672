using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plain question. It stays open until its answer's callback closes it; a cancelled one closes first.</summary>
public sealed class CommonTipBoxPanel : BasePannel
{
    CommonTipBoxData tipBoxData = null!;

    public override void OnInitData(object? datas)
    {
        tipBoxData = (CommonTipBoxData)datas!;
        SetText("bg/titleText", tipBoxData.titleStr);
        SetText("bg/desText", tipBoxData.desStr);
        SetText("bg/okButton/text", tipBoxData.okStr);
        SetText("bg/cancelButton/text", tipBoxData.cancelStr);
    }

    protected override void OnCreated()
    {
        Press("bg/closeBtn", OnClose);
        Press("bg/okButton", OnOk);
        Press("bg/cancelButton", OnCancel);
    }

    void OnOk()
    {
        if (tipBoxData.okCallback is { } ok) ok();
        else Stage.Current.Log.Error("Erro: 通用框的确定事件为空");
    }

    void OnCancel()
    {
        OnClose();
        tipBoxData.cancelCallback?.Invoke();
    }
}
