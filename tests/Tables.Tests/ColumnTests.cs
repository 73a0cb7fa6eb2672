using System.Reflection;
using Xunit;

namespace Starstack.Tables.Tests;

/// <summary>Data files come with fixed columns: every record must have them all, in their order and of their kind.</summary>
public sealed class ColumnTests
{
    [Fact]
    public void Records_have_the_columns_of_their_files()
    {
        using var list = new StreamReader(typeof(ColumnTests).Assembly.GetManifestResourceStream("columns")!);
        var expected = list.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(expected,
            expected.Select(line => Describe(typeof(item).Assembly.GetType($"Starstack.Tables.{line[..line.IndexOf(':')]}", true)!)));

        // 111 tables are loaded, two of them twice.
        Assert.Equal(113, TableKind.InLoadOrder.Count);
        Assert.Equal(111, TableKind.All.Count);
    }

    static string Describe(Type record)
    {
        var own = record.GetFields(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly);
        var columns = record.GetField("id") is { } id && !own.Contains(id) ? own.Prepend(id) : own;
        return $"{record.Name}: {string.Join(", ", columns.Select(field => $"{field.Name} {KindOf(field.FieldType)}"))}";
    }

    static string KindOf(Type type) =>
        type.IsArray ? KindOf(type.GetElementType()!) + "[]"
        : type == typeof(int) ? "int"
        : type == typeof(float) ? "float"
        : type == typeof(string) ? "text"
        : type.Name;
}
