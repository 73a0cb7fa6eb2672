using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The end of a level: what the player has reached, and what the server hears of it.</summary>
public sealed partial class LevelLogic
{
    const int AllHearts = 3, SomeLost = 2;

    static GameNetLogic Net => GameNetWork.instance.netLogic;

    /// <summary>The last round is won. Whoever hears of it reports the level; then the campaign looks ahead.</summary>
    public void Complete()
    {
        EventName.OnLevelComplete.Raise();
        if (levelParam.levelType != LevelType.level) return;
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
        bool isCampaign = levelParam.levelType == LevelType.level;
        if (isCampaign && levelParam.curLevelId > levelParam.finishLevelId)
            levelParam.finishLevelId = Player.levelInfo.levelId = levelParam.curLevelId;
        levelParam.finishRoundId++;
        UpLoadLevelResult();
        if (isCampaign) PlotManger.OpenPlot(levelParam.curLevelId, isAfter: true);
    }

    /// <summary>Reports the level, won or lost; a trial has reported itself already.</summary>
    public void UpLoadLevelResult()
    {
        // What the answer brings takes the place of what the last one brought.
        (levelParam.levelRewards, levelParam.firstPassLevelRewards, TowerData.Instance.item_list, TowerData.Instance.FirstCount) = ([], [], [], 0);
        switch (levelParam.levelType)
        {
            case LevelType.level: ReportLevel(); break;
            case LevelType.dailyCopy: ReportCopy(); break;
            case LevelType.tower: ReportFloor(); break;
            case LevelType.temple: GuideManger.OpenGuide(GuideConditionType.CompleteTempleTrialsType, 0); break;
        }
        State.isGameFall = false;
    }

    void ReportLevel()
    {
        int stars = levelParam.liveWallCount == levelParam.plan.Hearts && !State.isGameFall ? AllHearts : SomeLost;
        Net.SendPassLevel(levelParam.curLevelId, levelParam.finishRoundId, stars, levelParam.levelDifficulty, levelParam.battle);
        if (State.isGameFall) return;
        GuideManger.OpenGuide(GuideConditionType.BeforeCompleteMainLevel, 0);
        GuideManger.OpenGuide(GuideConditionType.CompleteMainLevelType, 0);
    }

    void ReportCopy()
    {
        if (daily_copy.Get(levelParam.curLevelId) is not { } copy) return;
        bool isWon = !State.isGameFall;
        if (State.addChallenge.TryGetValue(copy.type, out var tries)) tries.challenge_times--;
        if (CopySteps.Score(copy, levelParam.currentLevelKillEntitys.Count, State.challengLimitTime, monstersLeft: !isWon) is { } score)
            Net.SendDaiyCopyPassCopy(copy.id, levelParam.finishRoundId, State.currentHeroQueueId, score);
        if (isWon && Player.dailyCopyInfo.copy_type_list.Find(kind => kind.type == copy.type) is { } best) best.pass_highest_copy_id = Math.Max(best.pass_highest_copy_id, copy.id);
        EventName.UpdateLevelReward.Raise();
    }

    void ReportFloor()
    {
        Net.SendPassTower(levelParam.curLevelId, State.currentHeroQueueId, levelParam.finishRoundId, AllHearts);
        if (levelParam.finishRoundId == levelParam.curTotalRound) TowerData.Instance.isFinshTower = true;
    }
}
