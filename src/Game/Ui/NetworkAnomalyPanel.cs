namespace Starstack.Game;

/// <summary>Tells that there is no network.</summary>
public sealed class NetworkAnomalyPanel : BasePannel
{
    bool isInit;

    public override void OnInitData(object? datas)
    {
        base.OnInitData(datas);
        if (isInit) return;
        isInit = true;
        FindButton("root/sureBtn")?.Clicked.Add(OnClose);
        FindButton("Bg")?.Clicked.Add(OnClose);
        Write("root/titleText", 1008);
        Write("root/tipTxt", 1514);
        Write("root/sureBtn/text", 1501);
        Write("root/desText", 1066);
    }

    void Write(string path, int text)
    {
        if (FindTextMeshPro(path) is { } label) label.Text = LangageContent.GetLangage(text);
    }
}
