using Starstack.Tables;

namespace Starstack.Game;

/// <summary>The temple's trials one by one, up to the next one to win.</summary>
public sealed class EnterLevelReadyPanel : ModeEntryPanel
{
    const int Title = 7201, Level = 2023, WinTheOnesBefore = 3303;

    /// <summary>The trial in view.</summary>
    int currentLevelIndex;

    protected override int Mode => Openings.Trials;

    /// <summary>Each visit begins with the first line-up.</summary>
    protected override int LineUp { get; set; }

    protected override string NoneLeft => Text(TicketOffer.NoneToBuy);

    protected override void OnCreated()
    {
        base.OnCreated();
        Press("steps/previousBtn", () => Go(currentLevelIndex - 1));
        Press("steps/nextBtn", () => Go(currentLevelIndex + 1));
    }

    public override void OnInitData(object? datas) => (LineUp, currentLevelIndex) = (0, Player.templeTrialsInfo.GetCurLevelId());

    void Go(int trial)
    {
        if (trial > Player.templeTrialsInfo.GetCurLevelId())
        {
            GameHelp.ShowTip(WinTheOnesBefore);
            return;
        }
        currentLevelIndex = trial;
        Refresh();
    }

    protected override void Refresh()
    {
        Find<ModeHelp>("help").Explain(gameplay_manage.Get(Mode)!.des_id);
        Say("entry/title", Title);
        Say("entry/level", Level, temple_trials.Get(currentLevelIndex)?.level ?? 0);
        SetActive("steps/previousBtn", temple_trials.Get(currentLevelIndex - 1) != null);
        SetActive("steps/nextBtn", temple_trials.Get(currentLevelIndex + 1) != null);
        ShowPrizes(Player.templeTrialsInfo.GetRewardsShowData(currentLevelIndex)
            .Select(reward => new Prize(new(reward[0], reward[1]), reward[2] == 1 ? First : 0)));
    }

    protected override void Enter()
    {
        Player.templeTrialsInfo.cache_hero_queue_id = State.currentHeroQueueId;
        LevelManager.Instance.EnterLevel(LevelType.temple, currentLevelIndex);
    }
}
