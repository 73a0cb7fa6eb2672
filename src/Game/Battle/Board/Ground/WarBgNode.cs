namespace Starstack.Game;

/// <summary>Moves the view between the home picture and the board.</summary>
public sealed class WarBgNode
{
    /// <summary>The views of the board, as its screens hear of them.</summary>
    public const int Merging = 1, Fighting = 2;

    bool listens;

    public void OnStart()
    {
        if (listens) return;
        listens = true;
        EventManager.AddListener(EventName.UIGotoMainCity, OnGotoMainCity);
        EventManager.AddListener(EventName.UIStartFight, _ => EventManager.Dispatch(EventName.UILevelChange, Fighting));
        EventManager.AddListener(EventName.UIStartCombine, _ => OnStartCombineHandler());
    }

    /// <summary>The board's picture shows both views at once, so only what lies over it changes.</summary>
    static void OnStartCombineHandler()
    {
        if (GameGlobalVar.instance.firstShowHero) EventManager.Dispatch(EventName.OpenLevelUIPanel);
        EventManager.Dispatch(EventName.UILevelChange, Merging);
    }

    static void OnGotoMainCity(object? _) => CameraManager.Instance.ToCity(OnInitCityBar, GameGlobalVar.instance.levelCameraMoveTime);

    static void OnInitCityBar()
    {
        SceneBg.Open();
        GameUIManager.Open(UIModule.MainTabBarPanel);
    }
}
