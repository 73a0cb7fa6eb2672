using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A plain question. Its OK callback has to close it; cancelling closes it before the callback.</summary>
public sealed class CommonTipBoxPanel : BasePannel<CommonTipBoxData>
{
    protected override void OnCreated()
    {
        Press("bg/closeBtn", OnClose);
        Press("bg/okButton", OnOk);
        Press("bg/cancelButton", OnCancel);
    }

    public override void OnInitData(object? datas)
    {
        SetText("bg/titleText", Data.titleStr);
        SetText("bg/desText", Data.desStr);
        SetText("bg/okButton/text", Data.okStr);
        SetText("bg/cancelButton/text", Data.cancelStr);
    }

    void OnOk()
    {
        if (Data.okCallback is { } ok) ok();
        else Stage.Current.Log.Error("Erro: 通用框的确定事件为空");
    }

    void OnCancel()
    {
        OnClose();
        Data.cancelCallback?.Invoke();
    }
}
