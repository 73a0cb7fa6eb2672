namespace Starstack.Game;

/// <summary>Moves the view between the home picture and the board.</summary>
public sealed class WarBgNode
{
    bool listens;

    public void OnStart()
    {
        if (listens) return;
        listens = true;
        EventManager.AddListener(EventName.UIGotoMainCity, OnGotoMainCity);
    }

    static void OnGotoMainCity(object? _) => CameraManager.Instance.ToCity(OnInitCityBar, GameGlobalVar.instance.levelCameraMoveTime);

    static void OnInitCityBar()
    {
        SceneBg.Open();
        GameUIManager.Open(UIModule.MainTabBarPanel);
    }
}
