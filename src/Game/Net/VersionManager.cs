using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>
/// Asks the back-office for the game's version and its servers, connects to the first, and signs the player in as soon as
/// the platform has done its part, too.
/// </summary>
public sealed class VersionManager : Singleton<VersionManager>
{
    const string versionUrl = "ApiOutside/GetServList";
    const int checkMaxCount = 5, ServerWithoutVersion = 16380;

    int checkCount;
    bool isInit, isPlatform;

    sealed record ServerListInfo(string game_version, int app_channel);
    sealed record ServerListResponseData(int err_code = -1, ServerListDataContent? data = null);
    sealed record ServerListDataContent(ServerListDataContentInfo[]? list, string? game_version);
    sealed record ServerListDataContentInfo(ServerNodeListInfo[]? serv_list);
    sealed record ServerNodeListInfo(int serv_id, string? serv_url);

    public void Reset()
    {
        checkCount = 0;
        isInit = isPlatform = false;
    }

    public void CheckVersion() => GameHttpManager.Instance.PostRequest(ServerRequest.instance.BaseAddress() + versionUrl,
        Json.Write(new ServerListInfo(State.releaseVersion, 1)), OnAnswer);

    /// <summary>Called when the platform knows the player. If no server could be found before, looks for one again.</summary>
    public void OnPlatformFinish()
    {
        isPlatform = true;
        if (isInit) Net.SignIn();
        else if (checkCount > checkMaxCount)
        {
            checkCount = 0;
            CheckVersion();
        }
    }

    public void OnConnectServer(string url)
    {
        State.currentServerUrl = url;
        GameNetWork.instance.Connect();
        isInit = true;
        if (isPlatform) Net.SignIn();
    }

    /// <summary>Compares a version with this one: 2 is the same, 1 another patch, 0 one that doesn't fit.</summary>
    public static int CheckSameVersion(string? version)
    {
        var own = State.releaseVersion.Split('.');
        var other = (version ?? "").Split('.');
        if (own.Length != other.Length) return 0;
        for (int i = 0; i < own.Length; i++)
            if (int.Parse(own[i]) != int.Parse(other[i])) return i == 2 ? 1 : 0;
        return 2;
    }

    public override void Dispose() { }

    void OnAnswer(HttpAnswer answer)
    {
        try
        {
            var reply = Json.Read<ServerListResponseData>(answer.Text ?? "");
            if (reply.err_code != 0 || reply.data == null)
            {
                Failed("version data error", answer.Text!);
                return;
            }
            SDKGatherCustom.RecordLoginSteps("8", "0");
            bool release = State.isNetRelease;
            int match = CheckSameVersion(reply.data.game_version);
            if (reply.data.list is not [{ serv_list: [{ serv_url: { } address } server, ..] }, ..])
                throw new FormatException("the answer lists no server");
            if (release && server.serv_id != ServerWithoutVersion && match != 1)
                (match == 2 ? EventName.SDKVersionMatch : EventName.SDKVersionNotMatch).Raise();
            OnConnectServer(release ? address : State.extranetDevServerUrl);
        }
        catch (Exception error) when (error is JsonException or FormatException or OverflowException)
        {
            Failed("version error", answer.Error ?? error.Message);
        }
    }

    void Failed(string title, string content)
    {
        if (++checkCount > checkMaxCount)
        {
            // Nothing else reports it: without this, the start screen would wait forever in silence.
            EventName.LoginAccountFailure.Raise("version");
            return;
        }
        ServerRequest.instance.SaveErrorLog(GameLog.version, title, content);
        CheckVersion();
        GameNetWork.instance.OnCheckNetWorkStatus(3);
    }
}
