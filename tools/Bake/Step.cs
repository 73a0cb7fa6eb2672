using System.Security.Cryptography;
using System.Text;
using Starstack.Engine;

namespace Starstack.Bake;

/// <summary>
/// One baking step, repeated only when its sources, the baker itself or its results have changed: a full disk or a
/// power cut may have damaged those.
/// </summary>
/// <param name="work">Makes all files of the step in the folder that it is given.</param>
sealed class Step(string name, string output, string[] sources, Action<string> work)
{
    public void Run()
    {
        // The stamp holds a fingerprint of everything, and the names of the files that were made.
        string stamp = Made(name + ".stamp"), draft = Made(name + ".new");
        string[] last = File.Exists(stamp) ? File.ReadAllLines(stamp) : [];
        if (last is [var known, .. var made] && known == Fingerprint(made)) return;

        if (Directory.Exists(draft)) Directory.Delete(draft, recursive: true); // from an interrupted run
        work(Directory.CreateDirectory(draft).FullName);
        foreach (var file in last.Skip(1)) WholeFile.Retry(() => File.Delete(Made(file))); // some may have no new version
        string[] files = [.. Directory.GetFiles(draft).Select(file => Path.GetFileName(file))];
        foreach (var file in files) WholeFile.Retry(() => File.Move(Path.Combine(draft, file), Made(file), overwrite: true));
        WholeFile.Retry(() => Directory.Delete(draft));
        File.WriteAllLines(stamp, [Fingerprint(files)!, .. files]);
        Console.WriteLine($"baked {name}");
    }

    string Made(string file) => Path.Combine(output, file);

    /// <summary>Hashes the sources, the baker and the files that were made; null if one of these is gone.</summary>
    string? Fingerprint(string[] files)
    {
        var made = files.Select(Made).ToArray();
        if (!made.All(File.Exists)) return null;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var file in sources.SelectMany(Files).Append(typeof(Step).Assembly.Location).Concat(made))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static IEnumerable<string> Files(string source) => File.Exists(source) ? [source] :
        Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
}
