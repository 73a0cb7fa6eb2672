using System.Globalization;
using System.Text.Json;

namespace Starstack.Engine;

/// <summary>
/// Small settings that outlive the program: texts and numbers by name. Changes are on disk a second later, or when
/// <see cref="Save"/> returns. The file is replaced as a whole, so a crash never leaves half of one, and written on another thread,
/// so only <see cref="Save"/> waits for the disk.
/// </summary>
/// <param name="folder">Where the file is; without a folder nothing is kept.</param>
/// <param name="report">Receives errors with the file. The game goes on.</param>
public sealed class Preferences(string? folder, Action<string>? report = null)
{
    /// <summary>Seconds from a change to its saving, so that several are saved together.</summary>
    const double Delay = 1;

    readonly Dictionary<string, string> values = Load(folder, report);
    readonly Seal seal = new(folder);
    readonly Dictionary<string, Func<string>> soon = [];
    bool changed;
    double due;

    // Shared with the writer's thread: the newest text not yet being written, and whether the last write failed. A failure is
    // reported once and retried every second.
    string? newest;
    volatile bool failed;
    Task writing = Task.CompletedTask;

    public string GetText(string key) => values.GetValueOrDefault(key, "");
    public int GetInt(string key) => int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : 0;
    public float GetFloat(string key) => float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : 0;

    /// <summary>Decrypts a text that was set as a secret; empty when it can't be read with this player's key.</summary>
    public string GetSecret(string key) => seal.Open(GetText(key)) ?? "";

    public void Set(string key, string value)
    {
        changed |= !values.TryGetValue(key, out var before) || before != value;
        values[key] = value;
    }

    /// <summary>
    /// Keeps a text that changes often and must not get lost. However often this is called in a frame, the text is built once, at
    /// the end of the frame, and saved right away.
    /// </summary>
    public void SetSoon(string key, Func<string> text) => soon[key] = text;

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    /// <summary>Keeps a text encrypted.</summary>
    public void SetSecret(string key, string value) => Set(key, value.Length == 0 ? "" : seal.Close(value));

    public bool Has(string key) => values.ContainsKey(key);
    public void Delete(string key) => changed |= values.Remove(key);

    public void Clear()
    {
        changed |= values.Count > 0;
        values.Clear();
    }

    /// <summary>Saves everything. Returns once it is on disk, or the error is reported.</summary>
    public void Save()
    {
        StartWriting();
        writing.Wait();
    }

    /// <summary>Saves changes a second after the first of them: while there are none, each call moves <see cref="due"/> on.</summary>
    internal void Step(double now)
    {
        if ((changed || failed) && now < due && soon.Count == 0) return;
        StartWriting();
        due = now + Delay;
    }

    /// <summary>Finishes the current write. Nothing more is saved after it.</summary>
    internal void Detach()
    {
        writing.Wait();
        folder = null;
    }

    void StartWriting()
    {
        foreach (var (key, text) in soon)
            try
            {
                Set(key, text());
            }
            catch (Exception error)
            {
                report?.Invoke($"the preference \"{key}\" can't be saved: {error.Message}");
            }
        soon.Clear();
        if (folder == null || !(changed || failed)) return;
        changed = false;
        newest = JsonSerializer.Serialize(values);
        writing = writing.ContinueWith(_ => Write(), TaskScheduler.Default);
    }

    /// <summary>Runs on the writer's thread. When the disk is slow, outdated texts are skipped.</summary>
    void Write()
    {
        if (Interlocked.Exchange(ref newest, null) is not { } text) return;
        try
        {
            WholeFile.Write(FileOf(folder!), text);
            failed = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (!failed) report?.Invoke($"the preferences can't be saved: {error.Message}");
            failed = true;
        }
    }

    static string FileOf(string folder) => Path.Combine(folder, "preferences.json");

    /// <summary>The kept settings. A damaged file is put aside, and the game starts with none.</summary>
    static Dictionary<string, string> Load(string? folder, Action<string>? report)
    {
        if (folder == null || !File.Exists(FileOf(folder))) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(FileOf(folder))) ?? [];
        }
        catch (JsonException error)
        {
            report?.Invoke($"preferences.json can't be read and is renamed to preferences.json.broken: {error.Message}");
            File.Move(FileOf(folder), FileOf(folder) + ".broken", overwrite: true);
            return [];
        }
    }
}
