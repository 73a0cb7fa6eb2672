using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// The operator's notices, which only the developers' start screen asks for. The newest pops up once a run, unless the player
/// has had enough of it for today.
/// </summary>
public sealed partial class ServerRequest
{
    const string getNoticeList = "ApiOutside/GetNoticeList";

    sealed record RequestData(int serv_id, int type);
    sealed record ResponseData(int err_code, DataContent? data);
    sealed record DataContent(Announcement[]? list);

    public sealed record Announcement(string? title, string? content);

    /// <summary>The newest notice, its text ready for labels.</summary>
    public Announcement? noticeinfo { get; private set; }

    bool isShowNotice;

    public void GetNoticeInfo()
    {
        var address = BaseAddress();
        if (address.Length > 0) GameHttpManager.Instance.PostRequest(address + getNoticeList, Json.Write(new RequestData(1, 1)), NoticInfo);
    }

    public void NoticInfo(HttpAnswer answer)
    {
        if (Read(answer.Text) is not { err_code: 0 } reply)
        {
            LogHelp.LogWarningCom("公告数据错误");
            return;
        }
        noticeinfo = reply.data?.list is [var newest, ..]
            ? new Announcement(newest.title, Html2RichText.Convert(newest.content ?? "")) : null;
        if (noticeinfo == null) return;
        GameHelp.CheckLoginDate();
        if (isShowNotice || PlayerPrefsUtils.GetIntPlayerPrefs(ConstConfig.IsShowNoticeKey) != 0) return;
        isShowNotice = true;
        GameUIManager.Open(UIModule.NoticePanel);
    }

    static ResponseData? Read(string? text)
    {
        try
        {
            return text == null ? null : Json.Read<ResponseData>(text);
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
