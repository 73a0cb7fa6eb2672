using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Pauses the fight, and shows the level, what there is to win, settings, and the way out.</summary>
public sealed class PauseEndUI : BasePannel
{
    const int Cells = 5;

    /// <summary>What the pause buttons do: stops the fight and opens this screen.</summary>
    public static void Pause()
    {
        GameSound.PlaySound(SoundIds.Tap);
        EventName.closeFireWeapen.Raise();
        EventName.PauseLevel.Raise(new PauseData(IsPause: true, IsOnPauseUI: true));
    }

    protected override void OnCreated()
    {
        Press(["black", "Root/continueBtn"], () =>
        {
            if (State.currentMapType == MapType.horizontal) EventName.ContinueExpedition.Raise();
            OnClose();
        });
        Press("Root/exitBtn", () =>
        {
            OnClose();
            Fight.Current.Referee.GiveUp();
        });
    }

    public override void OnEnable()
    {
        var plan = Levels.plan;
        var (wave, all) = plan.Progress;
        SetText("Root/senLingText", plan.Title);
        SetActive("Root/huiHe", all > 0);
        Say("Root/huiHe/text", plan.RoundName, $"{Math.Min(wave, all)}/{all}");
        SetText("Root/exitBtn/text", plan.WayOut);
        FindGo("Root/rewardContent").ShowItems(plan.Prizes.Take(Cells));
    }

    /// <summary>Lets the fight go on, however this closes.</summary>
    public override void OnDisable() => EventName.PauseLevel.Raise(new PauseData(IsPause: false, IsOnPauseUI: false));
}
