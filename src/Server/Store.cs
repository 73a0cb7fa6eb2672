using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;

namespace Starstack.Server;

/// <summary>
/// What survives the server: who players are and, for each of them, one text per feature. A write is on disk when it returns.
/// Secrets are kept as hashes.
/// </summary>
sealed class Store : IDisposable
{
    const long FirstPlayer = 100001;

    /// <summary>How device accounts begin.</summary>
    const string Device = "device:";

    readonly StoreFile file;
    readonly SqliteConnection connection;
    readonly SqliteCommand write;

    /// <summary>Tokens that didn't fit on a full disk, by their hashes. They last as long as the server.</summary>
    readonly Dictionary<string, long> unkept = [];

    public Store(string path)
    {
        file = new StoreFile(path);
        connection = file.Open();
        file.Copy(connection);
        write = Command("INSERT OR REPLACE INTO feature VALUES ($1, $2, $3)", 0L, "", "");
        write.Prepare();
    }

    /// <summary>What was wrong with the store when it was opened.</summary>
    public BrokenStore? Broken => file.Broken;

    /// <summary>All that is kept of a player, by feature.</summary>
    public Dictionary<string, string> Features(long player) =>
        Rows("SELECT name, text FROM feature WHERE player = $1", row => (row.GetString(0), row.GetString(1)), player).ToDictionary();

    /// <summary>Keeps all of these, or none.</summary>
    public void Write(IReadOnlyCollection<(long Player, string Name, string Text)> changes)
    {
        if (changes.Count == 0) return;
        using var transaction = connection.BeginTransaction();
        write.Transaction = transaction;
        foreach (var (player, name, text) in changes)
        {
            write.Parameters[0].Value = player;
            write.Parameters[1].Value = name;
            write.Parameters[2].Value = text;
            write.ExecuteNonQuery();
        }
        transaction.Commit();
    }

    /// <summary>
    /// Finds the player of an account, or creates one on its first use. An account only opens with the secret it was made with;
    /// with any other, this returns null.
    /// </summary>
    public long? Player(string account, string secret = "")
    {
        if (Rows("SELECT player, secret FROM account WHERE name = $1", row => (row.GetInt64(0), row.GetString(1)), account)
            is [var (player, hash)])
            return CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(hash), Encoding.ASCII.GetBytes(Hash(secret)))
                ? player : null;
        long next = Rows("SELECT COALESCE(MAX(player) + 1, $1) FROM account", row => row.GetInt64(0), FirstPlayer)[0];
        Bind(account, next, secret, "");
        return next;
    }

    /// <summary>
    /// Finds the player of a device, or creates one. A device that has lost its name is recognized by its guest's token, even an
    /// expired one. Tokens of players who were never guests don't count here: those sign in with their account.
    /// </summary>
    public long? Guest(string device, string token)
    {
        var account = Device + device;
        bool isKnown = Rows("SELECT player FROM account WHERE name = $1", row => row.GetInt64(0), account).Count > 0;
        if (!isKnown && PlayerOfToken(token, now: 0) is { } player && Accounts(player).Exists(way => way.Account.StartsWith(Device)))
            Bind(account, player, "", "");
        return Player(account);
    }

    /// <summary>The device of the only guest in a store, if there is just one and it can be read.</summary>
    public static string? DeviceOfOnlyGuest(string path)
    {
        if (!File.Exists(path)) return null;
        try
        {
            using var connection = StoreFile.ConnectionTo(path);
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = $"SELECT MAX(name) FROM account WHERE name LIKE '{Device}%' HAVING COUNT(DISTINCT player) = 1";
            return command.ExecuteScalar() is string account ? account[Device.Length..] : null;
        }
        catch (SqliteException)
        {
            return null;
        }
    }

    /// <summary>Links an account to a player; false if it already belongs to one.</summary>
    public bool Bind(string account, long player, string secret, string nick) =>
        Do("INSERT OR IGNORE INTO account VALUES ($1, $2, $3, $4)", account, player, Hash(secret), nick) == 1;

    /// <summary>Refuses to unlink a player's last account: it would lock them out.</summary>
    public bool Unbind(string account, long player) =>
        Do("DELETE FROM account WHERE name = $1 AND player = $2 AND (SELECT COUNT(*) FROM account WHERE player = $2) > 1", account,
            player) == 1;

    /// <summary>A player's accounts, with their display names.</summary>
    public List<(string Account, string Nick)> Accounts(long player) =>
        Rows("SELECT name, nick FROM account WHERE player = $1 ORDER BY name", row => (row.GetString(0), row.GetString(1)), player);

    /// <summary>Creates a token that stands for a player until it expires, and deletes the player's expired ones.</summary>
    public string NewToken(long player, long now, long expires)
    {
        var token = Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(24));
        try
        {
            Do("DELETE FROM token WHERE player = $1 AND expires <= $2", player, now);
            Do("INSERT INTO token VALUES ($1, $2, $3)", Hash(token), player, expires);
        }
        catch (SqliteException)
        {
            unkept[Hash(token)] = player;
        }
        return token;
    }

    public long? PlayerOfToken(string token, long now) =>
        Rows("SELECT player FROM token WHERE hash = $1 AND expires > $2", row => row.GetInt64(0), Hash(token), now) is [var player] ? player
            : unkept.TryGetValue(Hash(token), out long other) ? other : null;

    public void Dispose()
    {
        write.Dispose();
        file.Copy(connection);
        connection.Dispose();
        file.Dispose();
    }

    static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    SqliteCommand Command(string text, params ReadOnlySpan<object> values)
    {
        var command = connection.CreateCommand();
        command.CommandText = text;
        for (int i = 0; i < values.Length; i++) command.Parameters.AddWithValue($"${i + 1}", values[i]);
        return command;
    }

    int Do(string text, params ReadOnlySpan<object> values)
    {
        using var command = Command(text, values);
        return command.ExecuteNonQuery();
    }

    List<T> Rows<T>(string text, Func<SqliteDataReader, T> read, params ReadOnlySpan<object> values)
    {
        using var command = Command(text, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }
}
