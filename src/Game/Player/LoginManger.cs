namespace Starstack.Game;

/// <summary>Starts the game when both are there: all tables, and all answers of the login.</summary>
public sealed class LoginManger : Singleton<LoginManger>
{
    /// <summary>What <see cref="GameGlobalVar.LoginCount"/> begins with, so that it isn't 0 before the sign-in is answered and counts the real answers.</summary>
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
