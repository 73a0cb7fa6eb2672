using System.Collections;
using System.Net;
using System.Net.Sockets;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Starstack.Engine;
using Starstack.Server;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>The connection to the game server: what it sends when, and what happens when it breaks.</summary>
public sealed class ConnectionTests : IDisposable
{
    readonly Peer peer = new();
    readonly GameStage game = new();

    /// <summary>How long the game waited after each loss before it tried again.</summary>
    readonly List<double> waits = [];

    public ConnectionTests()
    {
        State.currentServerUrl = peer.GameAddress;
        State.isRelease = false;
        State.SetAccountName("cat");
        TableSet.Current.Load<error_code>();
        TableSet.Current.Load<language>();
        double lost = 0;
        EventName.Connected.Hear(status =>
        {
            if (status is NetStatus.close) lost = game.Stage.Clock.RealTime;
            if (status is NetStatus.Connecting && lost > 0) waits.Add(game.Stage.Clock.RealTime - lost);
        });
    }

    static GameNetWork Link => GameNetWork.instance;
    static bool Shows(ScreenName pannel) => GameUIManager.isVisible(pannel);
    static bool Errs => Shows(UIModule.NetworkErrorPanel);

    public void Dispose()
    {
        Link.Dispose();
        game.Dispose();
        peer.Dispose();
    }

    void Connect(long role = 7)
    {
        PlayerManager.instance.OnInit();
        Link.Connect();
        game.Until(() => Link.GetNetStatus() == NetStatus.Connected);
        PlayerManager.instance.SelfPlayer.SetPlayerInfo(new NetPlayerInfo { role_id = role });
    }

    const string HeartBeat = "9000/1010";

    IEnumerable<string> Everything => peer.Frames.Select(frame => $"{frame["proto_mod"]}/{frame["proto_id"]}");
    IEnumerable<string> Heard => Everything.Where(frame => frame != HeartBeat);

    [Fact]
    public void A_lost_server_is_tried_six_times_ever_slower_and_then_the_player_decides()
    {
        Connect();
        peer.Close();
        game.Until(() => waits.Count == 1);
        Assert.True(Shows(UIModule.NetConnectPanel));
        game.Until(() => Errs);
        game.Run(1);
        Assert.False(Shows(UIModule.NetConnectPanel));
        // The game stands still until the player has decided.
        Assert.True(game.Stage.Clock.Holds.Any);
        Assert.Equal([0.1, 0.4, 0.7, 1, 1.3, 1.6], waits.Select(wait => Math.Round(wait, 1)));

        peer.Open();
        game.Tap(GameUIManager.GetBasePannel(UIModule.NetworkErrorPanel)!.pannelNode.Find("btnParent/connect/btnConnect")!);
        game.Until(() => Heard.Contains("9001/1010"));
        Assert.Equal(["9001/1010"], Heard);
        Assert.Equal("cat", (string?)peer.Frames.Last(frame => (int)frame["proto_mod"]! == 9001)["proto_data"]!["account"]);
        Assert.False(Errs || game.Stage.Clock.Holds.Any);
        Assert.True(State.isConnectAgain);

    }

    /// <summary>Tries and the waits between them count from the last open connection.</summary>
    [Fact]
    public void Each_lost_connection_is_retried_as_quickly_as_the_first()
    {
        Connect();
        for (int losses = 1; losses <= 8; losses++)
        {
            peer.Drop();
            game.Until(() => Errs || waits.Count == losses && Link.GetNetStatus() == NetStatus.Connected);
            Assert.False(Errs);
        }
        Assert.All(waits, wait => Assert.Equal(0.1, wait, 0.035));
    }

    [Theory]
    [InlineData(0, false, 0.1)]
    [InlineData(7, true, 0.06)]
    public void Reconnect_before_sign_in_or_after_a_pause_is_silent(long role, bool paused, double delay)
    {
        Connect(role);
        Link.isApplicationPause = paused;
        peer.Drop();
        game.Until(() => waits.Count == 1);
        Assert.Equal(delay, waits[0], 0.035);
        Assert.False(Shows(UIModule.NetConnectPanel));
        Assert.False(Link.isApplicationPause);
    }

    /// <summary>What the server last said about the player decides whether a new connection signs in.</summary>
    [Theory]
    [InlineData(LoginStateType.None, "9001/1010", false)]
    [InlineData(LoginStateType.Maintenance, "", true)]
    [InlineData(LoginStateType.Kicked, "", true)]
    [InlineData(LoginStateType.ForceLogout, "", true)]
    public void A_new_connection_signs_in_unless_the_server_has_said_otherwise(LoginStateType gate, string sent, bool error)
    {
        Connect();
        if (gate != LoginStateType.None) peer.Say(9000, 1510, $$"""{"type":{{(int)gate}}}""");
        game.Until(() => State.gateState == gate);
        peer.Drop();
        game.Until(() => waits.Count == 1);
        game.Until(() => Link.GetNetStatus() == NetStatus.Connected);
        // Waits for the expected request, however busy the machine is.
        if (sent.Length > 0) game.Until(() => Heard.Any());
        Thread.Sleep(50);
        Assert.Equal((sent, error), (string.Concat(Heard), Errs));
    }

    /// <summary>The connection breaks while the platform is still being asked who plays.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Connection_lost_before_sign_in_signs_in_only_once(bool knownInTime)
    {
        State.isRelease = true;
        Connect(role: 0);
        peer.Drop();
        game.Until(() => Link.GetNetStatus() == NetStatus.close);
        if (knownInTime) PlatformAnswers();
        game.Until(() => Link.GetNetStatus() == NetStatus.Connected);
        if (!knownInTime) PlatformAnswers();
        game.Until(() => Heard.Any());
        Thread.Sleep(50);
        Assert.Equal(["token"], peer.Frames.Select(frame => (string?)frame["proto_data"]!["login_code"]).Where(code => code != null));

        static void PlatformAnswers()
        {
            SDKParamTool.Current.OperatorToken = "token";
            Net.SignIn();
        }
    }

    /// <summary>The advert ends while the game waits for its next try to connect.</summary>
    [Fact]
    public void Ending_an_advert_reconnects_once()
    {
        Connect();
        peer.Drop();
        game.Until(() => Link.GetNetStatus() == NetStatus.close);
        Link.AdReconnect();
        game.Until(() => Heard.Any());
        game.Run(0.5);
        Assert.Single(waits);
        Assert.Equal(NetStatus.Connected, Link.GetNetStatus());
    }

    [Fact]
    public void A_banned_player_is_not_connected_again()
    {
        Connect();
        State.gateState = LoginStateType.Banned;
        peer.Drop();
        game.Until(() => Link.GetNetStatus() == NetStatus.close);
        game.Run(5);
        Assert.Empty(waits);
    }

    [Fact]
    public void Requests_without_a_connection_wait_for_the_sign_in()
    {
        PlayerManager.instance.OnInit();
        Net.SendRoleLvUp();
        Net.SignIn();
        Net.SendHeroLvUp(1101);
        Link.Connect();
        game.Until(() => Heard.Any());
        game.Run(0.5);
        Assert.Equal(["9001/1010"], Heard);

        ConfigManager.instance.OnInit();
        peer.Say(9001, 1010, """{"role_id":7,"server_timestamp":1}""", id: 2);
        game.Until(() => Heard.Contains("1010/1020"));
        Assert.Equal(["1003/1020", "1010/1020"], Heard.TakeLast(2));
        Assert.Equal([1, 3], peer.Frames.Select(frame => (int)frame["req_id"]!).Where(id => id is 1 or 3));
    }

    /// <summary>The next one to sign in may be another player.</summary>
    [Fact]
    public void Waiting_requests_are_dropped_at_sign_out()
    {
        PlayerManager.instance.OnInit();
        ConfigManager.instance.OnInit();
        Net.SendRoleLvUp();
        Link.ClearCacheReq();
        Net.SignIn();
        Link.Connect();
        game.Until(() => Heard.Any());
        peer.Say(9001, 1010, """{"role_id":7,"server_timestamp":1}""", id: 2);
        game.Until(() => Heard.Contains("1003/1010"));
        Net.SendHeroLvUp(1101);
        game.Until(() => Heard.Contains("1010/1020"));
        Assert.DoesNotContain("1003/1020", Heard);
    }

    [Theory]
    [InlineData(9001006, LoginStateType.Token, true)]
    [InlineData(5, LoginStateType.Maintenance, false)]
    [InlineData(42, LoginStateType.None, true)]
    [InlineData(-1, LoginStateType.None, false)]
    public void Refusals_say_why(int code, LoginStateType screen, bool tip)
    {
        Connect();
        Net.SendHeroLvUp(1101);
        peer.Say(1010, 1020, id: 1, error: code);
        game.Until(() => !Link.Notes.Pending<Hero_lv_up>().Any());
        game.Run(0.2);
        var texts = game.Stage.Root.Descendants().Select(node => node.Get<Label>()?.Text).ToList();
        Assert.Equal(screen != LoginStateType.None, Errs);
        if (Errs) Assert.Contains(Text(screen == LoginStateType.Token ? error_code.Get(9001008)!.lang_id : 1039), texts);
        Assert.Equal(tip, texts.Contains(error_code.Get(code) is { } row ? Text(row.lang_id) : $"error_code:{code}"));
    }

    /// <summary>There is nothing behind the start screen, so a tip that goes away would leave the player there forever.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Failed_sign_in_says_why_and_can_be_retried(bool refused)
    {
        Connect(role: 0);
        LoginManger.instance.OnInit();
        // While signing in again from within the game, nothing else can be pressed.
        GameHelp.OpenNetConnectPanel();
        Net.SignIn();
        game.Until(() => Heard.Any());
        if (refused) peer.Say(9001, 1010, id: 1, error: 1);
        var (screen, button) = refused
            ? (UIModule.NetworkErrorPanel, "btnParent/loginAgain/btnLoginAgain") : (UIModule.LoginFailedPanel, "root/sureBtn");
        game.Until(() => Shows(screen));
        var node = GameUIManager.GetBasePannel(screen)!.pannelNode;
        if (refused) Assert.Equal(Text(error_code.Get(1)!.lang_id), node.TextAt("txtTip"));
        game.Run(1);
        game.Tap(node.Find(button)!);
        game.Until(() => Shows(UIModule.LoadingPannel));
        Assert.False(Shows(screen));
    }

    /// <summary>
    /// The start screen alone has no way out, so each try that hangs has to open the window in which players can try again.
    /// </summary>
    [Fact]
    public void Signing_in_again_can_be_tried_as_often_as_it_takes()
    {
        using var hanging = new TcpListener(IPAddress.Loopback, 0);
        hanging.Start();
        State.backstageExtranetURL = State.backstageExtranetDevURL = OperatorRequestManager.instance.BaseAddress =
            $"http://{hanging.LocalEndpoint}/";
        State.isRelease = true;
        for (int i = 0; i < 4; i++)
        {
            SignInCourse.BeginAnew();
            game.Run(4);
            Assert.False(Shows(UIModule.LoginFailedPanel));
            game.Until(() => Shows(UIModule.LoginFailedPanel));
        }
    }

    [Fact]
    public void Only_whole_answers_reach_their_listeners()
    {
        var heard = new List<string>();
        EventManager.AddListener("30301020", data => heard.Add(((JsonObject)data!).ToJsonString()));
        EventManager.AddListener("90001010", _ => heard.Add("heartbeat"));
        Connect();
        string[] frames =
        [
            "no JSON", "[]", """{"proto_mod":3030,"proto_id":1020,"proto_data":{}}""",
            """{"proto_mod":3030,"proto_id":1020,"error_code":0,"proto_data":{}}""",
            """{"req_id":1,"proto_mod":3030,"proto_id":1020,"error_code":0,"proto_data":[]}""",
            """{"req_id":1,"proto_mod":9000,"proto_id":1010,"error_code":0,"proto_data":{"server_timestamp":12}}""",
            """{"req_id":1,"proto_mod":9000,"proto_id":1010,"error_code":0,"proto_data":{"server_timestamp":13}}""",
            """{"proto_data":{"num":2},"req_id":17,"error_code":0,"proto_mod":"3030","proto_id":"1020"}""",
        ];
        foreach (var frame in frames) peer.Say(frame);
        game.Until(() => heard.Count > 0);
        Assert.Equal(["""{"num":2,"reqId":17}"""], heard);
        Assert.Equal(12, Link.playerLoginTime);
        Assert.Equal(NetStatus.Connected, Link.GetNetStatus());
    }

    /// <summary>Code waiting for an answer has to hear that none will come, or its button stays dead.</summary>
    [Theory]
    [InlineData("refused")]
    [InlineData("unreadable")]
    [InlineData("lost")]
    [InlineData("left")]
    public void Senders_are_told_when_a_request_fails(string end)
    {
        List<string> heard = [];
        Answers.Refused<Hero_lv_up>(asked => heard.Add($"hero {asked.hero_id}"));
        Answers.Refused(Protocol.Role.ToRoleLvUpId(), () => heard.Add("role"));
        Connect();
        Net.SendHeroLvUp(1101);
        Net.SendRoleLvUp();
        if (end == "refused") peer.Say(1010, 1020, id: 1, error: 42);
        if (end == "unreadable") peer.Say(1010, 1020, "[]", id: 1);
        if (end is "refused" or "unreadable") peer.Say(1003, 1020, id: 2, error: -1);
        if (end == "lost") peer.Drop();
        if (end == "left") GameHelp.OnLoginAgain();
        game.Until(() => heard.Count >= 2);
        game.Run(1);
        Assert.Equal(["hero 1101", "role"], heard);
    }

    [Fact]
    public void The_heartbeat_beats_while_there_is_a_connection()
    {
        Connect();
        game.Run(10.5);
        game.Until(() => Everything.Count() >= 2);
        Assert.All(Everything, frame => Assert.Equal(HeartBeat, frame));
    }

    /// <summary>Each request of the game has a handler on the server, and holds all that the handler reads.</summary>
    [Fact]
    public void Every_request_of_the_game_has_its_answer()
    {
        Connect();
        foreach (object sender in (object[])[Net, new PvpNet()])
            foreach (var send in sender.GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly))
                if (send.Name.StartsWith('S') && send.Name is not (nameof(GameNetLogic.SendToServer) or nameof(GameNetLogic.SignIn))
                    && !send.Name.EndsWith("Login"))
                    send.Invoke(sender, [.. send.GetParameters().Select(parameter => Least(parameter.ParameterType))]);
        int last = Net.SendToServer(new EmptyRequest(), Protocol.Role.proto_mod, Protocol.Role.proto_roleInfo);
        game.Until(() => peer.Frames.Exists(frame => (int)frame["req_id"]! == last));
        var asked =
            peer.Frames.Where(frame => (int)frame["proto_mod"]! is not (Protocol.User.proto_mod or Protocol.GameWay.proto_mod)).ToList();
        Assert.True(asked.Count > 100);
        Assert.All(asked, frame =>
        {
            var handler = Handler.Find((int)frame["proto_mod"]!, (int)frame["proto_id"]!);
            Assert.NotNull(handler);
            var read = handler.Body?.GetConstructors()[0].GetParameters().Select(part => part.Name!) ?? [];
            Assert.Subset(frame["proto_data"]!.AsObject().Select(field => field.Key).ToHashSet(), read.ToHashSet());
        });

        // Lists get one entry, since some senders read the first.
        static object? Least(Type type)
        {
            if (type == typeof(string)) return "";
            if (type.IsSubclassOf(typeof(Delegate))) return null;
            if (type.IsInterface) return Array.CreateInstance(type.GetGenericArguments()[0], 1);
            var least = type.IsValueType || type.GetConstructor([]) != null
                ? Activator.CreateInstance(type) : RuntimeHelpers.GetUninitializedObject(type);
            if (least is IList list) list.Add(Least(type.GetGenericArguments()[0]));
            return least;
        }
    }
}
