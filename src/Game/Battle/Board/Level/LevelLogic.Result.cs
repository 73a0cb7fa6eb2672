namespace Starstack.Game;

/// <summary>The end of a level: won, or lost with the last heart. The server is told first, then the screens show it.</summary>
public sealed partial class LevelLogic
{
    static LevelManager Manager => LevelManager.Instance;

    /// <summary>Ends the level after its last round is won.</summary>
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

    /// <summary>
    /// Called when all hearts are gone. If a revival is left, the player chooses <see cref="Revive"/> or <see cref="Lose"/>.
    /// </summary>
    public void OnLevelFail()
    {
        EventName.OnLevelFail.Raise();
        levelParam.curLevelStatus = LevelStatus.curLvl;
        if (levelParam.reliveCount > 0) EventName.ResurrectionEnd.Raise(true);
        else Lose();
    }

    /// <summary>Revives the cats, and starts the same round again with one heart.</summary>
    public void Revive() => OnNextLevel(levelResult.Relive);

    /// <summary>Ends the level as lost or given up.</summary>
    public void Lose()
    {
        State.isGameFall = true;
        UpLoadLevelResult();
        Manager.Close();
        EventName.FallEnd.Raise(true);
        Manager.ClearUnits();
    }

    /// <summary>Records a level that is won.</summary>
    void SaveLevelId()
    {
        var plan = levelParam.plan;
        plan.OnWon();
        levelParam.finishRoundId++;
        UpLoadLevelResult();
        if (plan.TellsStory) PlotManger.OpenPlot(plan.Id, isAfter: true);
    }

    /// <summary>Reports the level, won or lost. The rewards arrive with the answer, and show on the last screen.</summary>
    void UpLoadLevelResult()
    {
        // Until the answer arrives, no screen may show the previous level's rewards.
        (levelParam.levelRewards, levelParam.firstPassLevelRewards) = ([], []);
        levelParam.plan.Report();
        State.isGameFall = false;
    }
}
