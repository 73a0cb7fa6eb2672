namespace Starstack.Game;

/// <summary>Opens the offers before rounds, one at a time.</summary>
public sealed class LevelRandomEventLogic
{
    /// <summary>The screens by the offers' kinds.</summary>
    static readonly Dictionary<int, ScreenName> Screens = new()
    {
        [1] = UIModule.RandomEvent_1, [2] = UIModule.RandomEvent_2, [3] = UIModule.RandomEvent_3, [4] = UIModule.RandomEvent_4,
    };

    ScreenName? open;

    public void OnShowPannel(levelRandomEvent offer)
    {
        OnCloseAll();
        if (!Screens.TryGetValue(offer.eventId, out var screen) || screen.Class == null) return;
        open = screen;
        GameUIManager.Open(screen, offer);
        GameGlobalVar.instance.isTriggerUiRandomEvent = true;
    }

    /// <summary>The level is left, or another offer comes.</summary>
    public void OnCloseAll()
    {
        if (open != null) GameUIManager.Close(open);
        open = null;
        GameGlobalVar.instance.isTriggerUiRandomEvent = false;
    }
}
