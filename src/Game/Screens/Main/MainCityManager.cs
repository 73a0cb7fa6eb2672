namespace Starstack.Game;

/// <summary>Opens and closes the pages behind the tabs of the home screen, and finds the way back from a level.</summary>
public sealed class MainCityManager : Singleton<MainCityManager>
{
    // The tab bar tells them true to open and false to close.
    static readonly Dictionary<string, (ScreenName Screen, object? Data)> Pages = new()
    {
        [EventName.UIMainCity] = (UIModule.MainlevelsUI, null),
        [EventName.UIHeroCardList] = (UIModule.HeroListUI, null),
        [EventName.OpenCopyPanel] = (UIModule.MaincopyPanelUI, null),
        [EventName.UIOpenShopPanel] = (UIModule.PrivilegePanel, GameHelp.PrivilegePage),
        [EventName.OpenTemplePanel] = (UIModule.BuildTopPanel, null),
    };

    public void AddEvent()
    {
        foreach (var (name, page) in Pages)
            EventManager.AddListener(name, open =>
            {
                if (open is true) GameUIManager.Open(page.Screen, page.Data);
                else GameUIManager.Close(page.Screen);
            });
        EventManager.AddListener(EventName.UIOpenLevelChapter, chapter => GameUIManager.Open(UIModule.MainCityLevel, chapter));
        EventManager.AddListener(EventName.ExitLevel, _ =>
        {
            LevelManager.Instance.OnExit(true);
            EventManager.Dispatch(EventName.UIGotoMainCity);
            AreaManager.instance.changeSceneState(1);
            EventManager.Dispatch(EventName.RemoveEntityInputEvent, true);
        });
    }

    public override void Dispose() { }
}
