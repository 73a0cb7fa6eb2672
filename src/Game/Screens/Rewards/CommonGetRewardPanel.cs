using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Shows what an expedition has brought. It goes by itself, so that the cats walk on.</summary>
public sealed class CommonGetRewardPanel : RewardListPanel
{
    const int Tip = 1514;
    const float Stays = 2;

    Action? callback;
    int closeTimeId;

    /// <summary>Runs when the screen closes.</summary>
    public void SetCloseCallback(Action? action) => callback = action;

    protected override void OnCreated()
    {
        Press("closeBtn", Close);
    }

    public override void SwitchLanguages()
    {
        base.SwitchLanguages();
        SetText("tipText", LangageContent.GetLangage(Tip));
    }

    public override void OnEnable()
    {
        base.OnEnable();
        GameSound.PlaySound("4007");
        GameTimerManager.instance.Remove(closeTimeId);
        closeTimeId = GameTimerManager.instance.DoTimer(Stays, TimeIsUp);
    }

    public override void OnDisable()
    {
        GameTimerManager.instance.Remove(closeTimeId);
        EventManager.Dispatch(EventName.ExpeditionAutoExplore);
    }

    void TimeIsUp(float _) => Close();

    void Close()
    {
        callback?.Invoke();
        GameTimerManager.instance.Remove(closeTimeId);
        OnClose();
    }
}
