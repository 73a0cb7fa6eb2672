using Starstack.Engine;

namespace Starstack.Game;

/// <summary>A small question about the player's account, above the settings.</summary>
public abstract class AccountQuestion : Component
{
    public Button? submitBtn, closeBtn;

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
}

/// <summary>Asks before an account loses its link.</summary>
public sealed class BindingAccount : AccountQuestion
{
    public string openId = "";
    public int type;

    public void Open(string account, int channel)
    {
        (openId, type) = (account, channel);
        Object.Active = true;
    }

    protected override void OnSubmit()
    {
        if (openId.Length > 0 && type > 0 && State.isRelease) OperatorRequestManager.instance.SendUnBindThirdPartyAccount(type, openId);
    }
}

/// <summary>Warns players before they leave an account that they couldn't return to.</summary>
public sealed class SwitchAccountTips : AccountQuestion
{
    Action? callBack;

    public void Open(Action confirmed)
    {
        callBack = confirmed;
        Object.Active = true;
    }

    protected override void OnSubmit() => callBack?.Invoke();
}
