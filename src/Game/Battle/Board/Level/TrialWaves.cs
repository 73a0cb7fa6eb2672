using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The rounds of a trial are waves of one long fight: the next comes as soon as no monster is left. If that takes too long,
/// one more wave joins the fight, but only one. Only the end is reported to the server, whose answer ends the level.
/// </summary>
public sealed class TrialWaves(LevelLogic logic)
{
    const int Patience = 331, HereTheyCome = 7202;
    const double Coming = 0.5;

    int timer = -1;
    bool isComing;

    LevelParam Level => logic.levelParam;

    /// <summary>Called when the fight has begun.</summary>
    public void OnStartFight()
    {
        isComing = false;
        if (Level.plan.IsOneFight) OnTempleRefreshTimer();
    }

    void OnTempleRefreshTimer()
    {
        Fight.Current.Cancel(timer);
        timer = Fight.Current.AfterFighting(sundry.Number(Patience), OnCreateNextMonster);
    }

    void OnCreateNextMonster()
    {
        if (isComing || logic.Rounds.isEndLevel) return;
        isComing = true;
        GameHelp.ShowTip(HereTheyCome);
        logic.Rounds.OnNextWave();
        Fight.Current.After(Coming, () =>
        {
            isComing = false;
            foreach (var monster in LevelManager.Instance.lvlScene.CreateMonsters(addStar: 0))
            {
                monster.SetEntityCtrlState(EntityCtrlState.War);
                monster.OnStartFight();
            }
            // The last cat may have fallen meanwhile, so this checks who is left.
            Fight.Current.Referee.UpdateLiveMonsterNum(GameEnemyManager.instance.GetEnemyList().Count, isCheck: true);
        });
    }

    /// <summary>Called when one side has no units left. That decides nothing while a wave is on its way.</summary>
    public void SetNextRoundData(levelResult result)
    {
        if (isComing) return;
        if (result == levelResult.EnemyWin || logic.Rounds.isEndLevel)
        {
            TempleTrialsSettlement(result, result == levelResult.EnemyWin ? logic.Rounds.Index - 1 : logic.Rounds.Index);
            return;
        }
        OnCreateNextMonster();
        OnTempleRefreshTimer();
    }

    /// <summary>Ends the trial.</summary>
    /// <param name="round">The last wave to report: the one in play, or if all cats have fallen, the one before.</param>
    public void TempleTrialsSettlement(levelResult result, int round)
    {
        // A second report would cost a second ticket.
        if (Fight.Current.Notes.isReported) return;
        Fight.Current.Notes.isReported = true;
        Level.isRoundEnd = true;
        Fight.Current.Cancel(timer);
        LevelManager.Instance.ClearUnits();
        var trials = Player.templeTrialsInfo;
        trials.cache_levelResult = result;
        bool isWin = logic.IsWon = result == levelResult.CatWin;
        Net.SendcTempleTrialsPassLevel(Level.plan.Id, trials.cache_hero_queue_id, round, 1, Level.currentLevelKillEntitys.Count, isWin);
    }
}
