namespace Starstack.Desktop;

/// <summary>Where the game keeps what belongs to its player.</summary>
static class DesktopFolders
{
    public static string Saves { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "starstack-cats");

    /// <summary>A random name for this installation, the same at every start.</summary>
    public static string InstallationId()
    {
        Directory.CreateDirectory(Saves);
        var file = Path.Combine(Saves, "installation");
        if (!File.Exists(file)) File.WriteAllText(file, Guid.NewGuid().ToString("N"));
        return File.ReadAllText(file);
    }
}
