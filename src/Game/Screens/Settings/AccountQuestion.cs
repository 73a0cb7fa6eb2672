using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A small question about the player's account, above the settings.</summary>
public abstract class AccountQuestion : Component
{
    const int Title = 1061, Ok = 1501, Tip = 1514;

    public Label? titleText, desText, btnName, tipText;
    public Button? submitBtn, closeBtn;

    protected abstract int Question { get; }

    protected abstract void OnSubmit();

    protected override void OnCreated()
    {
        submitBtn?.Clicked.Add(() =>
        {
            OnSubmit();
            Object.Active = false;
        });
        closeBtn?.Clicked.Add(() => Object.Active = false);
    }

    protected override void OnShown()
    {
        foreach (var (label, text) in new[] { (titleText, Title), (desText, Question), (btnName, Ok), (tipText, Tip) })
            if (label != null) label.Text = LangageContent.GetLangage(text);
    }
}

/// <summary>Asks before an account loses its link.</summary>
public sealed class BindingAccount : AccountQuestion
{
    public string openId = "";
    public int type;

    protected override int Question => 1044;

    public void Open(string account, int channel)
    {
        (openId, type) = (account, channel);
        Object.Active = true;
    }

    protected override void OnSubmit()
    {
        if (openId.Length > 0 && type > 0 && GameGlobalVar.instance.isRelease) OperatorRequestManager.instance.SendUnBindThirdPartyAccount(type, openId);
    }
}

/// <summary>Warns before the player leaves an account that nothing leads back to.</summary>
public sealed class SwitchAccountTips : AccountQuestion
{
    Action? callBack;

    protected override int Question => 1067;

    public void Open(Action confirmed)
    {
        callBack = confirmed;
        Object.Active = true;
    }

    protected override void OnSubmit() => callBack?.Invoke();
}
