namespace Starstack.Game;

/// <summary>Opens the offers before rounds, one after the other: the next waits until the player has answered.</summary>
public sealed class LevelRandomEventLogic
{
    /// <summary>The screens by the offers' kinds.</summary>
    static readonly Dictionary<int, ScreenName> Screens =
        new() { [1] = UIModule.RandomEvent_1, [2] = UIModule.RandomEvent_2, [3] = UIModule.RandomEvent_3, [4] = UIModule.RandomEvent_4 };

    readonly Queue<levelRandomEvent> waiting = [];

    public void OnShowPannel(levelRandomEvent offer)
    {
        waiting.Enqueue(offer);
        if (!State.isTriggerUiRandomEvent) ShowNext();
    }

    void ShowNext()
    {
        State.isTriggerUiRandomEvent = false;
        while (!State.isTriggerUiRandomEvent && waiting.TryDequeue(out var offer))
            if (Screens.TryGetValue(offer.eventId, out var screen))
            {
                State.isTriggerUiRandomEvent = true;
                GameUIManager.Open(screen, offer);
            }
    }

    /// <summary>The player has chosen, or wants nothing.</summary>
    public void OnAnswered()
    {
        if (!State.isTriggerUiRandomEvent) return;
        ShowNext();
        if (State.isTriggerUiRandomEvent) return;
        GuideManger.OpenGuide(GuideConditionType.CompleteLevelRoundType, 0);
        // What he has got now may be new to him.
        EventName.lvlPropertyChange.Raise();
    }

    /// <summary>The level is left.</summary>
    public void OnCloseAll()
    {
        waiting.Clear();
        State.isTriggerUiRandomEvent = false;
        GameUIManager.Close([.. Screens.Values]);
    }
}
