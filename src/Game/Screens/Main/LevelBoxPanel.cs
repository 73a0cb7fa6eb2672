using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a chapter's chest holds, at the difficulty in play.</summary>
public sealed class LevelBoxPanel : BasePannel<LevelBoxOpenData>
{
    const int OpensAfter = 3309;

    BoxDifficultyItem[] rows = [];

    protected override void OnCreated()
    {
        rows = [.. Object.AllBelow<BoxDifficultyItem>()];
        Press("showRewardPanel/btnClose", OnClose);
        Hear(EventName.OnReceiveBox, Refresh);
    }

    public override void OnEnable() => Refresh();

    void Refresh()
    {
        if (level_chapter_box.Get(Data.BoxIdList[0]) is not { } first) return;
        var number = level.Get(first.level_id)!.chapter;
        Say("showRewardPanel/txtLevelTip", OpensAfter, $"{number.At(0)}-{number.At(1)}");
        int difficulty = Math.Max(1, LevelManager.Instance.lvlLogic.levelParam.levelDifficulty);
        foreach (var row in rows) row.UpdateUI(Data.BoxIdList[difficulty - 1], Data.ChapterId, difficulty, first.level_id);
    }
}
