using Starstack.Tables;

namespace Starstack.Game;

/// <summary>What a chapter's chest holds, at the difficulty in play.</summary>
public sealed class LevelBoxPanel : BasePannel
{
    const int Title = 3308, CloseTip = 1514, OpensAfter = 3309;

    BoxDifficultyItem[] rows = [];

    protected override void OnCreated()
    {
        rows = [.. pannelNode.AllBelow<BoxDifficultyItem>()];
        Press("showRewardPanel/btnClose", OnClose);
    }

    public override void OnEnable()
    {
        EventManager.AddListener(EventName.OnReceiveBox, Refresh);
        Refresh(null);
    }

    public override void OnDisable()
    {
        EventManager.RemoveListener(EventName.OnReceiveBox, Refresh);
    }

    public override void SwitchLanguages()
    {
        if (isEnable) Refresh(null);
    }

    void Refresh(object? _)
    {
        SetText("showRewardPanel/txtTitle", LangageContent.GetLangage(Title));
        SetText("showRewardPanel/txtTip", LangageContent.GetLangage(CloseTip));
        if (_datas is not LevelBoxOpenData data || level_chapter_box.Get(data.BoxIdList[0]) is not { } first) return;
        var number = level.Get(first.level_id)!.chapter;
        SetText("showRewardPanel/txtLevelTip", LangageContent.GetLangage(OpensAfter).FormatWith($"{number.At(0)}-{number.At(1)}"));
        int difficulty = Math.Max(1, LevelManager.Instance.lvlLogic.levelParam.levelDifficulty);
        foreach (var row in rows) row.UpdateUI(data.BoxIdList[difficulty - 1], data.ChapterId, difficulty, first.level_id);
    }
}
