using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>The game's own data.</summary>
public sealed class ContentTests
{
    static string Assets { get; } = FindAssets();

    [Fact]
    public void The_tables_are_without_fault() => Assert.Empty(Validator.Check(TableSet.FromFolder(Assets), new Content(Assets)));

    static string FindAssets()
    {
        var at = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(at.FullName, "assets", "config"))) at = at.Parent!;
        return Path.Combine(at.FullName, "assets");
    }
}
