namespace Starstack.Game;

/// <summary>Decides the fights of the walk by who is left. Between them it lets the player move his cats from station to station.</summary>
public sealed class HorizontalLevelLogic(HorizontalLevelScene scene) : Referee
{
    int liveCatTotal, liveMonsterTotal;

    bool isRoundEnd = true;

    static LevelExpeditionParam Run => LevelExpeditionManage.instance.param;

    /// <summary>Bosses show their health on each walk.</summary>
    public override bool CheckEndRound() => true;

    public override void OnStartFight() => isRoundEnd = false;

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

    /// <summary>Where both sides fall together, the cats have lost.</summary>
    void OnCheckFinalResult() => Decide(liveCatTotal < 1 ? levelResult.EnemyWin : liveMonsterTotal < 1 ? levelResult.CatWin : levelResult.None);

    /// <summary>Ends the fight; what is decided is never decided again.</summary>
    public void Decide(levelResult result)
    {
        if (isRoundEnd || result == levelResult.None) return;
        isRoundEnd = true;
        EventManager.Dispatch(EventName.HorizontalLvlRoundEnd, result);
    }

    /// <summary>The player leaves. The run waits for him where it is.</summary>
    public override void GiveUp() => HorizontalLevelManager.instance.OnExit();

    public override bool ShowsBars => GameGlobalVar.instance.worldState == WorldState.War;

    public override bool LetsMoveCats => Run.IsMoveCatPosition;

    public override bool TakesCats(int landId) => scene.StationOf(landId) > 0;

    public override void OnCatMoved(int from, int to) =>
        GameNetWork.instance.netLogic.SnedExpeditionMoveHero(scene.StationOf(from), scene.StationOf(to));
}
