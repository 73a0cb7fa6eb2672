using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Starstack.Tables;

namespace Starstack.Server;

/// <summary>
/// The operator's platform: sign-in, accounts that lead to the same player, orders, events. Every request must carry a
/// fresh signature, and all but the sign-in their player's token.
/// </summary>
sealed class Platform(ServerSettings settings, World world)
{
    const int Fine = 0, Refused = 1;
    const long TokenSeconds = 30 * 24 * 3600, SignatureSeconds = 600;

    readonly Dictionary<string, long> seen = [];

    /// <param name="body">The fields of the body, or of the address.</param>
    /// <param name="token">Returned to the game in the header of that name.</param>
    public JsonNode? Answer(string path, JsonObject body, string authorization, string playerToken, out string? token)
    {
        token = null;
        if (!IsSigned(authorization))
        {
            settings.Log("refused a game whose signature is wrong: with another save folder, it needs the server's STARSTACK_SECRET");
            return Reply(Refused);
        }
        if (path == "user/enterAppByAccount") return Enter(body, out token);
        if (world.PlayerOfToken(playerToken) is not { } player) return Reply(Refused);
        switch (path)
        {
            case "user/updateUserInfo" or "event/addEvent" or "order/getOrder":
                return Reply(Fine);
            case "order/addOrder":
                return Reply(Fine, new { order_id = Number(body, "id") });
            case "order/oauthCallBack":
                bool settled = Text(body, "package_name") == settings.PackageName
                    && world.DoFor(player, buyer => buyer.Get<Shops>().Settle(Number(body, "id"), Text(body, "product_id")));
                return Reply(settled ? Fine : Refused);
            case "user/bindThirdPartyAccount":
                bool bound = Text(body, "open_id") != "" && world.AskStore(store =>
                    store.Bind(Social(body), player, Text(body, "access_token"), Text(body, "nick_name")));
                return Reply(bound ? Fine : Refused);
            case "user/unBindThirdPartyAccount":
                return Reply(world.AskStore(store => store.Unbind(Social(body), player)) ? Fine : Refused);
            case "user/userThirdPartyInfo":
                return Reply(Fine, Bindings(player));
            default:
                return null;
        }
    }

    /// <summary>
    /// Signs a player in: guests by their device or last token, others by their social account and the token that it was first
    /// used with.
    /// </summary>
    JsonNode Enter(JsonObject body, out string? token)
    {
        token = null;
        var device = Text(body, "uni_id");
        if (device == "") return Reply(Refused);
        var (player, fresh) = world.AskStore(store =>
        {
            var player = Text(body, "open_id") == ""
                ? store.Guest(device, Text(body, "token"))
                : store.Player(Social(body), Text(body, "access_token"));
            return (player, player is { } who ? store.NewToken(who, world.Calendar.Now, world.Calendar.Now + TokenSeconds) : null);
        });
        token = fresh;
        return player == null ? Reply(Refused) : Reply(Fine, new { p_user_id = player, uni_id = device });
    }

    JsonObject Bindings(long player)
    {
        var bindings = new JsonObject();
        foreach (var (account, nick) in world.AskStore(store => store.Accounts(player)))
            if (account.Split(':', 3) is ["social", var channel, var openId])
                bindings[SignInChannels.NameOf(int.Parse(channel, CultureInfo.InvariantCulture)) is { Length: > 0 } name ? name : channel] =
                    Json.ToNode(new { nick_name = nick, open_id = openId });
        return bindings;
    }

    /// <summary>
    /// Checks "?time=T&amp;app_key=K&amp;nonce=N&amp;sign=S", S being a hash of the rest and the secret; valid once, for ten
    /// minutes.
    /// </summary>
    bool IsSigned(string authorization)
    {
        var parts = authorization.TrimStart('?').Split('&').Select(part => part.Split('=', 2)).Where(part => part.Length == 2)
            .GroupBy(part => part[0]).ToDictionary(group => group.Key, group => group.First()[1]);
        var (time, nonce, sign) =
            (parts.GetValueOrDefault("time", ""), parts.GetValueOrDefault("nonce", ""), parts.GetValueOrDefault("sign", ""));
        if (settings.AppSecret == "" || parts.GetValueOrDefault("app_key") != settings.AppKey
            || !long.TryParse(time, NumberStyles.None, CultureInfo.InvariantCulture, out long at)
            || Math.Abs(at - world.Calendar.Now) > SignatureSeconds)
            return false;
#pragma warning disable CA5351 // the game signs its requests with it
        var expected = Convert.ToHexStringLower(MD5.HashData(
            Encoding.UTF8.GetBytes($"?time={time}&app_key={settings.AppKey}&nonce={nonce}{settings.AppSecret}")));
#pragma warning restore CA5351
        if (!CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(expected), Encoding.UTF8.GetBytes(sign))) return false;
        lock (seen)
        {
            foreach (var old in seen.Where(entry => entry.Value < world.Calendar.Now - SignatureSeconds).ToList()) seen.Remove(old.Key);
            return seen.TryAdd(time + nonce, at);
        }
    }

    static string Social(JsonObject body) => $"social:{Number(body, "bind_ch")}:{Text(body, "open_id")}";

    static string Text(JsonObject body, string key) => body[key] is JsonValue value ? value.ToString() : "";

    static long Number(JsonObject body, string key) =>
        long.TryParse(Text(body, key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) ? number : 0;

    static JsonNode Reply(int code, object? data = null) => new JsonObject { ["code"] = code, ["data"] = Json.ToNode(data) };
}
