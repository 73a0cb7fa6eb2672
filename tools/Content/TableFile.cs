using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;
using Starstack.Tables;

namespace Starstack.Content;

/// <summary>Tables as people read and edit them: one row a line, columns in order, empty ones left out, texts as they are.</summary>
static class TableFile
{
    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write<T>(string folder, IEnumerable<T> rows) where T : class, ITable, new() =>
        Write(folder, typeof(T), [.. rows]);

    /// <summary>Formats a table that is written by hand, and sorts it by id. A column that the table doesn't have is an error.</summary>
    public static void Tidy(string folder, TableKind kind)
    {
        var file = PathOf(folder, kind.Type);
        try
        {
            var table = (ITable)JsonSerializer.Deserialize(File.ReadAllText(file), kind.Type, Json.Strict)!;
            Write(folder, kind.Type, [.. table.Rows.OrderBy(row => row.Key)]);
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{kind.File}: {error.Message}");
        }
    }

    static string PathOf(string folder, Type table) =>
        Path.Combine(folder, TableKind.InLoadOrder.First(kind => kind.Type == table).File + ".json");

    static void Write(string folder, Type table, IReadOnlyList<object> rows)
    {
        var columns = table.GetFields(BindingFlags.Instance | BindingFlags.Public).OrderBy(field => field.Name != "id").ToArray();
        var lines = rows.Select(row => Fields(row, columns));
        var text = $"{{\"version\": \"1\", \"datas\": [\n{string.Join(",\n", lines)}\n]}}\n";
        var file = PathOf(folder, table);
        if (!File.Exists(file) || File.ReadAllText(file) != text) File.WriteAllText(file, text);
    }

    static string Fields(object row, FieldInfo[] columns) =>
        "{" + string.Join(", ", columns.Where(c => !IsEmpty(c.GetValue(row))).Select(c => $"\"{c.Name}\": {Value(c.GetValue(row)!)}"))
            + "}";

    static bool IsEmpty(object? value) => value is null or 0 or 0f or "" or ICollection { Count: 0 };

    static string Value(object value) => value switch
    {
        // The wide space between Chinese words is escaped by every encoder.
        string or int or float => JsonSerializer.Serialize(value, Plain).Replace("\\u3000", "\u3000"),
        IEnumerable list => "[" + string.Join(", ", list.Cast<object>().Select(Value)) + "]",
        _ => Fields(value, value.GetType().GetFields(BindingFlags.Instance | BindingFlags.Public)),
    };
}
