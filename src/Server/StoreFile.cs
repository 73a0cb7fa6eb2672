using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;

namespace Starstack.Server;

/// <summary>A store that couldn't be read, and what took its place.</summary>
/// <param name="Kept">Where the broken file is now; null if it was gone.</param>
/// <param name="CopyOf">When the copy was made that players go on with; null if they start over.</param>
public sealed record BrokenStore(string? Kept, DateTime? CopyOf);

/// <summary>
/// The file of the store, and next to it a copy from when it was last opened or closed. A broken file is put aside, never
/// overwritten, and the copy takes its place.
/// </summary>
sealed class StoreFile(string path) : IDisposable
{
    /// <summary>A store in memory.</summary>
    public const string InMemory = ":memory:";

    // Error codes of SQLite
    const int Busy = 5, Corrupt = 11, NoDatabase = 26;

    readonly string copy = path + ".copy";
    SafeFileHandle? claim;

    public BrokenStore? Broken { get; private set; }

    public SqliteConnection Open()
    {
        if (Path.GetDirectoryName(Path.GetFullPath(path)) is { } folder) Directory.CreateDirectory(folder);
        if (path != InMemory) claim = Claim(path + ".lock");
        try
        {
            return OpenIntact() ?? Replace();
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Lets other servers open the store. The connection has to be closed first.</summary>
    public void Dispose() => claim?.Dispose();

    /// <summary>Copies the store. If it turns out to be broken, or the disk is full, the previous copy stays.</summary>
    public void Copy(SqliteConnection connection)
    {
        if (path == InMemory) return;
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
    /// Claims the store for this server; others fail at once, before they touch anything. With only SQLite's own locks, two
    /// that start together would wait for each other until both give up. The lock file stays after its release: deleting it
    /// could delete the next server's. It is opened for reading, so that a disk that can't be written isn't taken for a store in use.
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

    /// <summary>Opens the store as it was left; null if it is broken, or only its copy is there.</summary>
    SqliteConnection? OpenIntact()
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
            throw problem.SqliteErrorCode == Busy
                ? new StoreInUseException(path) : new IOException($"{path} can't be opened: {problem.Message}", problem);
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
    /// Renames the file to the next free name, and with it the log that SQLite keeps next to it: if left there,
    /// the log would be applied to the next store.
    /// </summary>
    string? PutAside()
    {
        bool exists = File.Exists(path);
        int number = 1;
        while (Path.Exists($"{path}.broken-{number}")) number++;
        var kept = $"{path}.broken-{number}";
        // This overwrites at most a log whose own store is gone.
        foreach (var part in new[] { "-wal", "-shm", "" })
            if (File.Exists(path + part)) File.Move(path + part, kept + part, overwrite: true);
        return exists ? kept : null;
    }

    /// <summary>Creates a connection, which still has to be opened.</summary>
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
            command.CommandText = "PRAGMA journal_mode = WAL"; // on its own: it returns a row, and errors after a row go unnoticed
            command.ExecuteNonQuery();
            command.CommandText = """
                PRAGMA synchronous = FULL;
                PRAGMA fullfsync = ON; -- or macOS leaves what was written in the disk's memory, which a power cut empties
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
