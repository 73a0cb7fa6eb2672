using System.Security.Cryptography;
using System.Text;

namespace Starstack.Bake;

/// <summary>One piece of baking that is done again only when its sources, or the baker itself, have changed.</summary>
sealed class Step(string name, string output, string[] sources, Action work)
{
    public void Run()
    {
        var stamp = Path.Combine(output, name + ".stamp");
        var now = Fingerprint();
        if (File.Exists(stamp) && File.ReadAllText(stamp) == now) return;
        work();
        File.WriteAllText(stamp, now);
        Console.WriteLine($"baked {name}");
    }

    string Fingerprint()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var file in sources.SelectMany(Files).Append(typeof(Step).Assembly.Location))
        {
            hash.AppendData(Encoding.UTF8.GetBytes(Path.GetFileName(file)));
            hash.AppendData(File.ReadAllBytes(file));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    static IEnumerable<string> Files(string source) => File.Exists(source) ? [source] :
        Directory.EnumerateFiles(source, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal);
}
