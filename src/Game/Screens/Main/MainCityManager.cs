namespace Starstack.Game;

/// <summary>Opens and closes the pages behind the tabs of the home screen.</summary>
public sealed class MainCityManager : Singleton<MainCityManager>
{
    // The tab bar raises these events: with true to open the page, with false to close it.
    static readonly Dictionary<Event<bool>, (ScreenName Screen, object? Data)> Pages = new()
    {
        [EventName.UIMainCity] = (UIModule.MainlevelsUI, null),
        [EventName.UIHeroCardList] = (UIModule.HeroListUI, null),
        [EventName.OpenCopyPanel] = (UIModule.MaincopyPanelUI, null),
        [EventName.UIOpenShopPanel] = (UIModule.PrivilegePanel, OpenPaneType.Privilege),
        [EventName.OpenTemplePanel] = (UIModule.BuildTopPanel, null),
    };

    public void AddEvent()
    {
        foreach (var (asked, page) in Pages)
            asked.Hear(open =>
            {
                if (open) GameUIManager.Open(page.Screen, page.Data);
                else GameUIManager.Close(page.Screen);
            });
        EventName.UIOpenLevelChapter.Hear(chapter => GameUIManager.Open(UIModule.MainCityLevel, chapter));
    }

    public override void Dispose() { }
}
