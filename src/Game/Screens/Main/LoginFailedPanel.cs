using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Names the data that the server still owes after the sign-in.</summary>
public sealed class LoginFailedPanel : BasePannel<string>
{
    protected override void OnCreated()
    {
        Press("root/sureBtn", OnClose);
        Press("Bg", OnClose);
    }

    public override void OnEnable()
    {
        SetText("root/desText/view/text", Data);
    }
}
