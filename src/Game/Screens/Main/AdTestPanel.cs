namespace Starstack.Game;

/// <summary>Stands in for an advert where there are none. After a second it counts as watched, unless it was closed before.</summary>
public sealed class AdTestPanel : BasePannel
{
    const int InitTime = 1;

    int ChangeTime, AdTimer = -1;
    Action<string>? success;

    protected override void OnCreated() => Press("closeBtn", OnClose);

    public override void OnInitData(object? datas)
    {
        success = datas as Action<string>;
        ChangeTime = InitTime;
        ShowLeft();
    }

    public override void OnEnable()
    {
        if (AdTimer == -1) AdTimer = GameTimerManager.instance.DoTimer(1, Count, 0);
    }

    public override void OnDisable()
    {
        GameTimerManager.instance.Remove(AdTimer);
        AdTimer = -1;
    }

    void Count(float _)
    {
        ChangeTime--;
        ShowLeft();
        if (ChangeTime > 0) return;
        OnClose();
        success?.Invoke("");
    }

    void ShowLeft() => SetText("leftTime", $"广告时间倒计时:{ChangeTime}s");
}
