using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The end of a level: it is won, or lost behind its last heart. The server hears of it first, then the screens show it.</summary>
public sealed partial class LevelLogic
{
    static GameNetLogic Net => GameNetWork.instance.netLogic;
    static LevelManager Manager => LevelManager.Instance;

    /// <summary>The last round is won. Behind that the campaign looks ahead.</summary>
    public void Complete()
    {
        EventName.OnLevelComplete.Raise();
        Win();
        if (!levelParam.plan.IsCampaign) return;
        GameLog.Log("======关卡通关======");
        levelParam.RaiseStars(levelParam.curLevelId, Math.Max(1, levelParam.levelDifficulty), State.currentStarLevel);
        AskForChapter();
        GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.LevelCompletion, true);
        if (GameHelp.GetTeamLevel() <= 2) GameHelp.OpenFunctionPanelConfig(FunctionShowConditionType.TeamLevel, true);
    }

    /// <summary>Stars of harder levels count in their chapter, and behind the last level of a chapter lies a new one.</summary>
    void AskForChapter()
    {
        if (levelParam.levelDifficulty > 1) Net.SendLevelChapterInfo(level.Get(levelParam.curLevelId)?.chapter.At(0) ?? 0);
        else if (level.Get(levelParam.finishLevelId) is { last_level: 1 } last && last.id < level.All[^1].id) Net.SendLevelChapterInfo(last.chapter.At(0) + 1);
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
        bool isCampaign = levelParam.plan.IsCampaign;
        if (isCampaign && levelParam.curLevelId > levelParam.finishLevelId)
            levelParam.finishLevelId = Player.levelInfo.levelId = levelParam.curLevelId;
        levelParam.finishRoundId++;
        UpLoadLevelResult();
        if (isCampaign) PlotManger.OpenPlot(levelParam.curLevelId, isAfter: true);
    }

    /// <summary>Reports the level, won or lost.</summary>
    void UpLoadLevelResult()
    {
        // What the answer brings takes the place of what the last one brought.
        (levelParam.levelRewards, levelParam.firstPassLevelRewards, TowerData.Instance.item_list, TowerData.Instance.FirstCount) = ([], [], [], 0);
        levelParam.plan.Report();
        State.isGameFall = false;
    }
}
