namespace Starstack.Game;

/// <summary>Says that the sign-in can't finish, and names the data that the server hasn't sent.</summary>
public sealed class LoginFailedPanel : BasePannel<string>
{
    protected override void OnCreated()
    {
        Press("root/sureBtn", SignInCourse.BeginAnew);
    }

    public override void OnEnable()
    {
        SetText("root/desText/view/text", Data);
    }
}
