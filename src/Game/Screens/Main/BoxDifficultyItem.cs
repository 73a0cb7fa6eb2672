using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chapter's chest in its window: what it holds, and whether to take it or to go and earn it.</summary>
public sealed class BoxDifficultyItem : ScreenPart
{
    const int Take = 3701, Go = 3702, Taken = 3703, DifficultyText = 2011;

    BoxPropItem[] cells = [];
    int boxId, chapterId, levelId;

    static GameGlobalVar State => GameGlobalVar.instance;
    static LevelParam Levels => LevelManager.Instance.lvlLogic.levelParam;

    protected override void OnCreated()
    {
        cells = [.. Object.AllBelow<BoxPropItem>()];
        Press("receive/btnReceive", OnReceive);
        Press("go/btnGo", OnGo);
    }

    public void UpdateUI(int box, int chapter, int difficulty, int level)
    {
        (boxId, chapterId, levelId) = (box, chapter, level);
        if (level_chapter_box.Get(box) is not { } row) return;
        bool passed = Levels.levelInfoData.GetValueOrDefault(LevelParam.Key(level, difficulty))?.star > 0;
        bool reachable = passed && Levels.finishLevelId >= row.level_id;
        bool claimed = Levels.treasureBoxList.Contains(box) || PlayerManager.instance.SelfPlayer.receivedBoxList.Contains(box);
        var rewards = row.reward.Items().ToArray();
        for (int i = 0; i < cells.Length; i++)
            if (i < rewards.Length) cells[i].UpdateUI(rewards[i].id, rewards[i].num, claimed);
            else cells[i].Object.Active = false;

        Show("go", !reachable && !claimed);
        Show("receive", reachable && !claimed);
        Show("received", reachable && claimed);
        Write("go/btnGo/txtGo", Go);
        Write("receive/btnReceive/txtReceive", Take);
        Write("received/txtReceived", Taken);
        Show("imgNormal", difficulty == 1);
        Show("imgHard", difficulty > 1);
        Write("imgNormal/txtNormalTitle", DifficultyText + difficulty);
        Write("imgHard/txtHardTitle", DifficultyText + difficulty);
    }

    void Show(string path, bool show) => UIUtil.SetAlpha(FindCanvasGroup(path), show);
    void Write(string path, int text) => SetText(path, LangageContent.GetLangage(text));

    void OnReceive()
    {
        State.receiveBoxId = boxId;
        LevelManager.Instance.lvlNet.SendTreasureBox(boxId);
    }

    /// <summary>Leads to the level that opens the chest, or to the one chosen while that is still out of reach.</summary>
    void OnGo()
    {
        if (PlayerManager.instance.SelfPlayer.executeGuideId != 0 && !ConstConfig.isJumpGuide) return;
        State.boxGoLevel = levelId;
        // The home screen takes the level at once, so that both speak of the same one.
        EventManager.Dispatch(EventName.LevelBoxInfoChange);
        GameUIManager.Open(UIModule.MainCityLevel, chapterId, UILayerConfig.UIMainTabLayer);
    }
}
