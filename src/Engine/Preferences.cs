using System.Text.Json;

namespace Starstack.Engine;

/// <summary>Small settings that outlive the program: texts and numbers by name. On disk when <see cref="Save"/> returns.</summary>
public sealed class Preferences(string? folder)
{
    readonly Dictionary<string, string> values = Load(folder);

    public string GetText(string key) => values.GetValueOrDefault(key, "");
    public int GetInt(string key) => int.TryParse(GetText(key), out int value) ? value : 0;
    public float GetFloat(string key) => float.TryParse(GetText(key), out float value) ? value : 0;
    public void Set(string key, string value) => values[key] = value;
    public void Set(string key, int value) => values[key] = value.ToString();
    public void Set(string key, float value) => values[key] = value.ToString("R");
    public bool Has(string key) => values.ContainsKey(key);
    public void Delete(string key) => values.Remove(key);
    public void Clear() => values.Clear();

    public void Save()
    {
        if (folder == null) return;
        Directory.CreateDirectory(folder);
        var file = FileOf(folder);
        File.WriteAllText(file + ".new", JsonSerializer.Serialize(values));
        File.Move(file + ".new", file, overwrite: true);
    }

    /// <summary>From now on nothing reaches the disk.</summary>
    internal void Detach() => folder = null;

    static string FileOf(string folder) => Path.Combine(folder, "preferences.json");

    static Dictionary<string, string> Load(string? folder) =>
        folder != null && File.Exists(FileOf(folder))
            ? JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllText(FileOf(folder))) ?? []
            : [];
}
