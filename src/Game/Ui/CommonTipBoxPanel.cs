using Starstack.Engine;

namespace Starstack.Game;

/// <summary>What a plain question is opened with.</summary>
public sealed record CommonTipBoxData(string titleStr, string desStr, string okStr, string cancelStr, Action? okCallback = null, Action? cancelCallback = null);

/// <summary>A plain question. It stays open until its answer's callback closes it; a cancelled one closes first.</summary>
public sealed class CommonTipBoxPanel : BasePannel
{
    Label? titleText, desText, okText, cancelText;
    Button? closeBtn, cancelButton, okButton;
    CommonTipBoxData? tipBoxData;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        tipBoxData = (CommonTipBoxData)datas!;
        titleText ??= FindTextMeshPro("bg/titleText");
        desText ??= FindTextMeshPro("bg/desText");
        closeBtn ??= FindButton("bg/closeBtn");
        okText ??= FindTextMeshPro("bg/okButton/text");
        cancelText ??= FindTextMeshPro("bg/cancelButton/text");
        okButton ??= FindButton("bg/okButton");
        cancelButton ??= FindButton("bg/cancelButton");
        if (titleText != null) titleText.Text = tipBoxData.titleStr;
        if (desText != null) desText.Text = tipBoxData.desStr;
        if (okText != null) okText.Text = tipBoxData.okStr;
        if (cancelText != null) cancelText.Text = tipBoxData.cancelStr;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        closeBtn?.Clicked.Add(OnClose);
        okButton?.Clicked.Add(OnOk);
        cancelButton?.Clicked.Add(OnCancel);
    }

    public override void OnDisable()
    {
        base.OnDisable();
        closeBtn?.Clicked.Remove(OnClose);
        okButton?.Clicked.Remove(OnOk);
        cancelButton?.Clicked.Remove(OnCancel);
    }

    void OnOk()
    {
        if (tipBoxData?.okCallback is { } ok) ok();
        else Stage.Current.Log.Error("Erro: 通用框的确定事件为空");
    }

    void OnCancel()
    {
        OnClose();
        tipBoxData?.cancelCallback?.Invoke();
    }
}
