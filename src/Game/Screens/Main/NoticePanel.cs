using System.Text.RegularExpressions;
using Starstack.Engine;
using Group = Starstack.Engine.Group;

namespace Starstack.Game;

/// <summary>The notice board, with a switch that keeps it away for the rest of the day.</summary>
public sealed partial class NoticePanel : BasePannel
{
    const string notpop_chs = "当天不再弹出", notpop_cht = "當天不再彈出", close_chs = "点击空白处关闭", close_cht = "點擊空白處關閉";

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
            // Every paragraph begins with a line break; the first one needs none.
            SetText("parents/txtContentList/Viewport/Content/txtContent", LineBreak().Replace(notice.content, "", 1));
            SetText("parents/bg1/Image/txtTitle", notice.title ?? "");
        }
        bool simplified = GameGlobalVar.instance.langType == langageType.zh;
        SetText("parents/txtTip", simplified ? notpop_chs : notpop_cht);
        SetText("Bg/tipTxt", simplified ? close_chs : close_cht);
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
