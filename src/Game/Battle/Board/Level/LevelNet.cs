using Starstack.Tables;
using static Starstack.Game.Answers;

namespace Starstack.Game;

/// <summary>The levels' side of the protocol.</summary>
public sealed class LevelNet
{
    public void OnInit()
    {
        On<NetLevelInfo>(Protocol.level.ToLevelInfoId(), OnLevelInfo);
        On<ChapterLevelInfo>(Protocol.level.ToLevelLvChapterInfo(), OnChapterInfo);
        On<RecruitDrawItemInfo>(Protocol.level.ToLevelPassId(), OnLevelPass);
        To<ChapterTreasureBox>(Protocol.level.ToLevelTreasureId(), OnTreasureBox);
        // If the connection broke, the server may have emptied the chest anyway, so the chapter is requested again.
        Refused<ChapterTreasureBox>(asked =>
            Net.SendLevelChapterInfo(level.Get(level_chapter_box.Get(asked.box_id)!.level_id)!.chapter.At(0)));
        // Once off this list, the chapter is requested again when the player next looks at it.
        Refused<SendChapterInfo>(asked => Levels.GetChapterInfoIdList.Remove(asked.chapter_id));
        On<DailyCopyPassed>(Protocol.DailyCopy.ToDailyCopyPassCopy(), info => OnLevelPass(new() { item_list = info.item_list }));
        EventName.RequestRefused.Hear(OnReportRefused);
        EventName.onStartGame.Hear(ReportAgain);
    }

    /// <summary>A fight's report, if the connection broke before the server answered.</summary>
    SendBaseNetInfo? unansweredReport;

    void OnReportRefused(object? request)
    {
        if (request is not SendBaseNetInfo { proto_data: BattleReport } report) return;
        if (!GameNetWork.instance.IsOpen) unansweredReport = report;
        // The level already counts as won here: the server says how far the player really is.
        else if (report.proto_data is passLevel) Net.SendLevelInfo();
        // Copies and the tower already count as won here, too.
        else if (report.proto_data is DailyCopyPassCopy) Net.SendDaiyCopyGetInfo();
        else if (report.proto_data is TowerPass) Net.SendTowerInfo();
        // Only the answer would have ended the trial that the player still sees, so this leads home.
        else if (report.proto_data is c2s_temple_trials_pass_level && Fight.Current.Notes.isReported) LevelManager.Instance.GoHome();
    }

    /// <summary>Sends the report again after the player's next sign-in. The server knows its name and records it once.</summary>
    void ReportAgain()
    {
        var (report, role) = (unansweredReport, Player.roleId);
        unansweredReport = null;
        if (report?.proto_data is not BattleReport { battle: { } battle } || !battle.StartsWith($"{role}-")) return;
        Net.SendToServer(report.proto_data, report.proto_mod, report.proto_id);
        // The sign-in reported the campaign as it was before this fight.
        if (report.proto_data is passLevel) Net.SendLevelInfo();
    }

    /// <summary>Asks for what a chapter's chest holds.</summary>
    public void SendTreasureBox(int boxId) => Net.SendTreasureBox(boxId);

    static void OnLevelInfo(NetLevelInfo info)
    {
        // Outside a sign-in the server reports levels that it has recorded late or by itself: the home screen then shows the next one.
        bool isNews = !State.LoginReqList.Contains(LoginRequestInfo.reqLevelInfo);
        State.isMainlevelWin |= isNews && info.pass_highest_level_id > Levels.finishLevelId;
        // News may come during a fight, which keeps its difficulty. After a sign-in SetLevelDifficulty takes an interrupted
        // level's instead.
        int difficulty = isNews ? Levels.levelDifficulty : Difficulties.Normal;
        Levels.ClearLevelData();
        Levels.SetLevelDifficulty(difficulty);
        Levels.finishLevelId = info.pass_highest_level_id;
        Levels.treasureBoxList = info.collect_chapter_box_id_list;
        (Levels.sweetTimes, Levels.daily_buy_quick_pass_times) = (info.left_quick_pass_times, info.daily_buy_quick_pass_times);
        info.level_obj_list.ForEach(Levels.SaveLevelInfo);
        foreach (var open in info.unchallenge_level_list) Levels.unchallengedLevel[LevelParam.Key(open.key, open.value)] = 0;
        // Levels open features, too. A sign-in leaves that to SignInCourse.EnterGame.
        if (isNews)
            foreach (var kind in (FunctionShowConditionType[])[FunctionShowConditionType.LevelCompletion,
                FunctionShowConditionType.TeamLevel]) GameHelp.OpenFunctionPanelConfig(kind, true);
        EventName.OnLoginInitLevel.Raise();
        EventName.LevelBoxInfoChange.Raise();
        SignInCourse.Answered(LoginRequestInfo.reqLevelInfo);
    }

    static void OnChapterInfo(ChapterLevelInfo info)
    {
        info.level_obj_list.ForEach(Levels.SaveLevelInfo);
        info.collect_chapter_box_id_list.ForEach(Levels.SaveTreasureBoxList);
        EventName.LevelBoxInfoChange.Raise();
    }

    static void OnLevelPass(RecruitDrawItemInfo info)
    {
        (Levels.levelRewards, Levels.firstPassLevelRewards) = (info.item_list, info.first_pass_item_list);
        EventName.UpdateLevelReward.Raise();
    }

    static void OnTreasureBox(ChapterTreasureBox asked)
    {
        Player.AddReceivedBox(asked.box_id);
        EventName.OnReceiveBox.Raise();
    }
}
