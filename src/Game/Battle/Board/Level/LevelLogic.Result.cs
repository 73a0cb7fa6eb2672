using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The end of a level: what the player has reached, and what the server hears of it.</summary>
public sealed partial class LevelLogic
{
    static GameNetLogic Net => GameNetWork.instance.netLogic;

    /// <summary>The last round is won. Whoever hears of it reports the level; then the campaign looks ahead.</summary>
    public void Complete()
    {
        EventName.OnLevelComplete.Raise();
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

    /// <summary>The level is won.</summary>
    public void SaveLevelId()
    {
        bool isCampaign = levelParam.plan.IsCampaign;
        if (isCampaign && levelParam.curLevelId > levelParam.finishLevelId)
            levelParam.finishLevelId = Player.levelInfo.levelId = levelParam.curLevelId;
        levelParam.finishRoundId++;
        UpLoadLevelResult();
        if (isCampaign) PlotManger.OpenPlot(levelParam.curLevelId, isAfter: true);
    }

    /// <summary>Reports the level, won or lost.</summary>
    public void UpLoadLevelResult()
    {
        // What the answer brings takes the place of what the last one brought.
        (levelParam.levelRewards, levelParam.firstPassLevelRewards, TowerData.Instance.item_list, TowerData.Instance.FirstCount) = ([], [], [], 0);
        levelParam.plan.Report();
        State.isGameFall = false;
    }
}
