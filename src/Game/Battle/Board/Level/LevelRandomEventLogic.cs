namespace Starstack.Game;

/// <summary>
/// Opens the offers before rounds, one after the other: the next waits until the player has answered. Unanswered ones are
/// saved with the level.
/// </summary>
public sealed class LevelRandomEventLogic
{
    /// <summary>The screen for each kind of offer.</summary>
    static readonly Dictionary<int, ScreenName> Screens =
        new() { [1] = UIModule.RandomEvent_1, [2] = UIModule.RandomEvent_2, [3] = UIModule.RandomEvent_3, [4] = UIModule.RandomEvent_4 };

    /// <summary>Offers waiting for an answer; the first is in view.</summary>
    readonly Queue<levelRandomEvent> waiting = [];

    public IReadOnlyCollection<levelRandomEvent> GetWaiting() => waiting;

    public void OnShowPannel(levelRandomEvent offer)
    {
        if (!Screens.ContainsKey(offer.eventId)) return;
        waiting.Enqueue(offer with { Seed = Fight.Current.Chance.Range(1, int.MaxValue), Sold = [] });
        if (!State.isTriggerUiRandomEvent) ShowNext();
    }

    /// <summary>Restores an interrupted level's offers. They show once its round is set up.</summary>
    public void Restore(IEnumerable<levelRandomEvent> offers)
    {
        foreach (var offer in offers.Where(offer => Screens.ContainsKey(offer.eventId))) waiting.Enqueue(offer);
        State.isTriggerUiRandomEvent = waiting.Count > 0;
    }

    public void ShowNext()
    {
        State.isTriggerUiRandomEvent = waiting.TryPeek(out var offer);
        if (offer != null) GameUIManager.Open(Screens[offer.eventId], offer);
    }

    /// <summary>Removes an offer when the player has chosen, or wants nothing more.</summary>
    public void OnAnswered(levelRandomEvent offer)
    {
        if (!IsFirst(offer)) return;
        waiting.Dequeue();
        LevelCacheManager.instance.SaveLevel();
    }

    /// <summary>
    /// Shows the next offer when one has closed. If it closed unanswered, because the connection was lost, it is kept instead.
    /// </summary>
    public void OnClosed(levelRandomEvent offer)
    {
        if (!State.isTriggerUiRandomEvent || IsFirst(offer)) return;
        ShowNext();
        if (State.isTriggerUiRandomEvent) return;
        GuideManger.OpenGuide(GuideConditionType.CompleteLevelRoundType, 0);
    }

    bool IsFirst(levelRandomEvent offer) => waiting.TryPeek(out var first) && first == offer;

    /// <summary>Drops all offers when the level is left.</summary>
    public void OnCloseAll()
    {
        waiting.Clear();
        State.isTriggerUiRandomEvent = false;
        GameUIManager.Close([.. Screens.Values]);
    }
}
