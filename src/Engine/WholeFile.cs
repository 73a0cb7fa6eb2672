using System.Runtime.InteropServices;
using System.Text;

namespace Starstack.Engine;

/// <summary>Files that are there whole or not at all, whenever the program ends or the power fails.</summary>
public static partial class WholeFile
{
    /// <summary>Writes a text, making its folder when needed; the file of before stays until the new one is complete.</summary>
    public static void Write(string path, string text)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Fill(path + ".new", Encoding.UTF8.GetBytes(text), new() { Mode = FileMode.Create, Access = FileAccess.Write });
        File.Move(path + ".new", path, overwrite: true);
    }

    /// <summary>
    /// What a file holds that is made once and then stays, readable only for its player. When there is none yet, or a shorter
    /// one that somebody left unfinished, it is made now. Programs that start together end up with the same.
    /// </summary>
    public static byte[] Once(string path, int length, Func<byte[]> make)
    {
        if (File.Exists(path))
        {
            if (File.ReadAllBytes(path) is var kept && kept.Length >= length) return kept;
            File.Delete(path);
        }
        if (Directory.Exists(path)) throw new IOException($"{path} is a folder, but a file of the game belongs there");
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var draft = $"{path}.{Guid.NewGuid():N}";
        try
        {
            var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            Fill(draft, make(), options);
            PutInPlace(draft, path);
            return File.ReadAllBytes(path);
        }
        finally
        {
            File.Delete(draft);
        }
    }

    /// <summary>Has the content on disk before the file gets its name: else a power cut could leave the name with nothing behind it.</summary>
    static void Fill(string draft, byte[] content, FileStreamOptions options)
    {
        using var file = new FileStream(draft, options);
        file.Write(content);
        file.Flush(flushToDisk: true);
    }

    /// <summary>Gives a file its name unless another one has it. Outside Windows only a link makes sure of that.</summary>
    static void PutInPlace(string draft, string path)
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
