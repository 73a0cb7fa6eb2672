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
        SetText("root/titleText", LangageContent.GetLangage(1008));
        SetText("root/tipTxt", LangageContent.GetLangage(1514));
        SetText("root/sureBtn/text", LangageContent.GetLangage(1501));
        SetText("root/desText/view/text", Data);
    }
}
