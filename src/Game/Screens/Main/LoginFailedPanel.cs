namespace Starstack.Game;

/// <summary>Says that the sign-in doesn't come to its end, and names the data that the server still owes.</summary>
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
