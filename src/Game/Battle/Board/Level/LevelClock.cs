namespace Starstack.Game;

/// <summary>
/// The time that daily copies and floors of the tower give for a round: it runs while the fight does and decides it in the end.
/// What has passed in the last round stands, for whoever reports the level.
/// </summary>
public sealed class LevelClock(LevelLogic logic)
{
    int next = -1;

    int Limit => logic.levelParam.plan.Seconds;

    public void Reset()
    {
        State.challengLimitTime = 0;
        EventName.copyTime.Raise();
    }

    public void Start()
    {
        if (Limit > 0) next = Fight.Current.AfterFighting(1, Tick);
    }

    public void Stop() => Fight.Current.Cancel(next);

    void Tick()
    {
        State.challengLimitTime++;
        EventName.copyTime.Raise();
        if (State.challengLimitTime < Limit) Start();
        else logic.Decide(logic.levelParam.plan.HoldsOut ? levelResult.CatWin : levelResult.EnemyWin);
    }
}
