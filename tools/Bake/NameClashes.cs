namespace Starstack.Bake;

static class NameClashes
{
    /// <summary>The game finds files without regard to case, so two that differ by nothing else can't be told apart.</summary>
    public static void Refuse(string folder)
    {
        foreach (var same in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).GroupBy(f => f, StringComparer.OrdinalIgnoreCase))
            if (same.Count() > 1) throw new InvalidDataException($"these files differ only by case: {string.Join(", ", same)}");
    }
}
