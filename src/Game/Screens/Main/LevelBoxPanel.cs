using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a chapter's chest holds, at the difficulty in play.</summary>
public sealed class LevelBoxPanel : BasePannel<LevelBoxPanel.OpenData>
{
    /// <summary>What the chest panel is opened with: a chest's ids by difficulty, and its chapter.</summary>
    public sealed record OpenData(List<int> BoxIdList, int ChapterId);

    const int OpensAfter = 3309;

    BoxDifficultyItem[] rows = [];

    protected override void OnCreated()
    {
        rows = [.. Object.GetAllInChildren<BoxDifficultyItem>()];
        Press("showRewardPanel/btnClose", OnClose);
        Hear(EventName.OnReceiveBox, Refresh);
    }

    public override void OnEnable() => Refresh();

    void Refresh()
    {
        if (level_chapter_box.Get(Data.BoxIdList[0]) is not { } first) return;
        int difficulty = Levels.Difficulty;
        foreach (var row in rows) row.UpdateUI(Data.BoxIdList[difficulty - 1], Data.ChapterId, difficulty, first.level_id);
        // Names a higher difficulty, as players may already have won the level on Normal.
        var at = difficulty == Difficulties.Normal ? "" : $" {CampaignPlan.DifficultyName(difficulty)}";
        Say("showRewardPanel/txtLevelTip", OpensAfter, CampaignPlan.NumberOf(first.level_id) + at);
        SetActive("showRewardPanel/txtLevelTip", Array.Exists(rows, row => row.IsClosed));
    }
}
