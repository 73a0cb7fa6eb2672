namespace Starstack.Game;

/// <summary>Decides a single-round fight by who is left. If nobody is left on either side, the player's cats have lost.</summary>
public abstract class OneFightReferee : Referee
{
    int liveCatTotal, liveMonsterTotal;

    /// <summary>Whether the fight is decided. On the walk, this is also true before the first fight.</summary>
    protected bool isRoundEnd;

    public override bool IsOpen => !isRoundEnd;

    public override void UpdateLiveCatNum(int count, bool isCheck)
    {
        liveCatTotal = count;
        if (isCheck) OnCheckFinalResult();
    }

    public override void UpdateLiveMonsterNum(int count, bool isCheck)
    {
        liveMonsterTotal = count;
        if (isCheck) OnCheckFinalResult();
    }

    void OnCheckFinalResult()
    {
        if (liveCatTotal < 1) Decide(levelResult.EnemyWin);
        else if (liveMonsterTotal < 1) Decide(levelResult.CatWin);
    }

    /// <summary>Ends the fight. Only the first decision counts.</summary>
    public void Decide(levelResult result)
    {
        if (isRoundEnd) return;
        isRoundEnd = true;
        OnDecided(result);
    }

    protected abstract void OnDecided(levelResult result);
}
