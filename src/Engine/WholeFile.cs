using System.Runtime.InteropServices;
using System.Text;

namespace Starstack.Engine;

/// <summary>Files that are there whole or not at all, whenever the program ends or the power fails.</summary>
public static partial class WholeFile
{
    /// <summary>Writes a text, making its folder when needed; the file of before stays until the new one is complete.</summary>
    public static void Write(string path, string text) =>
        Put(path, Encoding.UTF8.GetBytes(text), new() { Mode = FileMode.CreateNew, Access = FileAccess.Write }, draft => File.Move(draft, path, overwrite: true));

    /// <summary>
    /// What a file holds that is made once and then stays, readable only for its player. When there is none yet, or a shorter
    /// one that somebody left unfinished, it is made now. Programs that start together end up with the same.
    /// </summary>
    public static byte[] Once(string path, int length, Func<byte[]> make)
    {
        if (File.Exists(path))
        {
            if (Read(path) is var kept && kept.Length >= length) return kept;
            File.Delete(path);
        }
        if (Directory.Exists(path)) throw new IOException($"{path} is a folder, but a file of the game belongs there");
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Put(path, make(), options, draft => NameOnce(draft, path));
        return Read(path);
    }

    /// <summary>Reads a file that another program may just be giving its name.</summary>
    static byte[] Read(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read | FileShare.Delete);
        var content = new byte[file.Length];
        file.ReadExactly(content);
        return content;
    }

    /// <summary>
    /// Has the content on disk before it gets the file's name: else a power cut could leave the name with nothing behind it. Until then
    /// it has one that no other program uses.
    /// </summary>
    static void Put(string path, byte[] content, FileStreamOptions options, Action<string> name)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Programs that were ended over their drafts have left them; a young one may belong to a program that runs.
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
            Patiently(() => name(draft));
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Windows renames no file, and replaces none, that another program has open, as virus scanners do with new ones for a moment.</summary>
    static void Patiently(Action rename)
    {
        for (int tries = OperatingSystem.IsWindows() ? 100 : 1; ; Thread.Sleep(10))
            try
            {
                rename();
                return;
            }
            catch (Exception held) when (held is IOException or UnauthorizedAccessException && --tries > 0) { }
    }

    /// <summary>Gives a file its name unless another one has it. Outside Windows only a link makes sure of that.</summary>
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
