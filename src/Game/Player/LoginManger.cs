namespace Starstack.Game;

/// <summary>Starts the game when both are there: all tables, and all answers of the login.</summary>
public sealed class LoginManger : Singleton<LoginManger>
{
    /// <summary>No count of answers brings this down to 0 before the sign-in itself is answered.</summary>
    const int Pending = 99;

    public void OnInit()
    {
        GameGlobalVar.instance.LoginCount = Pending;
        GameLog.OnInit();
        EventManager.AddListener(EventName.LoginComplete, OnLoginComplete);
        EventManager.AddListener(EventName.UIMainInit, OnUIMainInit);
    }

    void OnLoginComplete(object? _)
    {
        if (GameGlobalVar.instance is { IsLoadConfigComplete: true, LoginCount: 0 }) EventManager.Dispatch(EventName.onStartGame);
    }

    void OnUIMainInit(object? _) => GameUIManager.Close(UIModule.LoadingPannel);

    public override void Dispose() { }
}
