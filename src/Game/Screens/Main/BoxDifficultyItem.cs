using Starstack.Tables;

namespace Starstack.Game;

/// <summary>A chapter's chest in its window: what it holds, and a button to take it or to go and earn it.</summary>
public sealed class BoxDifficultyItem : ScreenPart
{
    int boxId, chapterId, levelId;

    /// <summary>Whether the level that opens the chest is still to be won.</summary>
    public bool IsClosed { get; private set; }

    protected override void OnCreated()
    {
        Press("receive/btnReceive", OnReceive);
        Press("go/btnGo", OnGo);
    }

    public void UpdateUI(int box, int chapter, int difficulty, int level)
    {
        (boxId, chapterId, levelId) = (box, chapter, level);
        if (level_chapter_box.Get(box) is not { } row) return;
        var state = ChapterChests.StateOf(row);
        bool taken = state == Collection.IsHaveCollection;
        FindGo("rewards")
            .ShowCells<BoxPropItem, itemInfo>(row.reward.Items(), (cell, reward) => cell.UpdateUI(reward.id, reward.num, taken));
        IsClosed = state == Collection.NoCanCollection;
        Show("go", IsClosed);
        Show("receive", state == Collection.IsCanCollection);
        Show("received", taken);
        Show("imgNormal", difficulty == Difficulties.Normal);
        Show("imgHard", difficulty > Difficulties.Normal);
        SetText("imgHard/txtHardTitle", CampaignPlan.DifficultyName(difficulty));
    }

    void Show(string path, bool show) => UIUtils.SetAlpha(FindCanvasGroup(path), show);

    void OnReceive()
    {
        // A second press before the answer would only be refused.
        if (!Answers.Awaits<ChapterTreasureBox>()) LevelManager.Instance.lvlNet.SendTreasureBox(boxId);
    }

    /// <summary>Leads to the level that opens the chest, or to the next level to play while that one is out of reach.</summary>
    void OnGo()
    {
        if (Player.executeGuideId != 0 && !ConstConfig.isJumpGuide) return;
        // The screen opened next shows what is chosen at home.
        GameUIManager.Get<MainlevelsUI>()?.GoTo(levelId);
        GameUIManager.Close(UIModule.LevelBoxPanel);
        GameUIManager.Open(UIModule.MainCityLevel, chapterId);
    }
}
