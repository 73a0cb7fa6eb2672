using System.Text.RegularExpressions;
using Group = Starstack.Engine.Group;

namespace Starstack.Game;

/// <summary>The operator's newest notice, with a switch that keeps notices away for the rest of the day.</summary>
public sealed partial class NoticePanel : BasePannel
{
    const int Title = 1573;
    const string TitleText = "parents/bg1/Image/txtTitle", ContentText = "parents/txtContentList/Viewport/Content/txtContent";

    Group imgSelect = null!;

    [GeneratedRegex("\r\n|\r|\n")]
    private static partial Regex LineBreak();

    protected override void OnCreated()
    {
        imgSelect = FindCanvasGroup("parents/imgSelect");
        Press("Bg", OnClose);
        Press("parents/btnSelect", () => imgSelect.Alpha = 1 - imgSelect.Alpha);
    }

    public override void OnInitData(object? datas)
    {
        imgSelect.Alpha = PlayerPrefsUtils.GetIntPlayerPrefs(ConstConfig.IsShowNoticeKey) == 1 ? 1 : 0;
        var news = ServerRequest.instance.noticeinfo is { content.Length: > 0 } notice ? notice : null;
        SetText(TitleText, news == null ? Text(Title) : news.title ?? "");
        // Every paragraph begins with a line break; the first one needs none.
        SetText(ContentText, LineBreak().Replace(news?.content ?? "", "", 1));
        SetActive("parents/none", news == null);
    }

    public override void OnDisable() => PlayerPrefsUtils.SetIntPlayerPrefs(ConstConfig.IsShowNoticeKey, imgSelect.Alpha >= 1 ? 1 : 0);
}
