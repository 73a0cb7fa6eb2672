using System.Numerics;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Starstack.Tables;

/// <summary>
/// The one way to read and write JSON: public fields by their exact names. Unknown keys are ignored, missing ones and null
/// leave their field as it was, and numbers may stand in quotes.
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
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { IgnoreNull } },
    };

    /// <summary>A list that says null would surprise whoever goes through it.</summary>
    static void IgnoreNull(JsonTypeInfo record)
    {
        foreach (var field in record.Properties)
            if (field.Set is { } set && !field.PropertyType.IsValueType)
                field.Set = (target, value) =>
                {
                    if (value != null) set(target, value);
                };
    }

    /// <summary>Reads a record; throws <see cref="JsonException"/> for text that isn't one.</summary>
    public static T Read<T>(string text) =>
        JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException("the text says null");

    public static T Read<T>(JsonNode? node) =>
        node.Deserialize<T>(Options) ?? throw new JsonException("the text says null");

    public static object Read(string text, Type type) =>
        JsonSerializer.Deserialize(text, type, Options) ?? throw new JsonException("the text says null");

    public static string Write(object? value) => JsonSerializer.Serialize(value, Options);

    public static JsonNode? ToNode(object? value) => JsonSerializer.SerializeToNode(value, Options);
}

/// <summary>Places and lengths: {"x": 1, "y": 0.5, "z": 0}; what is missing is 0.</summary>
sealed class VectorConverter : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        var parts = JsonSerializer.Deserialize<Dictionary<string, float>>(ref reader, options)!;
        return new Vector3(parts.GetValueOrDefault("x"), parts.GetValueOrDefault("y"), parts.GetValueOrDefault("z"));
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteNumber("z", value.Z);
        writer.WriteEndObject();
    }
}

/// <summary>Escapes what JSON must escape and all that isn't ASCII, and nothing else.</summary>
sealed unsafe class AsciiEncoder : JavaScriptEncoder
{
    public override int MaxOutputCharactersPerInputCharacter => 12;

    public override bool WillEncode(int scalar) => scalar is < 0x20 or '"' or '\\' or > 0x7e;

    public override int FindFirstCharacterToEncode(char* text, int length)
    {
        for (int i = 0; i < length; i++)
            if (WillEncode(text[i])) return i;
        return -1;
    }

    public override bool TryEncodeUnicodeScalar(int scalar, char* buffer, int length, out int written)
    {
        var target = new Span<char>(buffer, length);
        char shortForm = scalar switch
        {
            '"' => '"', '\\' => '\\', '\n' => 'n', '\r' => 'r', '\t' => 't', '\b' => 'b', '\f' => 'f', _ => '\0',
        };
        if (shortForm != 0) return target.TryWrite($"\\{shortForm}", out written);
        if (scalar < 0x10000) return target.TryWrite($"\\u{scalar:X4}", out written);
        int beyond = scalar - 0x10000;
        return target.TryWrite($"\\u{0xD800 + (beyond >> 10):X4}\\u{0xDC00 + (beyond & 0x3ff):X4}", out written);
    }
}
