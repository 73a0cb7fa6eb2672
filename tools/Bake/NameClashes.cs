namespace Starstack.Bake;

static class NameClashes
{
    /// <summary>Refuses files whose names differ only by case: the game ignores it, and couldn't tell them apart.</summary>
    public static void Refuse(string folder)
    {
        foreach (var same in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .GroupBy(f => f, StringComparer.OrdinalIgnoreCase))
            if (same.Count() > 1) throw new InvalidDataException($"these files differ only by case: {string.Join(", ", same)}");
    }
}
