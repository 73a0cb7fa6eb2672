namespace Starstack.Game;

/// <summary>
/// The course of the rounds, from top to bottom: fight, decision, record, then the next round, the same again, or the end.
/// </summary>
public sealed partial class LevelLogic
{
    /// <summary>How long after a round all drops have been gathered.</summary>
    const double Gathering = 1;

    /// <summary>Whether the round in play is the last one.</summary>
    public bool CheckEndRound() => levelParam.finishRoundId + 1 >= levelParam.curTotalRound;

    /// <summary>Whether all hearts are gone.</summary>
    public bool OnCheckLevelEnd() => levelParam.liveWallCount < 1;

    public bool isNotDamageWall() => levelParam.liveWallCount == State.levelWallTotal;

    /// <summary>Whether the last round is won: the level ends in a moment, and nothing can change that.</summary>
    public bool IsWon { get; set; }

    /// <summary>Opens the round when both sides have set out.</summary>
    public void OnStartFight()
    {
        levelParam.isRoundEnd = State.firstShowHero = false;
        // A trial is one long fight: its kills add up.
        if (!levelParam.plan.IsOneFight) levelParam.currentLevelKillEntitys.Clear();
        Waves.OnStartFight();
        Clock.Start();
    }

    /// <summary>Decides the round if one side has no units left.</summary>
    public void OnCheckFinalResult()
    {
        if (levelParam.liveCatTotal < 1) Decide(levelResult.EnemyWin);
        else if (levelParam.liveMonsterTotal < 1) Decide(levelResult.CatWin);
    }

    /// <summary>Ends the round. Only the first decision counts.</summary>
    public void Decide(levelResult result)
    {
        if (levelParam.isRoundEnd || levelParam.isGameOver) return;
        if (levelParam.plan.IsOneFight)
        {
            Waves.SetNextRoundData(result);
            return;
        }
        levelParam.isRoundEnd = true;
        IsWon = result == levelResult.CatWin && Rounds.isEndLevel;
        Clock.Stop();
        GameLog.Log($"===============此子关卡结束===========result:{result}");
        AreaManager.instance.OnResetWarReadyArea();
        OnSubLevelEnd(result);
    }

    /// <summary>Ends the fight, and has drops gathered; then the round is recorded.</summary>
    void OnSubLevelEnd(levelResult result)
    {
        EventName.OnSubLevelEnd.Raise(result);
        GameEntityManager.instance.OnClearEntity();
        MapManager.Map.ClearAllLock();
        EffectManager.instance.OnClear();
        GameCatManager.instance.OnSubLevelEnd(result);
        if (!ItemDropManager.instance.IsDropItem)
        {
            Rounds.ApplyResult(result);
            ShowResult(result);
            return;
        }
        EventName.TriggerDropItemCollect.Raise();
        Fight.Current.After(GameGlobalVar.levelDropItemFlyTime, () => Rounds.ApplyResult(result));
        Fight.Current.After(Gathering, () => ShowResult(result));
    }

    /// <summary>Tells the player, and goes on once they have seen it.</summary>
    void ShowResult(levelResult result)
    {
        State.SetRoundState(RoundState.Ready);
        if (OnCheckLevelEnd())
        {
            OnLevelFail();
            return;
        }
        if (!IsWon) Clock.Reset();
        EventName.OnLevelStatusTips.Raise(result);
        Fight.Current.After(GameGlobalVar.levelNextLvlTime, () => OnNextLevel(result));
    }

    /// <summary>
    /// Goes on after a result. A victory begins the next round, a defeat the same one again, and a revival the same one with
    /// one heart. <see cref="levelResult.None"/> begins the level.
    /// </summary>
    public void OnNextLevel(levelResult result)
    {
        GameLog.Log($"====OnNextLevel====result:{result}");
        EventName.OnNextLevel.Raise(result);
        if (result == levelResult.None)
        {
            Rounds.OnRunLevel();
            return;
        }
        if (result == levelResult.Relive)
        {
            State.isRelive = true;
            levelParam.reliveCount--;
            Clock.Reset();
            SetHearts(1);
        }
        Rounds.PreloadRoundRes();
        Fight.Current.After(GameGlobalVar.nextLevelDelayTime, () =>
        {
            if (result == levelResult.CatWin) Rounds.OnRunLevel();
            else Rounds.OnContinueLevel();
        });
    }
}
