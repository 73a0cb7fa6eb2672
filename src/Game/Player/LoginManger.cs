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
        EventName.LoginComplete.Hear(OnLoginComplete);
        EventName.UIMainInit.Hear(OnUIMainInit);
    }

    void OnLoginComplete()
    {
        if (GameGlobalVar.instance is { IsLoadConfigComplete: true, LoginCount: 0 }) EventName.onStartGame.Raise();
    }

    void OnUIMainInit() => GameUIManager.Close(UIModule.LoadingPannel);

    public override void Dispose() { }
}
