namespace Starstack.Game;

/// <summary>The end of a level: it is won, or lost behind its last heart. The server hears of it first, then the screens show it.</summary>
public sealed partial class LevelLogic
{
    static LevelManager Manager => LevelManager.Instance;

    /// <summary>The last round is won.</summary>
    public void Complete()
    {
        EventName.OnLevelComplete.Raise();
        Win();
        levelParam.plan.LookAhead();
    }

    /// <summary>Ends the level as won.</summary>
    public void Win()
    {
        Manager.Close();
        SaveLevelId();
        Manager.ClearUnits();
        EventName.WinEnd.Raise(true);
    }

    /// <summary>All hearts are gone. Who can still be revived is asked, and answers by <see cref="Revive"/> or <see cref="Lose"/>.</summary>
    public void OnLevelFail()
    {
        EventName.OnLevelFail.Raise();
        levelParam.curLevelStatus = LevelStatus.curLvl;
        if (levelParam.reliveCount > 0) EventName.ResurrectionEnd.Raise(true);
        else Lose();
    }

    /// <summary>The cats get up again: the same round once more, with one heart.</summary>
    public void Revive() => OnNextLevel(levelResult.Relive);

    /// <summary>Ends the level as lost or given up. The screens hear of it before the cats leave: they have something to say about the fight.</summary>
    public void Lose()
    {
        State.isGameFall = true;
        UpLoadLevelResult();
        Manager.Close();
        EventName.FallEnd.Raise(true);
        Manager.ClearUnits();
    }

    /// <summary>Books a level that is won.</summary>
    void SaveLevelId()
    {
        var plan = levelParam.plan;
        plan.OnWon();
        levelParam.finishRoundId++;
        UpLoadLevelResult();
        if (plan.TellsStory) PlotManger.OpenPlot(plan.Id, isAfter: true);
    }

    /// <summary>Reports the level, won or lost. What the server gives for it comes to <see cref="LevelNet"/>, and shows on the last screen.</summary>
    void UpLoadLevelResult()
    {
        // What the answer brings takes the place of what the last one brought.
        (levelParam.levelRewards, levelParam.firstPassLevelRewards) = ([], []);
        levelParam.plan.Report();
        State.isGameFall = false;
    }
}
