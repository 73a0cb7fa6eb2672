namespace Starstack.Game;

/// <summary>Shows what an expedition has brought. It closes by itself, so that the cats walk on.</summary>
public sealed class CommonGetRewardPanel : RewardListPanel
{
    const float Stays = 2;

    Action? callback;
    int closeTimeId;

    /// <summary>Sets what runs when a tap or the timer closes the screen.</summary>
    public void SetCloseCallback(Action? action) => callback = action;

    protected override void OnCreated() => Press("closeBtn", Close);

    public override void OnEnable()
    {
        base.OnEnable();
        PlayReceived();
        GameTimerManager.instance.Remove(closeTimeId);
        closeTimeId = GameTimerManager.instance.DoTimer(Stays, TimeIsUp);
    }

    public override void OnDisable()
    {
        GameTimerManager.instance.Remove(closeTimeId);
        EventName.ExpeditionAutoExplore.Raise();
    }

    void TimeIsUp(float _) => Close();

    void Close()
    {
        callback?.Invoke();
        GameTimerManager.instance.Remove(closeTimeId);
        OnClose();
    }
}
