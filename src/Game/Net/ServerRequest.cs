using System.Globalization;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Reports to the operator's back-office: errors, sign-ins and adverts. No code waits for an answer.</summary>
public sealed partial class ServerRequest : Singleton<ServerRequest>
{
    const string SaveError = "ApiOutside/SaveError", RoleLogin = "ApiOutside/RoleLogin", AdLog = "ApiOutside/AdLog";

    sealed record ErrorLog(string server_id, string role_id, string version, string model, string error_type, string title, string content);
    sealed record roleLoginInfo(string server_id, string role_id, string version, string model, string device_code, int type,
        string login_time, string enter_time);
    sealed record adInfo(string server_id, string role_id, string ad_id, string ad_loc, string exp_time, string end_time, string ad_pl,
        int states, int reward);

    const int NoVideoYet = 1517;

    string adExpTime = "", adEndTime = "";
    bool isInit;

    static string RoleId => Player?.roleId.ToString(CultureInfo.InvariantCulture) ?? "0";
    static Device Device => Stage.Current.Device;

    /// <summary>Notes which network is in use, and returns the address of its back-office.</summary>
    public string BaseAddress()
    {
        State.netType = State.isNetRelease ? NetType.Internet : NetType.InternetDev;
        return State.isNetRelease ? State.backstageExtranetURL : State.backstageExtranetDevURL;
    }

    public void SaveErrorLog(string errorType, string title, string content) => Post(SaveError, new ErrorLog("1", RoleId,
        State.releaseVersion, Device.Model, errorType, title, $"{content} device_code:{Device.Id}"));

    /// <param name="type">1 at the program's start, 2 when the first sign-in is complete.</param>
    public void SaveRoleLoginLog(int type, long loginTime, long enterTime)
    {
        var body = new roleLoginInfo("1", RoleId, State.releaseVersion, Device.Model, Device.Id, type, $"{loginTime}", $"{enterTime}");
        SDKGatherCustom.AddAndroidLog("", $"=SaveRoleLoginLog=url:{BaseAddress()},content:{Json.Write(body)}", "", false);
        Post(RoleLogin, body);
    }

    /// <summary>Listens to the host layer's reports of adverts and errors. Only the first call in a run counts.</summary>
    public void OnAddEvent()
    {
        if (isInit) return;
        isInit = true;
        EventName.AdCallBackEvent.Hear(OnAdCallBack);
        EventName.AndroidErrorEvent.Hear(OnAndroidErrorEvent);
    }

    public override void Dispose() { }

    void OnAdCallBack(object? message)
    {
        var fields = HostMessages.Split(message);
        if (fields.Length < 3 || !int.TryParse(fields[2], out int state)) return;
        string time = fields.Length > 3
            ? fields[3] : (Stage.Current.Clock.Now.ToUnixTimeMilliseconds() / 1000.0).ToString(CultureInfo.InvariantCulture);
        if (state == 1) (adExpTime, adEndTime) = (time, "0");
        else if (state is >= 2 and <= 4) adEndTime = time;
        if (state == 4) GameHelp.ShowTip(NoVideoYet);
        int reward = state switch { 2 => 1, 3 or 4 => 2, _ => 0 };
        Post(AdLog, new adInfo("1", RoleId, fields[0], fields[1], adExpTime, adEndTime, "max", state, reward));
    }

    void OnAndroidErrorEvent(object? message)
    {
        var fields = HostMessages.Split(message);
        if (fields.Length >= 2) SaveErrorLog(fields[0], "androidError", fields[1]);
    }

    void Post(string path, object body)
    {
        var address = BaseAddress();
        if (address.Length > 0) GameHttpManager.Instance.PostRequest(address + path, Json.Write(body));
    }
}
