using System.Net.Http.Json;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Starstack.Tables;
using Xunit;

namespace Starstack.Server.Tests;

public sealed class PlatformTests
{
    static readonly HttpClient http = new();
    int nonces;

    [Fact]
    public async Task A_released_game_finds_its_server_and_signs_in()
    {
        await using var running = await RunningServer.Start(settings => settings with { Developer = false });
        var stop = TestContext.Current.CancellationToken;
        var list = await (await http.PostAsJsonAsync(running.Server.BackOfficeAddress + "ApiOutside/GetServList",
            new { game_version = "1.2.2", app_channel = 1 }, stop)).Content.ReadFromJsonAsync<JsonObject>(stop);
        Assert.Equal(("1.2.2", running.Server.GameAddress),
            ((string)list!["data"]!["game_version"]!, (string)list["data"]!["list"]![0]!["serv_list"]![0]!["serv_url"]!));

        var (code, token) = await Enter(running, new() { ["uni_id"] = "device-1", ["open_id"] = "" });
        Assert.Equal(0, code);
        await using (var visitor = await Visitor.Connect(running.Server.GameAddress))
        {
            Assert.Equal(0, (await visitor.Ask(new c2s_user_login(1, token!, "1.2.2"))).Code);
            // Commands are for developers.
            Assert.Equal((int)Refusal.NotPossible, (await visitor.Command("add_item", $"{Goods.Gold}_1")).Code);
        }

        running.Clock.Move(31 * 24 * 3600);
        await using (var visitor = await Visitor.Connect(running.Server.GameAddress))
            Assert.Equal((int)Refusal.SignInExpired, (await visitor.Ask(new c2s_user_login(1, token!, "1.2.2"))).Code);
        Assert.DoesNotContain(running.Log, line => line.Contains(token!));
    }

    [Fact]
    public async Task Wrong_and_used_signatures_are_refused()
    {
        await using var running = await RunningServer.Start();
        JsonObject guest() => new() { ["uni_id"] = "device-1" };
        var good = Signature(running);
        Assert.Equal(0, (await Enter(running, guest(), good)).Code);
        string[] bad =
        [
            "", good, Signature(running).Replace("sign=", "sign=0"), Signature(running, secret: "guessed"), Signature(running, late: 3600),
            Signature(running).Replace(running.Settings.AppKey, "other"),
        ];
        foreach (var signature in bad) Assert.Equal((1, null), await Enter(running, guest(), signature));
    }

    /// <summary>A social account only opens with the token it was bound with, and leads to one player.</summary>
    [Fact]
    public async Task A_bound_account_leads_only_to_its_player()
    {
        await using var running = await RunningServer.Start();
        JsonObject social(string access) =>
            new() { ["uni_id"] = "device-2", ["open_id"] = "cat", ["bind_ch"] = 3, ["access_token"] = access, ["nick_name"] = "Cat" };
        var (_, guest) = await Enter(running, new() { ["uni_id"] = "device-1" });
        Assert.Equal(0, (int)(await Ask(running, "user/bindThirdPartyAccount", social("key"), Signature(running), guest)).Reply["code"]!);
        Assert.Equal(1,
            (int)(await Ask(running, "user/bindThirdPartyAccount", social("key"), Signature(running), "no token")).Reply["code"]!);

        Assert.Equal((1, null), await Enter(running, social("guessed")));
        var there = await Ask(running, "user/enterAppByAccount", social("key"), Signature(running));
        var here = await Ask(running, "user/enterAppByAccount", new() { ["uni_id"] = "device-1" }, Signature(running));
        Assert.Equal((long)here.Reply["data"]!["p_user_id"]!, (long)there.Reply["data"]!["p_user_id"]!);
        Assert.Equal("Cat",
            (string)(await Ask(running, "user/userThirdPartyInfo", [], Signature(running), guest)).Reply["data"]!["Google"]!["nick_name"]!);
    }

    /// <summary>A device's name is a small file that can get lost, and everything that its guest owns depends on it.</summary>
    [Fact]
    public async Task A_guest_on_a_renamed_device_is_known_by_token()
    {
        await using var running = await RunningServer.Start();
        var (guest, token) = await Come("device-1");
        var (member, membersToken) = await Come("device-2", account: "cat");
        var (other, _) = await Come("device-3");
        running.Clock.Move(31 * 24 * 3600); // too old to sign in with

        Assert.Equal(guest, (await Come("renamed", token)).Player);
        foreach (var device in new[] { "renamed", "device-1" }) Assert.Equal(guest, (await Come(device)).Player);

        // Devices that have a player keep it, and neither a guess nor the token of a player with an account opens anything.
        Assert.Equal(other, (await Come("device-3", token)).Player);
        var strangers = new[]
        {
            await Come("device-4", "guessed"), await Come("device-5", membersToken), await Come("device-6", account: "dog", token: token),
        };
        Assert.Equal(6, strangers.Select(stranger => stranger.Player).Concat([guest, member, other]).Distinct().Count());
        Assert.Equal(member, (await Come("device-2", account: "cat")).Player);

        async Task<(long Player, string? Token)> Come(string device, string? token = "", string account = "")
        {
            var (reply, fresh) = await Ask(running, "user/enterAppByAccount",
                new() { ["uni_id"] = device, ["open_id"] = account, ["bind_ch"] = 3, ["access_token"] = account, ["token"] = token },
                Signature(running));
            return ((long)reply["data"]!["p_user_id"]!, fresh);
        }
    }

    [Fact]
    public async Task The_last_account_stays_bound()
    {
        await using var running = await RunningServer.Start();
        JsonObject social(int channel) =>
            new() { ["uni_id"] = "device", ["open_id"] = "cat", ["bind_ch"] = channel, ["access_token"] = "key" };
        var (_, token) = await Enter(running, social(1));
        async Task<int> Code(string what, int channel) =>
            (int)(await Ask(running, $"user/{what}ThirdPartyAccount", social(channel), Signature(running), token)).Reply["code"]!;
        Assert.Equal(1, await Code("unBind", 1));
        Assert.Equal(0, await Code("bind", 3));
        Assert.Equal(0, await Code("unBind", 1));
        Assert.Equal(1, await Code("unBind", 3));
    }

    /// <summary>Even if the buyer has left meanwhile, and however often the store reports it.</summary>
    [Fact]
    public async Task A_paid_order_is_credited_once_and_to_its_buyer()
    {
        const int sixty = 101001, starterPack = 104001;
        await using var running = await RunningServer.Start();
        var (_, token) = await Enter(running, new() { ["uni_id"] = "device-1" });
        var (_, stranger) = await Enter(running, new() { ["uni_id"] = "device-2" });
        var visitor = await Come();
        int before = await visitor.Diamonds();
        long order = await Order(sixty), unpaid = await Order(sixty);
        Assert.NotEqual(order, unpaid);
        await visitor.DisposeAsync();
        await running.Restart();

        Assert.Equal(1, await Pay(order, "diamonds.2", token));
        Assert.Equal(1, await Pay(order, "diamonds.1", stranger));
        Assert.Equal(1, await Pay(order + 5, "diamonds.1", token));
        Assert.Equal(0, await Pay(order, "diamonds.1", token));
        visitor = await Come();
        Assert.Equal(0, await Pay(order, "diamonds.1", token));
        Assert.Equal(before + 120, await visitor.Diamonds());

        // The player is here, and told at once, though the game has been open for a month. The first-time bonus is gone.
        running.Clock.Move(31 * 24 * 3600);
        Assert.Equal(0, await Pay(unpaid, "diamonds.1", token));
        var next = await visitor.Ask(1003, 1010);
        Assert.Equal(60, next.Pushed<ChangeNetBaseInfo>(9004, 1510).Single(push => push.source == 6060001).change_item_list.Single().num);
        Assert.Equal(2, next.Pushed<RechargeShopObjInfo>(6060, 1510).Single().goods_obj.buyed_times);

        // Players can't own two starter packs: those who paid for both get diamonds for the second.
        long[] packs = [await Order(starterPack), await Order(starterPack)];
        foreach (long pack in packs) Assert.Equal(0, await Pay(pack, "diamonds.1", token));
        Assert.Equal(before + 120 + 60 + 60, await visitor.Diamonds());
        Assert.Equal(0, (await visitor.Ask(new SendNewbieGiftCollect(1))).Code);
        await visitor.DisposeAsync();

        async Task<Visitor> Come()
        {
            var come = await Visitor.Connect(running.Server.GameAddress);
            Assert.Equal(0, (await come.Ask(new c2s_user_login(1, token!, "1.2.2"))).Code);
            return come;
        }

        async Task<long> Order(int goods) =>
            (await visitor.Ask(new c2s_rechage_new_order_id(goods, 0))).Read<s2c_rechage_new_order_id>().order_id;
        async Task<int> Pay(long id, string product, string? buyer) => (int)(await Ask(running, "order/oauthCallBack",
            new() { ["id"] = id, ["package_name"] = running.Settings.PackageName, ["product_id"] = product },
            Signature(running), buyer)).Reply["code"]!;
    }

    async Task<(int Code, string? Token)> Enter(RunningServer running, JsonObject body, string? signature = null)
    {
        var (reply, token) = await Ask(running, "user/enterAppByAccount", body, signature ?? Signature(running));
        return ((int)reply["code"]!, token);
    }

    static async Task<(JsonNode Reply, string? Token)> Ask(RunningServer running, string path, JsonObject body,
        string signature, string? token = null)
    {
        var request = new HttpRequestMessage(HttpMethod.Post, running.Server.PlatformAddress + path) { Content = JsonContent.Create(body) };
        request.Headers.TryAddWithoutValidation("Authorization", signature);
        request.Headers.TryAddWithoutValidation("Token", token);
        var response = await http.SendAsync(request);
        return (JsonNode.Parse(await response.Content.ReadAsStringAsync())!,
            response.Headers.TryGetValues("Token", out var tokens) ? tokens.Single() : null);
    }

    string Signature(RunningServer running, string? secret = null, int late = 0)
    {
        var text = $"?time={running.Clock.Time.ToUnixTimeSeconds() - late}&app_key={running.Settings.AppKey}&nonce=ABCDEFGHI{(char)('J' + nonces++)}";
        return $"{text}&sign={Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text + (secret ?? running.Settings.AppSecret))))}";
    }
}
