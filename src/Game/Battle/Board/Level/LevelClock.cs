namespace Starstack.Game;

/// <summary>
/// The time limit of a round in daily copies and on floors of the tower. It runs during the fight, and decides it when time
/// is up. The last round's time is kept for the level's report.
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
