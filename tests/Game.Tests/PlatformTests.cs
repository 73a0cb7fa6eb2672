using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using Starstack.Tables;
using Xunit;

namespace Starstack.Game.Tests;

/// <summary>What a player's build does with the back-office, the platform and the phone.</summary>
public sealed class PlatformTests : IDisposable
{
    const string Secret = "0123456789abcdefghijklmnopqrstuv";

    /// <summary>A phone that does nothing by itself and remembers what it was asked.</summary>
    sealed class Phone : IHostLayer
    {
        public List<string> Calls { get; } = [];

        public object? Call(string method, params object[] arguments)
        {
            Calls.Add(method);
            return method == "getauthCallBack" ? "store-token&&&:trade-1" : null;
        }
    }

    readonly Peer peer = new();
    readonly GameStage game = new();
    readonly Phone phone = new();
    readonly List<string> told = [], log = [];

    public PlatformTests()
    {
        game.Stage.Log.Written += (text, _, _) => log.Add(text);
        (State.isRelease, State.isDebug, State.isDebugLog) = (true, true, true);
        State.backstageExtranetURL = State.backstageExtranetDevURL = OperatorRequestManager.instance.BaseAddress = peer.WebAddress;
        State.extranetDevServerUrl = "ws://127.0.0.1:1/development";
        SDKGatherCustom.Host = phone;
        SDKParamTool.Current.AppSecret = Secret;
        PlayerManager.instance.OnInit();
        TableSet.Current.Load<recharge_price>();
        foreach (var name in (GameEvent[])
        [
            EventName.SDKVersionMatch, EventName.SDKVersionNotMatch, EventName.LoginAccountFailure, EventName.SdkLoginSucceed,
        ])
            name.Hear(() => told.Add(name));
    }

    public void Dispose()
    {
        GameNetWork.instance.Dispose();
        game.Dispose();
        peer.Dispose();
    }

    string ServerList(string version, int server = 7, string? address = null) =>
        $$$"""{"err_code":0,"data":{"game_version":"{{{version}}}","list":[{"serv_list":[{"serv_id":{{{server}}},"serv_url":"{{{address ?? peer.GameAddress}}}"}]}]}}""";

    [Theory]
    [InlineData("1.2.2", 7, true, nameof(EventName.SDKVersionMatch))]
    [InlineData("1.2.5", 7, true, "")]
    [InlineData("1.3.0", 7, true, nameof(EventName.SDKVersionNotMatch))]
    [InlineData("1.2", 7, true, nameof(EventName.SDKVersionNotMatch))]
    [InlineData("1.3.0", 16380, true, "")]
    [InlineData("1.3.0", 7, false, "")]
    public void The_game_compares_its_version_and_uses_the_first_server(string version, int server, bool release, string expected)
    {
        State.isNetRelease = release;
        peer.Answer = post => post.Path == "GetServList" ? ServerList(version, server) : "{}";
        VersionManager.instance.CheckVersion();
        game.Until(() => State.currentServerUrl.Length > 0);
        Assert.Equal(expected, string.Concat(told));
        Assert.Equal(release ? peer.GameAddress : State.extranetDevServerUrl, State.currentServerUrl);
    }

    [Theory]
    [InlineData(null)]
    [InlineData("""{"err_code":1}""")]
    [InlineData("""{"err_code":0,"data":{"game_version":"1.2.2","list":[]}}""")]
    [InlineData("""{"err_code":0,"data":{"game_version":"1.2.2","list":null}}""")]
    [InlineData("""{"err_code":0,"data":{"game_version":"1.2.x","list":[{"serv_list":[{"serv_id":7,"serv_url":"ws://x"}]}]}}""")]
    public void Without_a_server_list_the_player_is_told_and_can_try_again(string? answer)
    {
        peer.Answer = _ => answer;
        VersionManager.instance.CheckVersion();
        game.Until(() => told.Count > 0);
        Assert.Equal([EventName.LoginAccountFailure], told);
        Assert.Equal(6, peer.Posts("GetServList").Count);

        State.isNetRelease = true;
        peer.Answer = _ => ServerList("1.2.2");
        VersionManager.instance.OnPlatformFinish();
        game.Until(() => peer.Frames.Count > 0);
        Assert.Equal("1.2.2", (string?)peer.Frames[0]["proto_data"]!["game_version"]);
    }

    [Fact]
    public void The_platform_token_is_kept_for_the_next_sign_in_and_never_logged()
    {
        int failures = 3;
        peer.Answer = post =>
            post.Path != "enterAppByAccount" ? "{}"
            : failures-- > 0 ? null
            : "{\"code\":0,\"data\":{\"p_user_id\":\"9\",\"uni_id\":\"u\"}}\n\ntoken-1";
        HostMessages.Receive("OnAndroidMessageToken", "social-1&&&:cat&&&:3&&&:Cat");
        game.Until(() => told.Count > 0);
        Assert.Equal([EventName.SdkLoginSucceed], told);
        Assert.Equal((9, "token-1"), (SDKParamTool.Current.OperatorUserId, SDKParamTool.OperatorToken));

        OperatorRequestManager.instance.SendEnterApp();
        Net.SignIn();
        game.Until(() => told.Count > 1);
        var entries = peer.Posts("enterAppByAccount");
        Assert.Equal(["", "", "", "", "token-1"], entries.Select(post => (string?)post.Body!["token"]));
        Assert.All(entries, post => Assert.Null(post.Token));
        Assert.Equal(5, entries.Select(post => post.Authorization).Distinct().Count());
        foreach (var post in entries)
        {
            var parts = Regex.Match(post.Authorization!, @"^(\?time=\d+&app_key=&nonce=([A-Z]{10}))&sign=([0-9a-f]{32})$");
            Assert.Equal(10, parts.Groups[2].Value.Distinct().Count());
            Assert.Equal(SDKParamTool.ComputeMD5(parts.Groups[1].Value + Secret), parts.Groups[3].Value);
        }

        // A refusal is final, and the token is now worthless.
        peer.Answer = _ => """{"code":1}""";
        OperatorRequestManager.instance.SendEnterApp();
        game.Until(() => told.Count > 2);
        Assert.Equal(EventName.LoginAccountFailure, told[2]);
        Assert.Equal(6, peer.Posts("enterAppByAccount").Count);
        Assert.Equal(("", ""), (game.Stage.Preferences.GetSecret(OperatorRequestManager.loginKey), SDKParamTool.OperatorToken));

        var reports = peer.Posts("SaveError").Select(post => post.Body!.ToJsonString());
        Assert.DoesNotContain(log.Concat(reports), line => Regex.IsMatch(line, $"token-1|social-1|{Secret}|sign="));
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{}")]
    [InlineData("""{"data":{}}""")]
    public void A_silent_platform_is_asked_four_times_and_counts_as_a_refusal(string? answer)
    {
        peer.Answer = _ => answer;
        HostMessages.Receive("OnAndroidMessageToken", "too&&&:short");
        Assert.Empty(peer.Posts("enterAppByAccount"));
        HostMessages.Receive("OnAndroidMessageToken", "&&&:&&&:0");
        game.Until(() => told.Count > 0);
        Assert.Equal([EventName.LoginAccountFailure], told);
        Assert.Equal(4, peer.Posts("enterAppByAccount").Count);

        HostMessages.Receive("OnAndroidMessageTokenBinding", "key&&&:other&&&:1");
        game.Until(() => GameHttpManager.Instance.UnderWay == 0);
        Assert.False(SDKManager.Instance.isBinding);
    }

    [Fact]
    public void Linking_accounts_never_changes_the_one_that_signs_in()
    {
        peer.Answer = _ => """{"code":0}""";
        HostMessages.Receive("OnAndroidMessageToken", "key-1&&&:own&&&:3");
        HostMessages.Receive("OnAndroidMessageTokenBinding", "key-2&&&:other&&&:1");
        OperatorRequestManager.instance.SendUnBindThirdPartyAccount(SignInChannels.Google, "own");
        OperatorRequestManager.instance.SendUnBindThirdPartyAccount(SignInChannels.Facebook, "other");
        OperatorRequestManager.instance.SendEnterApp();
        game.Until(() => GameHttpManager.Instance.UnderWay == 0);
        string[] Accounts(string path) => [.. peer.Posts(path).Select(post => (string)post.Body!["open_id"]!)];
        Assert.Equal(["own", "own"], Accounts("enterAppByAccount"));
        Assert.Equal(["other"], Accounts("bindThirdPartyAccount"));
        Assert.Equal(["other"], Accounts("unBindThirdPartyAccount"));
    }

    [Fact]
    public void A_paid_purchase_is_reported_until_the_platform_has_confirmed_it()
    {
        SDKParamTool.Current.Orders.Add((31, "diamonds.2"));
        Player.SetPlayerInfo(new NetPlayerInfo { role_id = 7 });
        HostMessages.Receive("OnAndroidMessageAddOrder", "unknown&&&:1&&&:1&&&:USD&&&:1");
        HostMessages.Receive("OnAndroidMessageAddOrder", "diamonds.2&&&:4999999&&&:US$4.99&&&:USD&&&:1");
        Assert.True(GameUIManager.isVisible(UIModule.WaitPanel));
        game.Until(() => !GameUIManager.isVisible(UIModule.WaitPanel));
        Assert.Contains(log, text => text.Contains("failed to answer order/addOrder"));
        Assert.Contains("order/addOrder", LogManager.FindLog("POST 请求出错"));
        var order = peer.Posts("addOrder").Single().Body!;
        Assert.Equal((500, 499, "US$", 31),
            ((int)order["amount"]!, (int)order["loc_amount"]!, (string?)order["cur_symbol"], (int)order["id"]!));
        Assert.Empty(peer.Posts("oauthCallBack"));

        // Only the buyer's sign-ins report the purchase again, until it is confirmed: a refusal may be temporary, and {} says nothing.
        var refusals = new Queue<string>(["""{"code":1}""", "{}"]);
        peer.Answer = post => post.Path == "addOrder" ? """{"code":0,"data":{"order_id":1}}"""
            : post.Path == "oauthCallBack" && refusals.TryDequeue(out var refusal) ? refusal : """{"code":0}""";
        foreach (long role in new[] { 8L, 7, 7, 7, 7 })
        {
            Player.SetPlayerInfo(new NetPlayerInfo { role_id = role });
            game.Until(() => GameHttpManager.Instance.UnderWay == 0);
        }
        Assert.Equal((4, 3), (peer.Posts("addOrder").Count, peer.Posts("oauthCallBack").Count));
        var proof = peer.Posts("oauthCallBack")[^1].Body!;
        Assert.Equal(("trade-1", "store-token", "google", 31),
            ((string?)proof["trade_id"], (string?)proof["purchase_token"], (string?)proof["pay_type"], (int)proof["id"]!));
    }

    [Fact]
    public void A_purchase_that_failed_in_the_store_is_only_reported()
    {
        peer.Answer = _ => """{"code":0,"data":{"order_id":1}}""";
        HostMessages.Receive("OnAndroidMessageAddOrder", "diamonds.2&&&:4990000&&&:US$4.99&&&:USD&&&:0");
        game.Until(() => GameHttpManager.Instance.UnderWay == 0);
        Assert.False(GameUIManager.isVisible(UIModule.WaitPanel));
        Assert.Single(peer.Posts("addOrder"));
        Assert.Empty(peer.Posts("oauthCallBack"));
    }

    [Fact]
    public void An_advert_is_rewarded_once_and_reported_with_its_place()
    {
        int rewards = 0;
        SDKManager.Instance.ShowAd(ADPalcementType.PowerBuy, _ => rewards++);
        Assert.Contains("showRewardedAd", phone.Calls);
        HostMessages.Receive("OnAndroidMessageAdUpdate", "unit&&&:0.5&&&:exact");
        HostMessages.Receive("OnAndroidMessageAdUpdate", "unit&&&:0.5&&&:exact");
        HostMessages.Receive("AdCallBackEvent", "unit&&&:5");
        ServerRequest.instance.OnAddEvent();
        HostMessages.Receive("AdCallBackEvent", "unit&&&:5&&&:1&&&:100.5");
        HostMessages.Receive("AdCallBackEvent", "unit&&&:5&&&:2&&&:130.5");
        game.Until(() => GameHttpManager.Instance.UnderWay == 0);
        Assert.Equal(1, rewards);
        Assert.Equal([5, 0], peer.Posts("addEvent")
            .Select(post => (int)JsonNode.Parse((string)post.Body!["event_params"]!)!["palcement"]!).OrderDescending());
        Assert.Equal([("100.5", "0", 0), ("100.5", "130.5", 1)],
            peer.Posts("AdLog")
                .Select(post => ((string)post.Body!["exp_time"]!, (string)post.Body["end_time"]!, (int)post.Body["reward"]!)).Order());
    }
}
