using System.Net.WebSockets;
using System.Text;
using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Server.Tests;

/// <summary>The smallest game that the server can talk to.</summary>
public sealed class Visitor : IAsyncDisposable
{
    /// <summary>Most requests have a record of their own, which says where they go.</summary>
    static readonly Dictionary<Type, (int Module, int Operation)> byBody = new(OperationsBy(handler => handler.Body))
    {
        [typeof(c2s_user_login)] = (Protocol.User.proto_mod, Protocol.User.login),
    };

    /// <summary>Empty requests are found by the record that answers them.</summary>
    static readonly Dictionary<Type, (int Module, int Operation)> byReply =
        new(OperationsBy(handler => handler.Body == null ? handler.Reply : null));

    readonly ClientWebSocket socket = new();
    readonly HashSet<string> checkedReplies = [];
    int last;

    public static async Task<Visitor> Connect(string address)
    {
        var visitor = new Visitor();
        await visitor.socket.ConnectAsync(new Uri(address), CancellationToken.None);
        return visitor;
    }

    public static async Task<Visitor> SignedIn(string address, string name = "tester")
    {
        var visitor = await Connect(address);
        var answer = await visitor.Ask(Protocol.User.proto_mod, Protocol.User.login, new SendLoginInfo(name));
        return answer.Code == 0 ? visitor : throw new InvalidOperationException($"sign-in refused: {answer.Code}");
    }

    /// <summary>Sends the request that this record answers.</summary>
    public async Task<T> Ask<T>()
    {
        var (module, operation) = byReply[typeof(T)];
        var answer = await Ask(module, operation);
        return answer.Code == 0
            ? answer.Read<T>() : throw new InvalidOperationException($"{typeof(T).Name} was refused: {(Refusal)answer.Code}");
    }

    /// <summary>Asks for all that a game is told after its sign-in, to see whether any of it has changed.</summary>
    public async Task<string> Everything()
    {
        var all = new StringBuilder();
        foreach (var (module, operation, body) in ServerBench.Burst)
            all.AppendLine((await Ask(module, operation, body)).Data.ToJsonString());
        return all.ToString();
    }

    public async Task<int> Diamonds() => (await Ask<NetRoleBaseInfo>()).diamond;

    public async Task<Answer> Ask(object request)
    {
        await Send(request);
        return await Hear();
    }

    public async Task<Answer> Ask(int module, int operation, object? body = null)
    {
        await Send(module, operation, body);
        return await Hear();
    }

    /// <summary>Sends a heartbeat, which lets the server push what has changed by itself.</summary>
    public Task<Answer> SendHeartbeat() => Ask(Protocol.GameWay.proto_mod, Protocol.GameWay.heart);

    /// <summary>Sends a developer's command.</summary>
    public Task<Answer> Command(string name, string arguments) => Ask(new ItemGmCmd(name, arguments));

    /// <summary>Sends without waiting.</summary>
    public Task Send(object request)
    {
        var (module, operation) = byBody[request.GetType()];
        return Send(module, operation, request);
    }

    public Task Send(int module, int operation, object? body = null) =>
        SendText(Json.Write(new SendBaseNetInfo(++last, module, operation, body ?? new EmptyRequest())));

    public Task SendText(string text) =>
        socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, true, CancellationToken.None);

    /// <summary>Receives everything up to the next reply.</summary>
    public async Task<Answer> Hear()
    {
        var pushes = new List<(int, int, JsonObject)>();
        while (true)
        {
            var frame = await Receive() ?? throw new EndOfStreamException("the server has closed the connection");
            var data = frame["proto_data"]!.AsObject();
            if ((int)frame["req_id"]! != 0) return Checked(new((int)frame["error_code"]!, data, pushes));
            pushes.Add(((int)frame["proto_mod"]!, (int)frame["proto_id"]!, data));
        }
    }

    /// <summary>
    /// Checks that the player was given what the reply says. A fight that is reported again gets the same reply, but pays only once.
    /// </summary>
    Answer Checked(Answer answer)
    {
        var reply = answer.Data;
        if ((reply["item_list"] ?? reply["reward_item_list"] ?? reply["fight_ret_obj"]?["item_list"]) is not JsonArray told
            || !checkedReplies.Add(reply.ToJsonString())) return answer;
        var given = answer.Pushed<ChangeNetBaseInfo>(Protocol.Item.proto_mod, Protocol.Item.proto_item_change_info)
            .SelectMany(push => push.change_item_list).Where(item => item.num > 0).ToLookup(item => item.id, item => item.num);
        foreach (var item in told.Where(item => item!["num"] != null).Select(item => Json.Read<itemInfo>(item!.AsObject())))
            if (given[item.id].Sum() is var got && got < item.num)
                throw new InvalidOperationException($"the player was told of {item.num} of {item.id}, but got {got}");
        return answer;
    }

    /// <summary>Receives the next frame; null if the server has closed the connection.</summary>
    public async Task<JsonNode?> Receive()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(120));
        var text = new MemoryStream();
        var part = new byte[64 << 10];
        try
        {
            while (true)
            {
                var read = await socket.ReceiveAsync(part, patience.Token);
                if (read.MessageType == WebSocketMessageType.Close) return null;
                text.Write(part, 0, read.Count);
                if (read.EndOfMessage) return JsonNode.Parse(text.ToArray());
            }
        }
        // A server that is killed during a send cancels the receiving.
        catch (Exception gone) when (gone is WebSocketException || gone is OperationCanceledException && !patience.IsCancellationRequested)
        {
            return null;
        }
    }

    public ValueTask DisposeAsync()
    {
        socket.Abort();
        socket.Dispose();
        return ValueTask.CompletedTask;
    }

    /// <summary>Finds the operation of a request by a record that only this request has.</summary>
    static IEnumerable<KeyValuePair<Type, (int Module, int Operation)>> OperationsBy(Func<Handler, Type?> record) =>
        from handler in Handler.All
        group (handler.Module, handler.Operation) by record(handler) into same
        where same.Key != null && same.Count() == 1
        select KeyValuePair.Create(same.Key, same.Single());
}
