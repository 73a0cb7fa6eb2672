using System.Collections.Concurrent;

namespace Starstack.Engine;

/// <summary>All baked sounds by name. Each is opened on first use and shared by all games of a process.</summary>
sealed class SoundLibrary
{
    static readonly ConcurrentDictionary<string, SoundLibrary> Known = new();

    readonly Dictionary<string, Lazy<SoundClip>> clips = new(StringComparer.OrdinalIgnoreCase);

    SoundLibrary(string baked)
    {
        if (!Directory.Exists(baked)) return;
        foreach (var file in Directory.EnumerateFiles(baked, "*.wav"))
            clips[Path.GetFileNameWithoutExtension(file)] = new Lazy<SoundClip>(() => SoundClip.Open(file));
    }

    public static SoundLibrary Of(string assets) =>
        Known.GetOrAdd(assets, _ => new SoundLibrary(Path.Combine(SpriteLibrary.BakedFolder(assets), "..", "sound")));

    public SoundClip? Find(string name) => clips.GetValueOrDefault(name)?.Value;
}
