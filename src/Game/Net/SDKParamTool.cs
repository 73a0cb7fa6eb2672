using System.Security.Cryptography;
using System.Text;
using Starstack.Engine;

namespace Starstack.Game;

/// <summary>Who the game and its player are to the operator's platform, and the signature of each request.</summary>
public static class SDKParamTool
{
    /// <summary>Everything that belongs to one run of the game.</summary>
    public sealed class Identity
    {
        // Settings of the build. The secret is only used for signatures, and never sent or logged.
        public long AppId;
        public string AppKey = "", AppSecret = "", PackageName = "";

        // The player, as host and platform report
        public string OperatorToken = "", loginToken = "", OpenId = "", AccessToken = "", platformUniId = "";
        public long OperatorUserId;
        public int BindCh, prevBindCh;
        public string googleUserName = "", googlePlayUserName = "", facebookUserName = "";

        // The installation
        public string andriodVersion = "", appInstanceId = "", appsflyerId = "", afChId = "";

        /// <summary>Orders that the store hasn't reported yet, with their products.</summary>
        public readonly List<(long Id, string Product)> Orders = [];

        /// <summary>
        /// Takes the order that the store reports: the oldest for the product, since the store sells one thing at a time. 0 if
        /// there is none.
        /// </summary>
        public long TakeOrder(string product)
        {
            int at = Orders.FindIndex(order => order.Product == product);
            if (at < 0) return 0;
            long id = Orders[at].Id;
            Orders.RemoveAt(at);
            return id;
        }
    }

    static readonly PerRun<Identity> identity = new(() => new Identity());

    public static Identity Current => identity.Value;

    /// <summary>The platform's token of this sign-in.</summary>
    public static string OperatorToken => Current.OperatorToken;

    /// <summary>A signed value for one request: time, key, ten random letters, and a hash of these and the secret.</summary>
    public static string AuthorizationNew
    {
        get
        {
            var letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ".ToCharArray();
            RandomNumberGenerator.Shuffle(letters.AsSpan());
            var signed = $"?time={Stage.Current.Clock.UnixSeconds}&app_key={Current.AppKey}&nonce={new string(letters, 0, 10)}";
            return $"{signed}&sign={ComputeMD5(signed + Current.AppSecret)}";
        }
    }

    public static string ComputeMD5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
