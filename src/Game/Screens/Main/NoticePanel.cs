using System.Text.RegularExpressions;
using Starstack.Engine;
using Group = Starstack.Engine.Group;

namespace Starstack.Game;

/// <summary>The notice board, with a switch that keeps it away for the rest of the day.</summary>
public sealed partial class NoticePanel : BasePannel
{
    const int Title = 1573, NothingNew = 1574;
    const string TitleText = "parents/bg1/Image/txtTitle", ContentText = "parents/txtContentList/Viewport/Content/txtContent";

    /// <summary>The box comes in with a spring.</summary>
    static readonly Curve PopIn = new((0, 0), (0.3f, 1.1f), (0.6f, 0.95f), (1, 1));

    SceneObject parents = null!;
    Group imgSelect = null!;
    bool isClose;

    [GeneratedRegex("\r\n|\r|\n")]
    private static partial Regex LineBreak();

    protected override void OnCreated()
    {
        parents = FindGo("parents");
        imgSelect = FindCanvasGroup("parents/imgSelect");
        Press("Bg", Close);
        Press("parents/btnSelect", () => imgSelect.Alpha = 1 - imgSelect.Alpha);
    }

    public override void OnInitData(object? datas)
    {
        imgSelect.Alpha = PlayerPrefsUtils.GetIntPlayerPrefs(ConstConfig.IsShowNoticeKey) == 1 ? 1 : 0;
        if (ServerRequest.instance.noticeinfo is { content.Length: > 0 } notice)
        {
            SetText(TitleText, notice.title ?? "");
            // Every paragraph begins with a line break; the first one needs none.
            SetText(ContentText, LineBreak().Replace(notice.content, "", 1));
            return;
        }
        Say(TitleText, Title);
        Say(ContentText, NothingNew);
    }

    public override void OnEnable()
    {
        isClose = false;
        parents.KillTweens();
        parents.LocalScale = default;
        parents.ScaleTo(1, 1).Ease(PopIn).RealTime();
    }

    public override void OnDisable() => PlayerPrefsUtils.SetIntPlayerPrefs(ConstConfig.IsShowNoticeKey, imgSelect.Alpha >= 1 ? 1 : 0);

    void Close()
    {
        if (isClose) return;
        isClose = true;
        parents.KillTweens();
        parents.ScaleTo(0, 0.3).RealTime().OnDone(OnClose);
    }
}
