using System.Runtime.InteropServices;
using System.Text;

namespace Starstack.Engine;

/// <summary>Files that exist completely or not at all, whenever the program ends or the power fails.</summary>
public static partial class WholeFile
{
    /// <summary>Writes a text, creating its folder if needed. The old file stays until the new one is complete.</summary>
    public static void Write(string path, string text) =>
        Put(path, Encoding.UTF8.GetBytes(text), new() { Mode = FileMode.CreateNew, Access = FileAccess.Write }, draft =>
            File.Move(draft, path, overwrite: true));

    /// <summary>
    /// The content of a file that is created once and then kept, readable only by the player. It is created now if it is missing or
    /// was left unfinished. Programs that start at the same time get the same content.
    /// </summary>
    public static byte[] Once(string path, int length, Func<byte[]> make)
    {
        if (File.Exists(path))
        {
            if (Read(path) is var kept && kept.Length >= length) return kept;
            File.Delete(path);
        }
        if (Directory.Exists(path)) throw new IOException($"{path} is a folder, but the game needs a file there");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Put(path, make(), options, draft => NameOnce(draft, path));
        return Read(path);
    }

    /// <summary>Reads a file that another program may be renaming at that moment.</summary>
    static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>
    /// Flushes the content to disk under a unique name before the file gets its own. Otherwise a power
    /// cut could leave an empty file.
    /// </summary>
    static void Put(string path, byte[] content, FileStreamOptions options, Action<string> name)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Programs killed while writing leave drafts. A recent one may belong to a running program.
        foreach (var left in folder.EnumerateFiles(Path.GetFileName(path) + ".*.draft"))
            if (left.LastWriteTimeUtc < DateTime.UtcNow.AddMinutes(-1)) left.Delete();
        var draft = $"{path}.{Guid.NewGuid():N}.draft";
        try
        {
            using (var file = new FileStream(draft, options))
            {
                file.Write(content);
                file.Flush(flushToDisk: true);
            }
            Retry(() => name(draft));
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Retries, because Windows can't rename, replace or delete an open file, and virus scanners briefly open new ones.</summary>
    public static void Retry(Action change)
    {
        for (int tries = OperatingSystem.IsWindows() ? 100 : 1; ; Thread.Sleep(10))
            try
            {
                change();
                return;
            }
            catch (Exception held) when (held is IOException or UnauthorizedAccessException && --tries > 0) { }
    }

    /// <summary>Gives a file its name unless another file has it. Outside Windows only a link guarantees that.</summary>
    static void NameOnce(string draft, string path)
    {
        if (!OperatingSystem.IsWindows() && link(draft, path) == 0) return;
        try
        {
            File.Move(draft, path);
        }
        catch (IOException) when (File.Exists(path)) { }
    }

    [LibraryImport("libc", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int link(string from, string to);
}
