using System.Text.Json;
using System.Text.Json.Nodes;
using Starstack.Engine;
using Starstack.Tables;

namespace Starstack.Game;

/// <summary>Frames: the outgoing queues, and how replies reach their listeners.</summary>
public sealed partial class GameNetWork
{
    static readonly string HeartBeatKey = Protocol.GameWay.ToHeartId();

    // Refusals with a meaning of their own
    const int Maintenance = 5, FirstTokenError = 9001005, LastTokenError = 9001008;

    readonly HashSet<int> unanswered = [];

    public RequestNotes Notes { get; } = new();

    /// <summary>Requests that were sent and not answered yet. Opening a connection counts as one.</summary>
    public int Unanswered => IsOpen ? unanswered.Count : netStatus == NetStatus.Connecting ? 1 : 0;

    public bool IsUnanswered(int request) => IsOpen && unanswered.Contains(request);

    /// <summary>The server's time in Unix seconds as of the first heartbeat's answer; -1 before.</summary>
    public long playerLoginTime { get; private set; } = -1;

    /// <summary>
    /// Sends a frame, or lets it wait. Without a connection, heartbeats and sign-ins wait for the next connection, and
    /// everything else until the player is signed in.
    /// </summary>
    public void Send(SendBaseNetInfo frame)
    {
        var waiting = (frame.req_id, Json.Write(frame));
        if (State.isDebug) GameLog.Log(frame.proto_data is c2s_user_login ? "signing in by token" : waiting.Item2);
        Notes.Keep(frame);
        bool first = (frame.proto_mod, frame.proto_id)
            is (Protocol.GameWay.proto_mod, Protocol.GameWay.heart) or (Protocol.User.proto_mod, Protocol.User.login);
        if (IsOpen || first)
        {
            cacheReq.Enqueue(waiting);
            if (IsOpen) DoSend();
        }
        else cacheReqNotLogin.Enqueue(waiting);
    }

    public void ReSendCacheReq() => DoSend();

    /// <summary>Sends what has waited for the player to be signed in, after what is queued already.</summary>
    public void ReSendNotLoginCacheReq()
    {
        while (cacheReqNotLogin.TryDequeue(out var waiting)) cacheReq.Enqueue(waiting);
        DoSend();
    }

    /// <summary>Drops all waiting frames, before a new sign-in.</summary>
    public void ClearCacheReq()
    {
        cacheReq.Clear();
        cacheReqNotLogin.Clear();
        unanswered.Clear();
        Notes.RefuseAll();
        isInit = false;
    }

    void DoSend()
    {
        while (myWSocket != null && cacheReq.TryDequeue(out var frame))
            if (myWSocket.Send(frame.Text)) unanswered.Add(frame.Id);
            else Notes.Refuse(frame.Id);
    }

    void OnData(string text)
    {
        if (Parse(text) is not { } frame) return;
        unanswered.Remove(frame.ReqId ?? 0);
        if (frame.Key == HeartBeatKey)
        {
            if (playerLoginTime == -1 && frame.Data?["server_timestamp"] is JsonValue time) playerLoginTime = Json.Read<long>(time);
            Notes.Drop(frame.ReqId ?? 0);
        }
        else if (frame is { Error: 0, ReqId: { } id, Data: { } data })
        {
            data["reqId"] = id;
            Stage.Current.Guard(() => EventManager.Dispatch(frame.Key, data));
            Notes.Drop(id);
        }
        else Notes.Refuse(frame.ReqId ?? 0);
        if (frame.Error > 0) ShowRefusal(frame.Key, frame.Error);
    }

    readonly record struct Frame(string Key, int Error, int? ReqId, JsonObject? Data);

    /// <summary>Reads a frame; nothing if it isn't one.</summary>
    static Frame? Parse(string text)
    {
        try
        {
            var frame = JsonNode.Parse(text)!.AsObject();
            int Number(string key) => Json.Read<int>(frame[key]);
            return new Frame(Protocol.Key(Number("proto_mod"), Number("proto_id")), Number("error_code"),
                frame.ContainsKey("req_id") ? Number("req_id") : null, frame["proto_data"] as JsonObject);
        }
        catch (Exception error) when (error
            is JsonException or InvalidOperationException or ArgumentNullException or NullReferenceException)
        {
            LogHelp.LogWarningCom("the server sent a frame that can't be read: " + error.Message);
            return null;
        }
    }

    static void ShowRefusal(string key, int code)
    {
        if (code == Maintenance)
        {
            GameHelp.OpenNetworkErrorPanel(LoginStateType.Maintenance, isOnline: false);
            return;
        }
        bool token = code is >= FirstTokenError and <= LastTokenError;
        if (token) GameHelp.OpenNetworkErrorPanel(LoginStateType.Token, isOnline: false);
        var why = error_code.Get(code) is { } row ? Text(row.lang_id) : $"error_code:{code}";
        // A refused sign-in opens the error screen, where the player can try again. Anything else shows a tip; so does a bad
        // token, whose screen is open already.
        if (key == Protocol.User.ToLoginId() && !token) GameHelp.OpenNetworkErrorPanel(LoginStateType.None, isOnline: true, why);
        else GameHelp.ShowTip(why);
    }
}
