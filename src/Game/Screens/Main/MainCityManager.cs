namespace Starstack.Game;

/// <summary>Opens and closes the pages behind the tabs of the home screen, and finds the way back from a level.</summary>
public sealed class MainCityManager : Singleton<MainCityManager>
{
    sealed record Page(string Class, string Template, string Folder, object? Data = null, string Layer = UILayerConfig.UIMainTabContentLayer);

    // The tab bar tells them true to open and false to close.
    static readonly Dictionary<string, Page> Pages = new()
    {
        [EventName.UIMainCity] = new(UIModule.MainUIClass, UIModule.MainName, ConstConfig.UIResUIMain),
        [EventName.UIHeroCardList] = new(UIModule.HeroListUIClass, UIModule.HeroListName, ConstConfig.UIResRootLevelfightEnd),
        [EventName.OpenCopyPanel] = new(UIModule.MaincopyPanelUIClass, UIModule.MainCopyPanelName, ConstConfig.CopyPrefab),
        [EventName.UIOpenShopPanel] = new(UIModule.PrivilegePanelClass, UIModule.PrivilegePanelName, ConstConfig.UIPrivilegeRoot, 6010),
        [EventName.OpenTemplePanel] = new(UIModule.BuildTopPanelClass, UIModule.BuildTopPanelName, ConstConfig.BudingPrefab, null, UILayerConfig.UIMainTabLayer),
    };

    public void AddEvent()
    {
        foreach (var (name, page) in Pages)
            EventManager.AddListener(name, open =>
            {
                if (open is true) GameUIManager.Instance.OnOpenModulePannel(page.Layer, page.Class, page.Template, page.Folder, page.Data, isAlert: true);
                else GameUIManager.Instance.OnCloseModulePannel(page.Class);
            });
        EventManager.AddListener(EventName.UIOpenLevelChapter, chapter => GameUIManager.Instance.OnOpenModulePannel(UILayerConfig.UIMainLayer,
            UIModule.MainCitylevelClass, UIModule.MainCityLevelName, ConstConfig.UIResRoot, chapter, isAlert: true));
        EventManager.AddListener(EventName.ExitLevel, _ =>
        {
            LevelManager.Instance.OnExit(true);
            EventManager.Dispatch(EventName.UIGotoMainCity);
            EventManager.Dispatch(EventName.RemoveEntityInputEvent, true);
        });
    }

    public override void Dispose() { }
}
