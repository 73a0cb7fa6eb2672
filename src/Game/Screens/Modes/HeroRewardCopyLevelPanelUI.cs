using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The steps of one kind of daily copy, one at a time, up to the next one to win. It is opened with the kind.</summary>
public sealed class HeroRewardCopyLevelPanelUI : ModeEntryPanel
{
    const int Level = 2015, TeamLevel = 1051, WinTheOnesBefore = 3303, PaysForTime = 4013, PaysForBeaten = 4014;

    int copyType = 1, currentLevelIndex;
    List<daily_copy> levelDatas = [];

    protected override int Mode => CopySteps.Mode(copyType);

    protected override string Banner => daily_copy_type.Get(copyType)!.banner_res;

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("steps/previousBtn", () => Go(currentLevelIndex - 1));
        Press("steps/nextBtn", () => Go(currentLevelIndex + 1));
    }

    public override void OnInitData(object? datas)
    {
        if (datas is int kind) copyType = kind;
        levelDatas = State.EverydailyCopyDatas[copyType];
        currentLevelIndex = Math.Max(0, levelDatas.IndexOf(Player.NextCopy(copyType)!));
    }

    /// <summary>Shows another step, if the player has come that far.</summary>
    void Go(int index)
    {
        if (levelDatas.ElementAtOrDefault(index) is not { } step) return;
        if (Player.playerExp.Lv < step.level_limit) GameHelp.ShowTip(TeamLevel, step.level_limit);
        else if (!CopySteps.IsOpen(step, Player.PassedCopy(copyType), Player.playerExp.Lv)) GameHelp.ShowTip(WinTheOnesBefore);
        else
        {
            currentLevelIndex = index;
            Refresh();
        }
    }

    protected override void Refresh()
    {
        var step = levelDatas[currentLevelIndex];
        var kind = daily_copy_type.Get(copyType)!;
        Say("entry/title", kind.name_langId);
        Find<ModeHelp>("help").Explain(Mode == Openings.CoinCopy ? PaysForBeaten : PaysForTime);
        SetText("entry/level", $"{Text(Level)}{currentLevelIndex + 1}");
        SetActive("steps/previousBtn", currentLevelIndex > 0);
        SetActive("steps/nextBtn", currentLevelIndex < levelDatas.Count - 1);
        ShowPrizes([.. step.base_reward.Items().Select(item => new Prize(item)),
            .. CopySteps.FullBonus(step).Select(item => new Prize(item, Extra))]);
    }

    /// <summary>Whether the team has the level that the step in view asks for.</summary>
    public bool isMaxLevel => Player.playerExp.Lv >= levelDatas[currentLevelIndex].level_limit;

    /// <summary>Leads back here through the page of side modes.</summary>
    public void OpenSelectCopyPanel()
    {
        GameUIManager.Open(UIModule.MaincopyPanelUI);
        GameUIManager.Open(UIModule.HeroRewardCopyLevelPanelUI, copyType);
    }

    protected override void Enter() => LevelManager.Instance.EnterLevel(LevelType.dailyCopy, levelDatas[currentLevelIndex].id);
}
