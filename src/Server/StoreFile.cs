using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Starstack.Server;

/// <summary>A store that couldn't be read, and what took its place.</summary>
/// <param name="Kept">Where the broken file lies now; nothing when there was none any more.</param>
/// <param name="CopyOf">When the copy was made that the players go on with; nothing when they begin anew.</param>
public sealed record BrokenStore(string? Kept, DateTime? CopyOf);

/// <summary>
/// The file of the store, and beside it a copy of its last sound state. A broken file is put aside, never overwritten, and the
/// copy takes its place.
/// </summary>
sealed class StoreFile(string path) : IDisposable
{
    /// <summary>A store for the moment.</summary>
    public const string Nowhere = ":memory:";

    // SQLite's
    const int Busy = 5, Corrupt = 11, NoDatabase = 26;

    readonly string copy = path + ".copy";
    SafeFileHandle? claim;

    public BrokenStore? Broken { get; private set; }

    public SqliteConnection Open()
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        if (path != Nowhere) claim = Claim(path + ".lock");
        try
        {
            return Sound() ?? Replace();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Lets others in, once the connection has ended.</summary>
    public void Dispose() => claim?.Dispose();

    /// <summary>Copies the store, unless that finds it broken or there is no room: then the copy of before stays.</summary>
    public void Copy(SqliteConnection connection)
    {
        if (path == Nowhere) return;
        var draft = copy + ".new";
        try
        {
            File.Delete(draft);
            using (var command = connection.CreateCommand())
            {
                command.CommandText = "VACUUM INTO $1";
                command.Parameters.AddWithValue("$1", draft);
                command.ExecuteNonQuery();
            }
            using (var written = new FileStream(draft, FileMode.Open, FileAccess.ReadWrite)) written.Flush(flushToDisk: true);
            File.Move(draft, copy, overwrite: true);
        }
        catch (Exception problem) when (problem is SqliteException or IOException or UnauthorizedAccessException) { }
    }

    /// <summary>
    /// Only one gets it, and the others learn so at once, before they touch anything. SQLite has two that come at the same moment wait
    /// for each other until both give up. The file stays when it is let go: whoever deletes it may delete the next one's. It is opened
    /// to be read, since a disk that takes no writing isn't one that is in use.
    /// </summary>
    SafeFileHandle Claim(string file)
    {
        try
        {
            return File.OpenHandle(file, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException) when (File.Exists(file))
        {
            throw new StoreInUseException(path);
        }
    }

    /// <summary>The store as it was left, unless it is broken or gone.</summary>
    SqliteConnection? Sound()
    {
        try
        {
            // An empty file would pass as a store without players.
            return (File.Exists(path) && new FileInfo(path).Length > 0) || !File.Exists(copy) ? Connect() : null;
        }
        catch (SqliteException problem) when (problem.SqliteErrorCode is Corrupt or NoDatabase)
        {
            return null;
        }
        catch (SqliteException problem)
        {
            throw problem.SqliteErrorCode == Busy ? new StoreInUseException(path) : new IOException($"{path} can't be used: {problem.Message}", problem);
        }
    }

    SqliteConnection Replace()
    {
        var kept = PutAside();
        if (File.Exists(copy))
            try
            {
                File.Copy(copy, path);
                var connection = Connect();
                Broken = new(kept, File.GetLastWriteTime(copy));
                return connection;
            }
            catch (SqliteException problem) when (problem.SqliteErrorCode is Corrupt or NoDatabase)
            {
                PutAside();
            }
        Broken = new(kept, null);
        return Connect();
    }

    /// <summary>
    /// Gives the file the next free name, and the log that SQLite keeps beside it, too: one that stays behind would be played into
    /// whatever comes next.
    /// </summary>
    string? PutAside()
    {
        bool exists = File.Exists(path);
        int number = 1;
        while (Path.Exists($"{path}.broken-{number}")) number++;
        var kept = $"{path}.broken-{number}";
        // Only a log that had lost its file can lie there already.
        foreach (var part in new[] { "-wal", "-shm", "" })
            if (File.Exists(path + part)) File.Move(path + part, kept + part, overwrite: true);
        return exists ? kept : null;
    }

    /// <summary>One that has still to be opened.</summary>
    public static SqliteConnection ConnectionTo(string path) =>
        new(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false, DefaultTimeout = 1 }.ToString());

    SqliteConnection Connect()
    {
        var connection = ConnectionTo(path);
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA locking_mode = EXCLUSIVE"; // two servers would overwrite each other's players
            command.ExecuteNonQuery();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is string found and not "ok") throw new SqliteException(found, Corrupt);
            command.CommandText = "PRAGMA journal_mode = WAL"; // by itself: it answers, and what stands behind an answer fails unheard
            command.ExecuteNonQuery();
            command.CommandText = """
                PRAGMA synchronous = FULL;
                CREATE TABLE IF NOT EXISTS account (name TEXT PRIMARY KEY, player INTEGER NOT NULL, secret TEXT, nick TEXT) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS token (hash TEXT PRIMARY KEY, player INTEGER NOT NULL, expires INTEGER NOT NULL) WITHOUT ROWID;
                CREATE TABLE IF NOT EXISTS feature (player INTEGER, name TEXT, text TEXT NOT NULL, PRIMARY KEY (player, name)) WITHOUT ROWID;
                """;
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }
}
