using System.Collections;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Starstack.Tables;

/// <summary>
/// Reads and writes records as JSON: public fields by their exact names. Unknown keys are ignored, missing ones leave their
/// field unchanged, as does null for a text, list or record. Lists skip nulls, and numbers may be quoted.
/// </summary>
public static class Json
{
    public static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Encoder = new AsciiEncoder(),
        ReadCommentHandling = JsonCommentHandling.Skip,
        Converters = { new VectorConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { IgnoreNull, LeaveOutNull } },
    };

    /// <summary>For checking hand-written files: an unknown key is a typo.</summary>
    public static readonly JsonSerializerOptions Strict = new(Options) { UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow };

    /// <summary>Leaves a field as it is if the text has null for it: code that loops over a list doesn't expect null.</summary>
    static void IgnoreNull(JsonTypeInfo record)
    {
        foreach (var field in record.Properties)
            if (field.Set is { } set && !field.PropertyType.IsValueType)
                field.Set = (target, value) =>
                {
                    if (value != null) set(target, value);
                };
    }

    /// <summary>Drops null entries from lists, which code doesn't expect either.</summary>
    static void LeaveOutNull(JsonTypeInfo list)
    {
        if (list.ElementType is not { IsValueType: false }) return;
        list.OnDeserialized = entries =>
        {
            if (entries is IList { IsFixedSize: false } row)
            {
                int kept = 0;
                for (int i = 0; i < row.Count; i++)
                    if (row[i] is { } entry) row[kept++] = entry;
                while (row.Count > kept) row.RemoveAt(row.Count - 1);
            }
            else if (entries is IDictionary map)
                foreach (DictionaryEntry entry in map)
                    if (entry.Value == null) map.Remove(entry.Key);
        };
    }

    /// <summary>Reads a record; throws <see cref="JsonException"/> for text that isn't one.</summary>
    public static T Read<T>(string text) =>
        JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException("the JSON is null");

    public static T Read<T>(JsonNode? node) =>
        node.Deserialize<T>(Options) ?? throw new JsonException("the JSON is null");

    public static object Read(string text, Type type) =>
        JsonSerializer.Deserialize(text, type, Options) ?? throw new JsonException("the JSON is null");

    public static string Write(object? value) => JsonSerializer.Serialize(value, Options);

    public static JsonNode? ToNode(object? value) => JsonSerializer.SerializeToNode(value, Options);
}
