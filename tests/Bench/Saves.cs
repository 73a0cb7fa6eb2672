namespace Starstack.Bench;

/// <summary>A folder of saves that lasts as long as the measuring: the player's own are left alone.</summary>
static class Saves
{
    public static string Folder { get; } = Directory.CreateTempSubdirectory("starstack-bench-").FullName;

    public static void Delete() => Directory.Delete(Folder, recursive: true);
}
