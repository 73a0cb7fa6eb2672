namespace Starstack.Game;

/// <summary>Starts the game once all tables are loaded and all login requests answered.</summary>
public sealed class LoginManger : Singleton<LoginManger>
{
    /// <summary>Keeps <see cref="GameGlobalVar.LoginCount"/> above 0 until the sign-in is answered and the real count begins.</summary>
    const int Pending = 99;

    public void OnInit()
    {
        State.LoginCount = Pending;
        GameLog.OnInit();
        EventName.LoginComplete.Hear(OnLoginComplete);
        EventName.UIMainInit.Hear(OnUIMainInit);
    }

    void OnLoginComplete()
    {
        if (State is { IsLoadConfigComplete: true, LoginCount: 0 }) EventName.onStartGame.Raise();
    }

    void OnUIMainInit() => GameUIManager.Close(UIModule.LoadingPannel);

    public override void Dispose() { }
}
